using Engine;

namespace Game;

public sealed class UIHeroSkinOwnItem : HeroCell
{
    [NonSerialized]
    int m_HeroId,
        m_HeroSkinId;

    PlayerDataMgr.HeroData Hero => Account.GetHeroData(m_HeroId);
    bool IsWorn => Hero.skinId == m_HeroSkinId;

    public void InitData(int heroId, int skinId, UIHeroPanel panel)
    {
        m_HeroId = heroId;
        m_HeroSkinId = skinId;
        m_Panel = panel;
        Refresh();
    }

    public void Refresh() =>
        Show(m_HeroSkinId, Hero.skinList.Contains(m_HeroSkinId), IsWorn, IsWorn && m_HeroId == Account.CurHeroId);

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
        if (IsWorn || request.IsRunning || !Hero.skinList.Contains(m_HeroSkinId))
            return;
        request = Send.ChangeHeroSkinId(
            Host,
            null,
            result =>
            {
                if (!result.IsAccepted)
                    return;
                Account.ChangeHeroSkin(m_HeroId, m_HeroSkinId);
                m_Panel.ChangeHeroSkin();
            },
            m_HeroId,
            m_HeroSkinId
        );
    }
}
