using Engine;
using Tables;

namespace Game;

// A week of presents; today's can be taken.
public sealed class SignInDlg : ScreenCycle
{
    public List<UISignInItem> itemList;

    protected override void Enabled()
    {
        Refresh();
        // A game that was left open over midnight knows nothing of the new day.
        if (Tasks.signInDate != Clock.Now.Date)
            Send.SignInData(
                this,
                reply =>
                {
                    Tasks.LoadingSignInData(reply["dayNum"].Int, reply["state"].Int == 1);
                    Tasks.AutoOpenSignInDlgTimes++;
                    Refresh();
                }
            );
    }

    public void Refresh()
    {
        foreach (var item in itemList)
            item.InitData(this);
    }

    public void Close() => Object.Hide();

    public override void Btn_OnCloseClick()
    {
        Close();
        Host.OnDequeueActionInvoke();
    }
}
