using Engine;
using Tables;

namespace Game;

/// <summary>
/// A pack that is on offer for a while after something happened. It is opened with a <see cref="TimeGiftType"/>.
/// </summary>
public sealed class TimeGiftDlg : ScreenCycle
{
    public Label nameText,
        priceText;
    public CountdownText timeText;
    public Element groupTrans;
    public UIAwardItem itemGo;

    [NonSerialized]
    int giftType = TimeGiftType.Defeats,
        payId = FixedPayIds.FirstTimeGift;

    protected override void OnSetParams(Params param)
    {
        giftType = param.GetInt();
        var record = Shop.GetTimeGiftRecord(giftType);
        payId = record.curGiftId;
        if (Config._timeGiftConfig.GetInfo(payId) is not { } gift)
        {
            Btn_OnCloseClick();
            return;
        }
        Analytics.DoStatistics_WindowShow("TimeGift");
        timeText.Set((int)(record.time - Clock.Now).TotalSeconds);
        nameText.Text = Texts.Format(gift.languageId, gift.conditionList[0]);
        priceText.Text = Offers.Price(payId);
        UIAwardItem.Fill(itemGo, groupTrans, gift.awardList.Props());
    }

    // The delivery ends the offer that was pressed, even if the dialog shows another one by then.
    public void Btn_OnBuyClick()
    {
        var type = giftType;
        Offers.Buy(
            payId,
            "TimeGift",
            items =>
            {
                if (items.Count > 0)
                    Offers.ShowAward(items);
                Shop.FinishTimeGiftRecord(type);
                if (IsActive && giftType == type)
                    Btn_OnCloseClick();
            }
        );
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
