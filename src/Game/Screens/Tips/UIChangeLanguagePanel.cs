using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>
/// The languages of the game, each by its own name. A choice shows at once, and the mail is asked for again in it.
/// </summary>
public sealed class UIChangeLanguagePanel : Component
{
    public List<UISelectLanguageItem> list;

    protected override void Created()
    {
        foreach (var item in list)
            item.InitData(this);
    }

    protected override void Enabled() => Mark();

    void Mark()
    {
        foreach (var item in list)
            item.OnSelect(Language.GetLanguageType());
    }

    /// <summary>Changes to that language and remembers it.</summary>
    public void OnSelectClick(LanguageType type)
    {
        Language.SetLanguageByPlayer((int)type);
        Mark();
        Host.RefreshMailInfo();
    }

    public void Btn_OnCloseClick() => Object.Hide();
}
