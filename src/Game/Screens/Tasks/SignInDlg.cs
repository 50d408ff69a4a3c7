namespace Game;

/// <summary>A week of presents; today's can be taken.</summary>
public sealed class SignInDlg : ScreenCycle
{
    public List<UISignInItem> itemList;

    protected override void Enabled()
    {
        Hear(Tasks.OnTaskRefreshAction, Refresh);
        Hear(Vip.OnRefreshMaxVipNumAction, Refresh);
        Refresh();
    }

    public void Refresh()
    {
        foreach (var item in itemList)
            item.InitData(this);
    }

    /// <summary>Closes the dialog without opening the next pop-up.</summary>
    public void Close() => Object.Hide();

    public override void Btn_OnCloseClick()
    {
        Close();
        Host.OnDequeueActionInvoke();
    }
}
