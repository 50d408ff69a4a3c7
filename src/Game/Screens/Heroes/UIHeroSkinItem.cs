using Engine;

namespace Game;

public sealed class UIHeroSkinItem : HeroCell
{
    [NonSerialized]
    int m_HeroId;

    bool IsCurrent => m_HeroId == Account.CurHeroId;

    public void InitData(int heroId, UIHeroPanel panel)
    {
        m_HeroId = heroId;
        m_Panel = panel;
        Show(heroId, Account.IsHeroSkinUnLocked(heroId), IsCurrent, IsCurrent);
    }

    public void Select(int heroId)
    {
        selectGo.Shown = heroId == m_HeroId;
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
        if (IsCurrent || request.IsRunning || !Account.IsHeroSkinUnLocked(m_HeroId))
            return;
        request = Send.ChangeHeroId(
            Host,
            null,
            result =>
            {
                if (!result.IsAccepted)
                    return;
                Account.ChangeHero(m_HeroId);
                m_Panel.OnHeroSkinLevelUpGrade(m_HeroId);
            },
            m_HeroId
        );
    }
}
