using Engine;
using Tables;

namespace Game;

public sealed class UIRaffleOtherTaskItem : RaffleTask
{
    public Element incompleteGo;

    protected override float PortraitSize => 95;

    [NonSerialized]
    NewRaffleDlg? m_Dlg;

    public void InitData(int index, NewRaffleDlg dlg)
    {
        m_Info = Tasks.GetInfo(index)!;
        m_Dlg = dlg;
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        incompleteGo.Shown = !IsReached;
    }

    public void Btn_OnGoToRaffleClick()
    {
        if (!IsReached)
            m_Dlg?.SelectPage(0);
    }
}
