using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Diamonds for so many days with a purchase.
public sealed class UIPayGiftDayItem : Component
{
    public int dayNum = 1,
        awardId = 1;
    public UIAwardItem awardItem;
    public Label dayText;
    public Element maskGo;

    [NonSerialized]
    readonly Claim claim = new();

    public void Refresh()
    {
        dayText.Text = dayNum.ToString();
        var award = Config.GetCommonParam().giftReward[awardId - 1];
        awardItem.InitData(new() { itemId = award.itemId, number = award.number });
        maskGo.Shown = Shop.IsCheckRechargeAward(dayNum);
    }

    public void Btn_OnGetAwardClick()
    {
        if (Shop.GetGiftRechargeDays() >= dayNum && !Shop.IsCheckRechargeAward(dayNum))
            claim.Send(
                (host, reply) => Send.GetDailyGiftPayAward(host, reply, dayNum),
                "NormalGift_ScoreAward",
                _ =>
                {
                    Shop.RecordRechargeAward(dayNum);
                    Analytics.DoStatistics_NormalGiftRecordAward(awardId.ToString());
                    if (!IsActive)
                        return;
                    Overlay.CreateCurrencyEffect(Item.Diamonds, (Element)Object);
                    Refresh();
                }
            );
    }
}
