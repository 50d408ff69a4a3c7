using Engine;
using static Tables.Enums;

namespace Game;

// More stamina, for a video or for diamonds, each a few times a day.
public sealed class PowTip : ScreenCycle
{
    const int NoneLeftText = 9010010,
        NoDiamondsText = 9010006;
    const int ByAd = 1,
        ByDiamonds = 2,
        Stamina = 6;

    public Label adTimesText,
        diamondTimesText,
        priceText,
        adGainText,
        diamondGainText;
    public Button videoBtn;

    [NonSerialized]
    int adNum = 5,
        diamondNum = 5;

    static PowMgr Pow => PowMgr.Instance;
    static Tables.CommonInfo Settings => ConfigAssetsMgr.Instance.GetCommonParam();

    protected override void Enabled()
    {
        Refresh();
        priceText.Text = Settings.strengthBuyPay.ToString();
        adGainText.Text = $"+{Settings.strengthAdBuyValue}";
        diamondGainText.Text = $"+{Settings.strengthBuyValue}";
        // It answers all the same.
        videoBtn.Grey = Pow.IsFullPower();
        if (adNum > 0)
            TAStatisticsControl.Instance.DoStatistics_ADShow("FreePow", "FreePow");
    }

    void Refresh()
    {
        adNum = Pow.surplusExchangeNum_Ad;
        diamondNum = Pow.surplusExchangeNum_Diamond;
        adTimesText.Text = adNum.ToString();
        diamondTimesText.Text = diamondNum.ToString();
    }

    public void Btn_OnFreeVedioClick()
    {
        if (adNum <= 0)
            UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(NoneLeftText);
        else
            WindowNodeControl.Instance.ShowAd(
                AdLocation.FreePow,
                () =>
                {
                    Pow.AddPow(Settings.strengthAdBuyValue, false, "PowAD");
                    Tell(ByAd);
                }
            );
    }

    public void Btn_OnDiamondBuyClick()
    {
        if (diamondNum <= 0)
            UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(NoneLeftText);
        else
            CurrencyMgr.Instance.Buy(
                CurrencyType.Diamond,
                Settings.strengthBuyPay,
                isPaid =>
                {
                    if (!isPaid)
                    {
                        UIDynamicEffectMgr.Instance.ShowCommonTipsEffect(NoDiamondsText);
                        return;
                    }
                    Pow.AddPow(Settings.strengthBuyValue, true, "Pow100Diamond");
                    Tell(ByDiamonds);
                },
                "PowPay"
            );
    }

    // The stamina is there already; the server counts, and says how often it may be done again.
    void Tell(int type)
    {
        Object.Hide();
        UIDynamicEffectMgr.Instance.CreateCurrencyEffect(Stamina, (Element)Object);
        WindowNodeControl.Instance.PowExChange(
            type,
            reply =>
            {
                (Pow.surplusExchangeNum_Ad, Pow.surplusExchangeNum_Diamond) = (
                    reply["buyStrengthAdCnt"].Int,
                    reply["buyDiamondCnt"].Int
                );
                Refresh();
            }
        );
    }
}
