/*
 * Shows the savings of a piggy bank between its initial and its target value, and sells them once
 * the target is reached. OnSetParams takes the state from Shop, draws the saved diamonds and
 * starts Fill if more are pending. While Fill runs, isCanClick is false and blocks both buying and
 * the close button. Closing lets the pop-up queue go on only if the queue opened the dialog.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Diamonds saved from runs, to be bought when the pig is full. It is opened with true by the player, with false by the
/// pop-up queue.
/// </summary>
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
    int payId = FixedPayIds.FirstPiggyBank,
        curDiamondNum,
        addDiamondNum;

    [NonSerialized]
    bool isAuto, // despite its name, true when the player opened the dialog
        isBuyPiggBank,
        isCanClick;

    [NonSerialized]
    PiggyBankInfo info_pigg = new();

    [NonSerialized]
    PayInfo info_pay = new();

    int Room => info_pigg.targetValue - info_pigg.initialValue;
    /// <summary>
    /// Counts the pending diamonds too, so the buy button has its final colour before the bar
    /// arrives.
    /// </summary>
    bool IsFull => curDiamondNum + addDiamondNum >= info_pigg.targetValue;

    protected override void OnSetParams(Params param)
    {
        // A Fill left from an earlier opening would draw over the new values and release the
        // buttons too early.
        StopRoutines();
        isAuto = param.GetBool();
        Shop.GetPiggBankInfo(out isBuyPiggBank, out curDiamondNum, out addDiamondNum, out payId);
        info_pigg = Config._piggyBankConfig.GetInfo(payId)!;
        info_pay = Config._payConfig.GetInfo(payId)!;
        intivalText.Text = Common.ConvertIntToString(info_pigg.initialValue);
        targetText.Text = Common.ConvertIntToString(info_pigg.targetValue);
        payText.Text = Offers.Price(info_pay.id);
        Show((float)(curDiamondNum - info_pigg.initialValue) / Room);
        buyGo.Shown = !isBuyPiggBank;
        usedGo.Shown = isBuyPiggBank;
        buyGo.Grey = !IsFull;
        isCanClick = addDiamondNum <= 0;
        if (!isCanClick)
            Start(Fill());
    }

    void Show(float share)
    {
        // The share covers only the room above the initial value: from 100 to 500, a share of .25
        // shows 200.
        m_Slider.Fill = share;
        curValueText.Text = Common.ConvertIntToString((int)MathF.Round(share * Room + info_pigg.initialValue));
    }

    // This only shows the pending diamonds. The result screen's bar moves them into the bank.
    IEnumerator<Wait> Fill()
    {
        yield return Wait.NextFrame;
        var start = m_Slider.Fill;
        // Capped at a full bar: with 100 to 500, 400 saved and 200 pending, .75 + .5 becomes 1.
        var target = Math.Min(start + (float)addDiamondNum / Room, 1);
        for (var step = 0f; step < FillFrames; step += Clock.Ticks)
        {
            Show(start + (target - start) * step / FillFrames);
            yield return Wait.NextFrame;
        }
        // The last step may jump past FillFrames, so the exact end is drawn separately.
        Show(target);
        isCanClick = true;
        // A full bank stays open even from the queue, so that the player can buy it.
        if (!isAuto && target < 1)
            Close();
    }

    void Close()
    {
        Object.Hide();
        if (!isAuto)
            Host.OnDequeueActionInvoke();
    }

    public void Btn_OnBuyClick()
    {
        // Kept for the delivery, since the dialog may be opened for another bank before it comes.
        var bank = info_pay.id;
        if (isCanClick && IsFull && !isBuyPiggBank)
            Offers.Buy(bank, "PiggBank", _ => CallBack_Buy(bank));
    }

    void CallBack_Buy(int bank)
    {
        Overlay.CreateCurrencyEffect(Item.Diamonds, m_Slider);
        Analytics.DoStatistics_BuyPiggyBank(bank.ToString());
        Shop.BuyBiggBank();
        // If the dialog is already hidden, a second Close would push the queue on once more.
        if (IsActive)
            Close();
    }

    public override void Btn_OnCloseClick()
    {
        if (isCanClick)
            Close();
    }
}
