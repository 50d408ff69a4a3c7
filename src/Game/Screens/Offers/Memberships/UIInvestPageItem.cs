using Engine;
using Tables;

namespace Game;

public sealed class UIInvestPageItem : Component
{
    public Element redPointGo,
        selectGo;

    [NonSerialized]
    int m_PageId = 1;

    [NonSerialized]
    InvestBankDlg m_Dlg;

    protected override void Enabled() => Hear(Invest.OnInvestAwardRefreshAction, RefreshRedPoint);

    public void InitData(InvestBankDlg dlg, int pageId)
    {
        m_Dlg = dlg;
        m_PageId = pageId;
    }

    public void RefreshRedPoint() => redPointGo.Shown = Invest.CheckInvestBankPageShow(m_PageId);

    public void Select(int pageId)
    {
        selectGo.Shown = pageId == m_PageId;
        RefreshRedPoint();
    }

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(m_PageId);
}
