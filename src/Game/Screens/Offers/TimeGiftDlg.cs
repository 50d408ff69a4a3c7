using Engine;

namespace Game;

// A pack that defeats in a row, a new piece or a new level called up for a while. Its value: which of the three.
public sealed class TimeGiftDlg : ScreenCycle
{
    public Label nameText,
        priceText;
    public CountdownText timeText;
    public Element groupTrans;
    public UIAwardItem itemGo;

    [NonSerialized]
    int giftType = 1,
        payId = 2101;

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

    // It is the offer of the press that is delivered and ends, whatever is shown by then.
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
