using Engine;
using Protocol;
using static Tables.Enums;

namespace Game;

/// <summary>The five tabs at the bottom of the main window. It decides which page is shown.</summary>
public sealed class UIMenuBar : SceneSingle<UIMenuBar>
{
    /// <summary>The pages of the main window, from left to right.</summary>
    public enum MenuType
    {
        Shop = 0,
        Equipment = 1,
        Level = 2,
        Talent = 3,
        Pet = 4,
    }

    /// <summary>Tells the page that has come up.</summary>
    public readonly Signal<MenuType> OnMenuChange = new();
    public MenuType curMenuType;

    [NonSerialized]
    List<UIPanelType>? panelList;

    /// <summary>The page that was last opened by its tab.</summary>
    public MenuType GetCurMenuType => curMenuType;

    List<UIPanelType> Panels => panelList ??= [.. Object.Parent!.GetInChildren<UIPanelType>()];

    protected override void Enabled() => Hear(Account.OnInsideSkillFirstUnLockedAction, ShowNewSkills);

    protected override void FirstFrame() => OnChangePanel(MenuType.Level);

    void ShowNewSkills()
    {
        OnChangePanel(MenuType.Talent);
        TalentPageSelect();
    }

    void Show(MenuType type)
    {
        foreach (var panel in Panels)
            panel.SetActive(type);
        OnMenuChange.Raise(type);
    }

    /// <summary>Opens a page, locked or not, and gives the top bar the balance that it needs.</summary>
    public void OnChangePanel(MenuType type)
    {
        Show(type);
        EventManager.Instance.OnTopShowRefreshEvent.Raise(
            type switch
            {
                MenuType.Pet => TopResourcesType.PetPiece,
                MenuType.Talent => TopResourcesType.HighTalent,
                _ => TopResourcesType.Power,
            }
        );
        if (type != MenuType.Shop)
            Host.RefreshState(RedPointGroup.Shop);
        curMenuType = type;
    }

    /// <summary>
    /// Opens a page from the top bar, whose balances lead to the shop. While that page is locked nothing happens.
    /// </summary>
    public void Btn_OnTopButtonClick(int typeId)
    {
        var type = (MenuType)typeId;
        if (Refusal(type) != null)
            return;
        Screens.HideAllDlgAndTip();
        Show(type);
    }

    /// <summary>Acts like a press on the tab of that page: a locked one says what opens it.</summary>
    public void Choose(MenuType type) => PlaceOf(type).Btn_OnSelectPanelClick();

    /// <summary>What says why that page is still locked; null when it is open.</summary>
    public string? Refusal(MenuType type) => PlaceOf(type).Refusal();

    UIMenuItem PlaceOf(MenuType type) => Object.GetInChildren<UIMenuItem>().First(place => place.m_Type == type);

    /// <summary>Turns the talent page to its album of weapons.</summary>
    public void TalentPageSelect()
    {
        foreach (var panel in Panels)
            if (panel.m_Type == MenuType.Talent)
                foreach (var page in panel.Object.GetInChildren<ITalentPages>())
                    page.SelectPage(ITalentPages.Album);
    }
}

/// <summary>The talent page as the menu bar sees it: something with two pages of its own.</summary>
public interface ITalentPages
{
    /// <summary>The two pages: the ladder of talents and the album of weapons.</summary>
    const int Ladder = 0,
        Album = 1;

    /// <summary>Shows one of the two pages.</summary>
    void SelectPage(int index);
}

/// <summary>Stands on the root of each page of the main window and says which page it is.</summary>
public sealed class UIPanelType : Component
{
    public UIMenuBar.MenuType m_Type;

    public void SetActive(UIMenuBar.MenuType type) => Object.Shown = type == m_Type;
}
