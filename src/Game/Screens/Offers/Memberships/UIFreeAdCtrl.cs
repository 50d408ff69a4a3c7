using Engine;

namespace Game;

// "No ads": leads to the high card while none is active that skips them.
public sealed class UIFreeAdCtrl : Component
{
    const int NoAds = 5,
        ChapterWithout = 2;

    public Element adBtnGo;
    public bool isPauseGame;

    protected override void Enabled()
    {
        Hear(Shop.OnMonthCardChangeAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh() =>
        adBtnGo.Shown = !Shop.IsActiveMothyCardSkill(NoAds) && Account.CurChapterId > ChapterWithout;

    public void Btn_OnShowClick() => Screens.ShowTip(UITipId.HighMonthCard, Params.Factory.Create(isPauseGame));
}
