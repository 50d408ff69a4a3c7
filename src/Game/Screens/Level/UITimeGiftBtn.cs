using Engine;
using Tables;

namespace Game;

/// <summary>The button of an offer that ends soon, with its clock.</summary>
public sealed class UITimeGiftBtn : Component
{
    /// <summary>The <see cref="TimeGiftType"/> whose offer this button opens.</summary>
    public int m_GiftType = TimeGiftType.Defeats;
    public Label timeText;

    [NonSerialized]
    int curRemainTime = -1; // seconds, as last written

    ShopDataMgr.TimeGiftRecord Offer => Shop.GetTimeGiftRecord(m_GiftType);
    bool isCountDown => Offer.curGiftId != 0;

    protected override void Frame()
    {
        var left = Math.Max(0, (int)(Offer.time - Clock.Now).TotalSeconds);
        if (!isCountDown || left == curRemainTime)
            return;
        curRemainTime = left;
        timeText.Text = CountdownText.ClockForm(left);
        if (left == 0)
            Shop.CheckTimeGiftData();
    }

    public void Btn_OnOpenGiftClick()
    {
        Analytics.DoStatistics_WindowOrButtonClick("TimeGift");
        Screens.ShowDlg(UIDlgId.TimeGift, Params.Factory.Create(m_GiftType));
    }
}
