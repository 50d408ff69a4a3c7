using Engine;
using Tables;

namespace Game;

// Raises the role level by level: the server decides each step, the tip shows it, and closing the tip asks for the next.
public sealed partial class WindowNodeControl
{
    public void CheckLevelUpClick()
    {
        if (Account.IsLevelUpRole())
            AskLevelUp();
        // A reward taken in a dialog does not bring the next one over it.
        else if (!Screens.IsAnyDlgShown)
            OnDequeueActionInvoke();
    }

    void AskLevelUp()
    {
        Screens.ShowTip(UITipId.Waiting, Params.Factory.Create(5));
        Send.RoleLevelUp(this, CallBack_LevelUp, LevelUpResult);
    }

    static void LevelUpResult(ServerResult result) => Screens.HideTip(UITipId.Waiting);

    void CallBack_LevelUp(Json reply)
    {
        var rewards = reply["rewards"].Items().FindAll(item => item.itemId > 0);
        if (reply["addLv"].Int <= 0)
        {
            OnDequeueActionInvoke();
            return;
        }
        Account.LevelUp();
        if (Shop.OpenTimeGift_LevelUp(TimeGiftType.RoleLevel, Account.CurRoleLevel))
            ActionEnqueue(Opens(UIDlgId.TimeGift, TimeGiftType.RoleLevel));
        Screens.ShowTip(UITipId.LevelUp, Params.Factory.Create(rewards));
    }
}
