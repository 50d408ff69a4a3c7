using Engine;
using Tables;

namespace Game;

/// <summary>The "No ads" button. It leads to the high card while no active card skips the videos.</summary>
public sealed class UIFreeAdCtrl : Component
{
    public Element adBtnGo;
    public bool isPauseGame;

    protected override void Enabled()
    {
        Hear(Shop.OnMonthCardChangeAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh() =>
        adBtnGo.Shown =
            !Shop.IsActiveMothyCardSkill(MonthCardSkillId.NoAds) && Account.CurChapterId >= OpenFrom.MonthCards;

    public void Btn_OnShowClick() => Screens.ShowTip(UITipId.HighMonthCard, Params.Factory.Create(isPauseGame));
}
