using Engine;

namespace Game;

/// <summary>A hero in the list of the hero page.</summary>
public sealed class UIHeroSkinItem : HeroCell
{
    [NonSerialized]
    int m_HeroId;

    bool IsCurrent => m_HeroId == Account.CurHeroId;

    public void InitData(int heroId, UIHeroPanel panel)
    {
        m_HeroId = heroId;
        m_Panel = panel;
        Refresh();
    }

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
        if (IsCurrent || request.IsRunning || !Account.IsHeroSkinUnLocked(m_HeroId))
            return;
        request = Send.ChangeHeroId(
            Host,
            null,
            result =>
            {
                if (result.IsAccepted)
                    Account.ChangeHero(m_HeroId);
            },
            m_HeroId
        );
    }
}
