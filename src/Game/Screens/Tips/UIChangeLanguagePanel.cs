using Engine;
using static Tables.Enums;

namespace Game;

// The languages of the game, each by its own name. A choice shows at once, the letters follow from the server.
public sealed class UIChangeLanguagePanel : Component
{
    public List<UISelectLanguageItem> list;

    protected override void Enabled() => Mark();

    void Mark()
    {
        foreach (var item in list)
            item.OnSelect(Language.GetLanguageType());
    }

    public void OnSelectClick(LanguageType type)
    {
        Language.SetLanguageByPlayer((int)type);
        Mark();
        Host.RefreshMailInfo();
    }

    public void Btn_OnCloseClick() => Object.Hide();
}
