using Engine;

namespace Game;

// An offer that ends soon, with its clock.
public sealed class UITimeGiftBtn : Component
{
    public int m_GiftType = 1;
    public Label timeText;

    [NonSerialized]
    int seconds = -1;

    protected override void Frame()
    {
        var left = Math.Max(0, (int)(Shop.GetTimeGiftRecord(m_GiftType).time - Clock.Now).TotalSeconds);
        if (left == seconds)
            return;
        seconds = left;
        if (left == 0)
            Shop.CheckTimeGiftData();
        timeText.Text = CountdownText.ClockForm(left);
    }

    public void Btn_OnOpenGiftClick()
    {
        Analytics.DoStatistics_WindowOrButtonClick("TimeGift");
        Screens.ShowDlg(UIDlgId.TimeGift, Params.Factory.Create(m_GiftType));
    }
}
