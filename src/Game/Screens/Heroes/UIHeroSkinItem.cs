namespace Game;

/// <summary>A hero in the list of the hero page.</summary>
public sealed class UIHeroSkinItem : HeroCell
{
    [NonSerialized]
    int m_HeroId;

    bool IsCurrent => m_HeroId == Account.CurHeroId;

    /// <summary>Ties the cell to a hero and shows him.</summary>
    public void InitData(int heroId, UIHeroPanel panel)
    {
        m_HeroId = heroId;
        m_Panel = panel;
        Refresh();
    }

    /// <summary>Shows whether the hero is locked, in use or chosen.</summary>
    public void Refresh()
    {
        Show(m_HeroId, Account.IsHeroSkinUnLocked(m_HeroId), IsCurrent);
        Select(m_Panel.curHeroId);
    }

    /// <summary>Marks this cell when <paramref name="heroId"/> is its hero, and then offers to use him.</summary>
    public void Select(int heroId)
    {
        selectGo.Shown = heroId == m_HeroId;
        useBtnGo.Shown = heroId == m_HeroId && !IsCurrent && Account.IsHeroSkinUnLocked(heroId);
    }

    public void Btn_OnSelectClick()
    {
        m_Panel.SelectHeroSkin(m_HeroId);
        Account.SpendNewHeroSkinId(m_HeroId);
    }

    public void Btn_OnChangeHeroClick()
    {
        if (IsCurrent || !Account.IsHeroSkinUnLocked(m_HeroId))
            return;
        claim.Send(host =>
            Send.ChangeHeroId(
                host,
                cb: null,
                result =>
                {
                    if (result.IsAccepted)
                        Account.ChangeHero(m_HeroId);
                },
                m_HeroId
            )
        );
    }
}
