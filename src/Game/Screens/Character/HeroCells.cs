/*
 * Cells with which the player picks a hero, one of a hero's skins, or a page of the hero panel.
 * HeroCell draws the picture, lock and selection that the first two share; InitData sets them, and
 * Select then moves the highlight and offers the use button. Presses go to UIHeroPanel, while a
 * change of hero or skin goes to the server first and reaches the account and the panel only when
 * it is accepted.
 */
using Engine;

namespace Game;

// What the cells of heroes and of skins have in common.
public abstract class HeroCell : Component
{
    public Picture iconImage;
    public Element selectGo, lockedGo, useBtnGo, useHintGo;

    [NonSerialized] protected UIHeroPanel m_Panel;
    /// <summary>
    /// Starts as WebRequest.None so that IsRunning can be asked before the first request. While one
    /// runs, further presses on the change button do nothing.
    /// </summary>
    [NonSerialized] protected WebRequest request = WebRequest.None;

    protected static PlayerDataMgr Account => PlayerDataMgr.Instance;

    protected void Show(int itemId, bool isUnLocked, bool isWorn, bool isInUse)
    {
        iconImage.Sprite = ConfigAssetsMgr.Instance._itemConfig.IconOf(itemId);
        iconImage.Grey = lockedGo.Shown = !isUnLocked;
        selectGo.Shown = isWorn;
        useHintGo.Shown = isInUse;
        // Drawing a cell takes the use button away; only Select brings it back.
        useBtnGo.Hide();
    }
}

public sealed class UIHeroSkinItem : HeroCell
{
    [NonSerialized] int m_HeroId;

    bool IsCurrent => m_HeroId == Account.curHeroId;

    public void InitData(int heroId, UIHeroPanel panel)
    {
        (m_HeroId, m_Panel) = (heroId, panel);
        Show(heroId, Account.IsHeroSkinUnLocked(heroId), IsCurrent, IsCurrent);
    }

    public void Select(int heroId)
    {
        selectGo.Shown = heroId == m_HeroId;
        // Needs all three: this cell is chosen, its hero is not the current one, and it is
        // unlocked.
        useBtnGo.Shown = heroId == m_HeroId && !IsCurrent && Account.IsHeroSkinUnLocked(heroId);
        useHintGo.Shown = IsCurrent;
    }

    public void Btn_OnSelectClick()
    {
        m_Panel.SelectHeroSkin(m_HeroId);
        Account.SpendNewHeroSkinId(m_HeroId);
    }

    public void Btn_OnChangeHeroClick()
    {
        if (IsCurrent || request.IsRunning || !Account.IsHeroSkinUnLocked(m_HeroId)) return;
        request = ServerSystem.Instance.ChangeHeroId(WindowNodeControl.Instance, null, result =>
        {
            // A refusal leaves account and panel as they were. On acceptance the account changes
            // before the panel is told.
            if (!result.IsAccepted) return;
            Account.ChangeHero(m_HeroId);
            m_Panel.OnHeroSkinLevelUpGrade(m_HeroId);
        }, m_HeroId);
    }
}

public sealed class UIHeroSkinOwnItem : HeroCell
{
    [NonSerialized] int m_HeroId, m_HeroSkinId;

    /// <summary>
    /// Looked up at each use, so IsWorn follows a change of skin without a new InitData.
    /// </summary>
    PlayerDataMgr.HeroData Hero => Account.GetHeroData(m_HeroId);
    bool IsWorn => Hero.skinId == m_HeroSkinId;

    public void InitData(int heroId, int skinId, UIHeroPanel panel)
    {
        (m_HeroId, m_HeroSkinId, m_Panel) = (heroId, skinId, panel);
        Refresh();
    }

    /// <summary>
    /// Each hero wears a skin, but only the current hero's is in use: the skin worn by another hero
    /// gets the selection mark without the hint.
    /// </summary>
    public void Refresh() => Show(m_HeroSkinId, Hero.skinList.Contains(m_HeroSkinId), IsWorn, IsWorn && m_HeroId == Account.curHeroId);

    public void Select(int skinId)
    {
        selectGo.Shown = skinId == m_HeroSkinId;
        useBtnGo.Shown = skinId == m_HeroSkinId && !IsWorn && Hero.skinList.Contains(skinId);
    }

    public void Btn_OnSelectClick()
    {
        m_Panel.SelectHeroSkinOwn(m_HeroSkinId);
        Account.SpendNewHeroSkinId(m_HeroSkinId);
    }

    public void Btn_OnChangeHeroSkinClick()
    {
        // Checks the conditions of the use button again, because the state may have changed since
        // Select showed it.
        if (IsWorn || request.IsRunning || !Hero.skinList.Contains(m_HeroSkinId)) return;
        request = ServerSystem.Instance.ChangeHeroSkinId(WindowNodeControl.Instance, null, result =>
        {
            if (!result.IsAccepted) return;
            Account.ChangeHeroSkin(m_HeroId, m_HeroSkinId);
            m_Panel.ChangeHeroSkin();
        }, m_HeroId, m_HeroSkinId);
    }
}

public sealed class UIHeroMenuItem : Component
{
    public Element selectGo;

    [NonSerialized] int menuId;
    [NonSerialized] UIHeroPanel m_Panel;

    public void InitData(int id, UIHeroPanel panel) => (menuId, m_Panel) = (id, panel);
    /// <summary>
    /// A press only reports menuId to the panel; the highlight moves when Select is called with the
    /// chosen page.
    /// </summary>
    public void Select(int page) => selectGo.Shown = page == menuId;
    public void Btn_OnSelectClick() => m_Panel.SelectGroupPanel(menuId);
}
