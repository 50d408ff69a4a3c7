using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// More stamina, for a video or for diamonds, each a few times a day.
public sealed class PowTip : ScreenCycle
{
    const int ByAd = 1,
        ByDiamonds = 2;

    public Label adTimesText,
        diamondTimesText,
        priceText,
        adGainText,
        diamondGainText;
    public Button videoBtn;

    [NonSerialized]
    int adNum = 5,
        diamondNum = 5;

    static Tables.CommonInfo Settings => Config.GetCommonParam();

    protected override void Enabled()
    {
        Refresh();
        priceText.Text = Settings.strengthBuyPay.ToString();
        adGainText.Text = $"+{Settings.strengthAdBuyValue}";
        diamondGainText.Text = $"+{Settings.strengthBuyValue}";
        // It answers all the same.
        videoBtn.Grey = PowMgr.Instance.IsFullPower();
        if (adNum > 0)
            Analytics.DoStatistics_ADShow("FreePow", "FreePow");
    }

    void Refresh()
    {
        adNum = PowMgr.Instance.m_SurplusExchangeNum_Ad;
        diamondNum = PowMgr.Instance.m_SurplusExchangeNum_Diamond;
        adTimesText.Text = adNum.ToString();
        diamondTimesText.Text = diamondNum.ToString();
    }

    public void Btn_OnFreeVedioClick()
    {
        if (adNum <= 0)
            Overlay.ShowCommonTipsEffect(Words.LimitReached);
        else
            Host.ShowAd(
                AdLocation.FreePow,
                () =>
                {
                    PowMgr.Instance.AddPow(Settings.strengthAdBuyValue, false, "PowAD");
                    Tell(ByAd);
                }
            );
    }

    public void Btn_OnDiamondBuyClick()
    {
        if (diamondNum <= 0)
            Overlay.ShowCommonTipsEffect(Words.LimitReached);
        else
            Currencies.Buy(
                CurrencyType.Diamond,
                Settings.strengthBuyPay,
                isPaid =>
                {
                    if (!isPaid)
                    {
                        Overlay.ShowCommonTipsEffect(Words.TooFewDiamonds);
                        return;
                    }
                    PowMgr.Instance.AddPow(Settings.strengthBuyValue, true, "Pow100Diamond");
                    Tell(ByDiamonds);
                },
                "PowPay"
            );
    }

    // The stamina is there already; the server counts, and says how often it may be done again.
    void Tell(int type)
    {
        Object.Hide();
        Overlay.CreateCurrencyEffect(Item.Stamina, (Element)Object);
        Host.PowExChange(
            type,
            reply =>
            {
                PowMgr.Instance.LoadingExchangesLeft(reply);
                Refresh();
            }
        );
    }
}
