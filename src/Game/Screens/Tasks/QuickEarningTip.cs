using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Hours of idle earnings at once, for a video or for stamina. Its value is how often each is left: "1,3".
public sealed class QuickEarningTip : ScreenCycle
{
    const int LeftText = 1014002;
    const int ByVideo = 0,
        Seconds = 14400;

    public Element vedioGo,
        vedioTextGo,
        freeTextGo,
        powerGo;
    public Label vedioText,
        powerText,
        costText;

    [NonSerialized]
    int vedioNum,
        powerNum,
        fastPowPay = 15;

    [NonSerialized]
    readonly Claim claim = new();

    protected override void Enabled() => fastPowPay = Config.GetCommonParam().fastOfflinePowPay;

    protected override void OnSetParams(Params param)
    {
        var left = Common.ParseCommaStringToInt(param.GetString(), ',');
        vedioNum = left[0];
        powerNum = left[1];
        if (vedioNum > 0)
            Analytics.DoStatistics_ADShow(nameof(AdLocation.OffLine), "OffLine");
        Refresh();
        freeTextGo.Shown = Guides.CurGuideStep is GuideStepEnum.FastOffLine_Fast or GuideStepEnum.FastOffLine_Vedio;
        vedioTextGo.Shown = !freeTextGo.Shown;
    }

    public void Refresh()
    {
        vedioGo.Shown = vedioNum > 0;
        powerGo.Shown = powerNum > 0;
        vedioText.Text = Texts.Format(LeftText, vedioNum);
        powerText.Text = Texts.Format(LeftText, powerNum);
        costText.Text = fastPowPay.ToString();
    }

    public void Btn_OnGetEarningClick(int id)
    {
        if (id == ByVideo)
            Watch();
        else if (powerNum <= 0)
            Overlay.ShowCommonTipsEffect(Words.NoneLeft);
        else if (!Stamina.hasEnoughPow(fastPowPay))
            Screens.ShowTip(UITipId.Pow);
        else
            Send(isVideo: false);
    }

    // The guide's first one needs no video.
    void Watch()
    {
        if (vedioNum <= 0)
            return;
        if (Guides.CurGuideStep != GuideStepEnum.FastOffLine_Vedio)
        {
            Host.ShowAd(AdLocation.OffLine, () => Send(isVideo: true));
            return;
        }
        Finger.Done(GuideStepEnum.FastOffLine_Vedio, Host.OnDequeueActionInvoke);
        Send(isVideo: true);
    }

    void Send(bool isVideo) =>
        claim.Send(
            (host, reply) => ServerSystem.Instance.OffLineFast(host, reply, isVideo),
            "OffLine_Fast",
            items =>
            {
                if (isVideo)
                    Idle.SpendVideoNum(1);
                else
                {
                    Idle.SpendPowNum(1);
                    Stamina.expendPow(fastPowPay, "FastOffLine");
                }
                Analytics.DoStatistics_OffLine(isVideo ? "3" : "2", Seconds);
                Host.RefreshState(RedPointGroup.IdleEarnings);
                if (!IsActive)
                    return;
                Offers.ShowAward(items);
                Object.Hide();
            }
        );

    public override void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.IdleEarnings);
        Object.Hide();
    }
}
