using Engine;
using Tables;

namespace Game;

// Diamonds saved from runs, to be bought when the pig is full. Its value: true when the player opened it himself.
public sealed class PiggBankDlg : ScreenCycle
{
    const int FillFrames = 40;

    public Label intivalText,
        targetText,
        curValueText,
        payText;
    public Picture m_Slider;
    public Element buyGo,
        usedGo;

    [NonSerialized]
    int payId = 401,
        curDiamondNum,
        addDiamondNum;

    [NonSerialized]
    bool isByPlayer,
        isBuyPiggBank,
        isCanClick;

    [NonSerialized]
    PiggyBankInfo info_pigg = new();

    int Room => info_pigg.targetValue - info_pigg.initialValue;

    protected override void OnSetParams(Params param)
    {
        StopRoutines();
        isByPlayer = param.GetBool();
        Shop.GetPiggBankInfo(out isBuyPiggBank, out curDiamondNum, out addDiamondNum, out payId);
        info_pigg = Config._piggyBankConfig.GetInfo(payId)!;
        intivalText.Text = Common.ConvertIntToString(info_pigg.initialValue);
        targetText.Text = Common.ConvertIntToString(info_pigg.targetValue);
        payText.Text = Offers.Price(payId);
        Show((float)(curDiamondNum - info_pigg.initialValue) / Room);
        buyGo.Shown = !isBuyPiggBank;
        usedGo.Shown = isBuyPiggBank;
        buyGo.Grey = curDiamondNum + addDiamondNum < info_pigg.targetValue;
        isCanClick = addDiamondNum <= 0;
        if (!isCanClick)
            Start(Fill());
    }

    void Show(float share)
    {
        m_Slider.Fill = share;
        curValueText.Text = Common.ConvertIntToString((int)MathF.Round(share * Room + info_pigg.initialValue));
    }

    // Only shows what the last runs added; the bank gets it after the next one.
    IEnumerator<Wait> Fill()
    {
        yield return Wait.NextFrame;
        var start = m_Slider.Fill;
        var target = Math.Min(start + (float)addDiamondNum / Room, 1);
        for (var step = 0f; step < FillFrames; step += Clock.Ticks)
        {
            Show(start + (target - start) * step / FillFrames);
            yield return Wait.NextFrame;
        }
        Show(target);
        isCanClick = true;
        if (!isByPlayer && target < 1)
            Close();
    }

    void Close()
    {
        Object.Hide();
        if (!isByPlayer)
            Host.OnDequeueActionInvoke();
    }

    public void Btn_OnBuyClick()
    {
        if (isCanClick && m_Slider.Fill >= 1 && !isBuyPiggBank)
            Offers.Buy(
                payId,
                "PiggBank",
                _ =>
                {
                    Overlay.CreateCurrencyEffect(Item.Diamonds, m_Slider);
                    Analytics.DoStatistics_BuyPiggyBank(payId.ToString());
                    Shop.BuyBiggBank();
                    if (IsActive)
                        Close();
                }
            );
    }

    public override void Btn_OnCloseClick()
    {
        if (isCanClick)
            Close();
    }
}
