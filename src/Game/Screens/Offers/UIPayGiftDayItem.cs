using Engine;
using Tables;

namespace Game;

/// <summary>Diamonds for so many days with a purchase.</summary>
public sealed class UIPayGiftDayItem : Component
{
    /// <summary>How many days with a purchase it takes, and its place among these rewards, from 1.</summary>
    public int dayNum = 1,
        awardId = 1;
    public UIAwardItem awardItem;
    public Label dayText;
    public Element maskGo,
        redPointGo;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    bool IsReady => Shop.GetGiftRechargeDays() >= dayNum && !Shop.IsCheckRechargeAward(dayNum);

    /// <summary>Shows the reward, and whether it is ready or taken.</summary>
    public void Refresh()
    {
        dayText.Text = dayNum.ToString();
        var award = Settings.giftReward[awardId - 1];
        awardItem.InitData(award.Prop());
        redPointGo.Shown = IsReady;
        maskGo.Shown = Shop.IsCheckRechargeAward(dayNum);
    }

    public void Btn_OnGetAwardClick()
    {
        if (IsReady)
            claim.Send(
                (host, reply) => Send.GetDailyGiftPayAward(host, reply, dayNum),
                "NormalGift_ScoreAward",
                _ =>
                {
                    Shop.RecordRechargeAward(dayNum);
                    Analytics.DoStatistics_NormalGiftRecordAward(awardId.ToString());
                    if (IsActive)
                        Overlay.CreateCurrencyEffect(Item.Diamonds, (Element)Object);
                }
            );
    }
}
