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
            item.OnSelect(LanguageMgr.Instance.GetLanguageType());
    }

    public void OnSelectClick(LanguageType type)
    {
        LanguageMgr.Instance.SetLanguageByPlayer((int)type);
        Mark();
        WindowNodeControl.Instance.RefreshMailInfo();
    }

    public void Btn_OnCloseClick() => Object.Hide();
}
