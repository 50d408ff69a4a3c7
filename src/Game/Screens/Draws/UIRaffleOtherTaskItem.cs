using Engine;

namespace Game;

/// <summary>A task that stands alone. While it is unfinished, its button leads to the board.</summary>
public sealed class UIRaffleOtherTaskItem : RaffleTask
{
    public Element incompleteGo;

    protected override float PortraitSize => 95;

    [NonSerialized]
    NewRaffleDlg? m_Dlg;

    /// <summary>Shows the task of that row.</summary>
    public void InitData(int index, NewRaffleDlg dlg)
    {
        m_Info = Rows.GetInfo(index)!;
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
            m_Dlg?.SelectPage(NewRaffleDlg.BoardPage);
    }
}
