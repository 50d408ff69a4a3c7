using Engine;

namespace Game;

/// <summary>A tab: the board, two pages of tasks, the packs.</summary>
public sealed class UIRafflePageItem : Component
{
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    int m_PageId;

    [NonSerialized]
    NewRaffleDlg? m_Dlg;

    protected override void Enabled()
    {
        Hear(Raffle.OnNewRaffleRefreshAction, RefreshRedPoint);
        RefreshRedPoint();
    }

    /// <summary>Tells the tab which page of the dialog it opens.</summary>
    public void InitData(int pageId, NewRaffleDlg dlg)
    {
        m_PageId = pageId;
        m_Dlg = dlg;
        RefreshRedPoint();
    }

    public void RefreshRedPoint() =>
        redPointGo.Shown = m_PageId switch
        {
            NewRaffleDlg.BoardPage => Raffle.CheckRaffleTicketRedPoint(),
            NewRaffleDlg.TaskPage or NewRaffleDlg.ExtraPage => Raffle.CheckRaffleTaskRedPoint(m_PageId),
            _ => false,
        };

    /// <summary>Lights the tab if that page is its own.</summary>
    public void Selected(int pageId) => selectGo.Shown = pageId == m_PageId;

    public void Btn_OnSelectClick() => m_Dlg?.SelectPage(m_PageId);
}
