namespace Game;

// What the rooms below want the player to see.
public sealed partial class UIMgr
{
    void AnswerOtherRooms()
    {
        var notices = Notices.Instance;
        HearAlways(notices.SessionExpired, () => ShowTip(UITipId.ReLogIn));
        HearAlways(notices.ShowWaiting, seconds => ShowTip(UITipId.Waiting, Params.Factory.Create(seconds)));
        HearAlways(notices.HideWaiting, () => HideTip(UITipId.Waiting));
        HearAlways(notices.ShowVipLevel, level => ShowTip(UITipId.VipUpTip, Params.Factory.Create(level.ToString())));
    }
}
