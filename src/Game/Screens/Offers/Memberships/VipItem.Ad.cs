using Engine;

namespace Game;

// VIP points for a video: a few times a day, with a cool-down between two.
public sealed partial class VipItem
{
    public Button adBtn;
    public Element adIcon,
        adOk,
        adNo;
    public Label adNum,
        addExpText,
        timeText;
    public ExpIconItem expIconItem;

    [NonSerialized]
    bool adCdBool, // the cool-down runs
        adBtnBool; // a video can be watched

    [NonSerialized]
    float targetTimestamp; // seconds of the cool-down that are left

    string displayText => CountdownText.ShortForm((int)targetTimestamp);

    /// <summary>Fills the video button from the model.</summary>
    public void AdInit()
    {
        var watched = Vip.vipAdData;
        var left = Math.Max(Settings.vipAdTime - watched.dailyAdWatchTimes, 0);
        targetTimestamp =
            (watched.prevAdWatchTime.Milliseconds - Clock.UnixMilliseconds) / 1000 + Settings.vipAdCd * 60;
        adCdBool = left > 0 && targetTimestamp > 0;
        adBtnBool = left > 0 && !adCdBool;

        adNum.Text = left.ToString();
        addExpText.Text = $"+{Settings.vipAdValue}";
        adIcon.Shown = left > 0;
        adNo.Shown = left == 0;
        adOk.Shown = adBtnBool;
        adBtn.Grey = !adBtnBool;
        timeText.Shown = adCdBool;
        timeText.Text = displayText;
        if (adBtnBool)
            Analytics.DoStatistics_ADShow(nameof(AdLocation.VipSorce), "VipSorce");
    }

    protected override void Frame() => AdCdCountdown();

    void AdCdCountdown()
    {
        if (!adCdBool)
            return;
        targetTimestamp -= Clock.RealDelta;
        if (targetTimestamp > 0)
            timeText.Text = displayText;
        else
            AdInit();
    }

    void WatchAd()
    {
        if (adBtnBool && !vipDlg.AdClaim.IsRunning)
            Host.ShowAd(AdLocation.VipSorce, () => vipDlg.AdClaim.Send(Send.GetVipAdData, TakePoints));
    }

    // The cool-down holds from the reply on; the bar follows when the points have flown into it.
    void TakePoints(Json reply)
    {
        Vip.GetVipAdDataBack(reply);
        if (!IsActive)
        {
            Host.GetVipData();
            return;
        }
        vipDlg.RefreshAds();
        expIconItem.Create(Settings.vipAdValue, vipDlg.Init);
    }
}
