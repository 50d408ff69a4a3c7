using Engine;

namespace Game;

/// <summary>The tab of one of the bank's pages.</summary>
public sealed class UIInvestPageItem : Component
{
    public Element redPointGo,
        selectGo;

    [NonSerialized]
    int m_PageId = 1;

    [NonSerialized]
    InvestBankDlg m_Dlg;

    /// <summary>Tells the tab which page it opens.</summary>
    public void InitData(InvestBankDlg dlg, int pageId)
    {
        m_Dlg = dlg;
        m_PageId = pageId;
    }

    /// <summary>Redraws the red point, and lights the tab if that page is its own.</summary>
    public void Select(int pageId)
    {
        selectGo.Shown = pageId == m_PageId;
        redPointGo.Shown = Invest.CheckInvestBankPageShow(m_PageId);
    }

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}
