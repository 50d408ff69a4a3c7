namespace Game;

/// <summary>A skin in the list of the hero page.</summary>
public sealed class UIHeroSkinOwnItem : HeroCell
{
    [NonSerialized]
    int m_HeroId,
        m_HeroSkinId;

    PlayerDataMgr.HeroData Hero => Account.GetHeroData(m_HeroId);
    bool IsWorn => Hero.skinId == m_HeroSkinId;

    /// <summary>Ties the cell to a hero's skin and shows it.</summary>
    public void InitData(int heroId, int skinId, UIHeroPanel panel)
    {
        m_HeroId = heroId;
        m_HeroSkinId = skinId;
        m_Panel = panel;
        Refresh();
    }

    /// <summary>Shows whether the skin is locked, in use or chosen.</summary>
    public void Refresh()
    {
        Show(m_HeroSkinId, Hero.skinList.Contains(m_HeroSkinId), IsWorn && m_HeroId == Account.CurHeroId);
        Select(m_Panel.curHeroSkinId);
    }

    /// <summary>Marks this cell when <paramref name="skinId"/> is its skin, and then offers to wear it.</summary>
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
        if (IsWorn || !Hero.skinList.Contains(m_HeroSkinId))
            return;
        // The cell may show another skin by the time of the answer.
        var heroId = m_HeroId;
        var skinId = m_HeroSkinId;
        claim.Send(host =>
            Send.ChangeHeroSkinId(
                host,
                cb: null,
                result =>
                {
                    if (result.IsAccepted)
                        Account.ChangeHeroSkin(heroId, skinId);
                },
                heroId,
                skinId
            )
        );
    }
}
