using Engine;
using Tables;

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

    public void InitData(InvestBankDlg dlg, int pageId)
    {
        m_Dlg = dlg;
        m_PageId = pageId;
    }

    public void Select(int pageId)
    {
        selectGo.Shown = pageId == m_PageId;
        redPointGo.Shown = Invest.CheckInvestBankPageShow(m_PageId);
    }

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}
