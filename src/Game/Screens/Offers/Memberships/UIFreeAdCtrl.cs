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
        Hear(ShopDataMgr.Instance.OnMonthCardChangeAction, OnRefresh);
        OnRefresh();
    }

    public void OnRefresh() =>
        adBtnGo.Shown =
            !ShopDataMgr.Instance.IsActiveMothyCardSkill(NoAds) && PlayerDataMgr.Instance.curChapterId > ChapterWithout;

    public void Btn_OnShowClick() => UIMgr.Instance.ShowTip(UITipId.HighMonthCard, Params.Factory.Create(isPauseGame));
}
