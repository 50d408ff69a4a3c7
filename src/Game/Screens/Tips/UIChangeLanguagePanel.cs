using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>
/// The languages of the game, each by its own name. A choice shows at once, and the mail is asked for again in it. One
/// whose letters no font has cannot be chosen, since nobody could read the way back.
/// </summary>
public sealed class UIChangeLanguagePanel : Component
{
    public List<UISelectLanguageItem> list;
    public Element noFontGo;

    protected override void Created()
    {
        foreach (var item in list)
            item.InitData(this);
    }

    protected override void Enabled()
    {
        foreach (var item in list)
            item.Object.Shown = Language.CanShow(item.m_Type);
        noFontGo.Shown = list.Exists(item => !item.Object.Shown);
        Mark();
    }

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
