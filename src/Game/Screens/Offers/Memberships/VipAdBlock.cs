using System.Globalization;
using Engine;

namespace Game;

// VIP points for a video, a few times a day, with a rest between two.
public sealed class VipAdBlock : Component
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
    bool adCdBool,
        adBtnBool;

    [NonSerialized]
    float targetTimestamp; // seconds of the rest

    [NonSerialized]
    VipDlg vipDlg;

    [NonSerialized]
    readonly Claim claim = new();

    static VipDataMgr.VipAdData Data => Vip.vipAdData;
    static Tables.CommonInfo Settings => Config.GetCommonParam();

    public void AdInit(VipDlg dlg)
    {
        vipDlg = dlg;
        var left = Math.Max(Settings.vipAdTime - Data.dailyAdWatchTimes, 0);
        var last = long.TryParse(Data.prevAdWatchTime, CultureInfo.InvariantCulture, out var time) ? time : 0;
        targetTimestamp = (last - Clock.UnixMilliseconds) / 1000 + Settings.vipAdCd * 60;
        adCdBool = left > 0 && targetTimestamp > 0;
        adBtnBool = left > 0 && !adCdBool;
        adNum.Text = left.ToString();
        addExpText.Text = $"+{Settings.vipAdValue}";
        adIcon.Shown = left > 0;
        adNo.Shown = left == 0;
        adOk.Shown = adBtnBool;
        timeText.Shown = adCdBool;
        adBtn.Grey = !adBtnBool;
        ShowTime();
        if (adBtnBool)
            Analytics.DoStatistics_ADShow(nameof(AdLocation.VipSorce), "VipSorce");
    }

    void ShowTime() => timeText.Text = CountdownText.ShortForm((int)targetTimestamp);

    protected override void Frame()
    {
        if (!adCdBool)
            return;
        targetTimestamp -= Clock.Delta;
        if (targetTimestamp > 0)
            ShowTime();
        else
            AdInit(vipDlg);
    }

    public void OnBtnClick()
    {
        if (adBtnBool)
            Host.ShowAd(
                AdLocation.VipSorce,
                () =>
                    claim.Send(
                        Send.GetVipAdData,
                        reply =>
                        {
                            Vip.GetVipAdDataBack(reply);
                            if (IsActive)
                                expIconItem.Create(Settings.vipAdValue, vipDlg.Init);
                        }
                    )
            );
    }
}

// Icons that burst out of the button and fly into the bar of points.
public sealed class ExpIconItem : Component
{
    const float Least = 5.1f,
        Most = 60.1f;

    public Element item,
        startPoint,
        endPoint,
        target;

    // Calls back when the last one has arrived.
    public void Create(int num, Action callback)
    {
        var (looks, left) = (LookDice, num);
        var from = target.PointOf(startPoint);
        var end = target.PointOf(endPoint);
        for (var i = 0; i < num; i++)
        {
            var icon = (Element)item.Clone(target);
            icon.Show();
            icon.AnchoredPosition = from;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / num);
            Tween.Scale(icon, 2, 1.1f);
            Tween
                .Sequence()
                .On(icon)
                .Append(
                    Tween.Anchored(
                        icon,
                        from + new System.Numerics.Vector2(sin, cos) * looks.Between(Least, Most),
                        .33f
                    )
                )
                .Append(Tween.Anchored(icon, end, looks.Between(.2f, .4f)).Ease(Ease.InSine))
                .Then(() =>
                {
                    icon.Destroy();
                    Tween.Sequence().Append(Tween.Scale(endPoint, 1.5f, .1f)).Append(Tween.Scale(endPoint, 1, .1f));
                    if (--left == 0)
                        callback();
                });
        }
    }
}
