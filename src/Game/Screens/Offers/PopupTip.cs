using Engine;
using Tables;

namespace Game;

/// <summary>An advert for one offer, with a way to it. It is opened with a <see cref="PopupModeId"/>.</summary>
public sealed class PopupTip : ScreenCycle
{
    const int Draws = 50;

    public Element monthyCardGo,
        foundationGo,
        normalGiftGo,
        sBoxGo;
    public Label desText;

    /// <summary>The time that the star chest has left. The layout keeps it hidden.</summary>
    public CountdownText countDownText;

    [NonSerialized]
    int m_Id;

    protected override void Enabled()
    {
        desText.ShowText(Words.StarPieceWithin, Draws);
        countDownText.Set(Shop.S_BoxDayNum);
    }

    protected override void OnSetParams(Params param)
    {
        m_Id = param.GetInt();
        monthyCardGo.Shown = m_Id is PopupModeId.HighMonthCard or PopupModeId.MonthCard;
        foundationGo.Shown = m_Id is PopupModeId.GoldFund or PopupModeId.SilverFund;
        normalGiftGo.Shown = m_Id == PopupModeId.Gifts;
        sBoxGo.Shown = m_Id == PopupModeId.StarChest;
    }

    // The other pop-ups stay in their queue, because the player is at the offer now.
    public void Btn_OnGoToClick()
    {
        Object.Hide();
        Shop.OnShowPropAction.Raise(m_Id);
        if (m_Id == PopupModeId.StarChest)
            MenuBar.OnChangePanel(UIMenuBar.MenuType.Shop);
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
