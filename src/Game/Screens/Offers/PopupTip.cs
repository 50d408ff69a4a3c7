using Engine;

namespace Game;

// An advert for one offer, with a way to it. Its value: 2 and 4 the growth fund, 3 and 5 the month cards, 6 the gifts, 100 the star chest.
public sealed class PopupTip : ScreenCycle
{
    const int Draws = 50,
        StarChest = 100;

    public Element monthyCardGo,
        foundationGo,
        normalGiftGo,
        sBoxGo;
    public Label desText;

    [NonSerialized]
    int m_Id;

    protected override void Enabled() => desText.Text = Texts.Format(Words.StarPieceWithin, Draws);

    protected override void OnSetParams(Params param)
    {
        m_Id = param.GetInt();
        monthyCardGo.Shown = m_Id is 3 or 5;
        foundationGo.Shown = m_Id is 2 or 4;
        normalGiftGo.Shown = m_Id == 6;
        sBoxGo.Shown = m_Id == StarChest;
    }

    // What else waits stays in the queue: the player is at the offer now.
    public void Btn_OnGoToClick()
    {
        Object.Hide();
        Shop.OnShowPropAction.Raise(m_Id);
        if (m_Id == StarChest && UIMenuBar.IsThere)
            MenuBar.OnChangePanel(UIMenuBar.MenuType.Shop);
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Host.OnDequeueActionInvoke();
    }
}
