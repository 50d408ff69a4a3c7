using Engine;

namespace Game;

// Raises the role level by level: the server decides each step, the tip shows it, and closing the tip asks for the next.
public sealed partial class WindowNodeControl
{
    public void CheckLevelUpClick()
    {
        if (PlayerDataMgr.Instance.IsLevelUpRole())
            AskLevelUp();
        // A reward taken in a dialog does not bring the next one over it.
        else if (!UIMgr.Instance.IsAnyDlgShown)
            OnDequeueActionInvoke();
    }

    void AskLevelUp()
    {
        UIMgr.Instance.ShowTip(UITipId.Waiting, Params.Factory.Create(5));
        Server.RoleLevelUp(this, CallBack_LevelUp, LevelUpResult);
    }

    static void LevelUpResult(ServerResult result) => UIMgr.Instance.HideTip(UITipId.Waiting);

    void CallBack_LevelUp(Json reply)
    {
        var rewards = reply["rewards"].Items().FindAll(item => item.itemId > 0);
        if (reply["addLv"].Int <= 0)
        {
            OnDequeueActionInvoke();
            return;
        }
        PlayerDataMgr.Instance.LevelUp();
        if (ShopDataMgr.Instance.OpenTimeGift_LevelUp(3, PlayerDataMgr.Instance.curRoleLevel))
            ActionEnqueue(Opens(UIDlgId.TimeGift, 3));
        UIMgr.Instance.ShowTip(UITipId.LevelUp, Params.Factory.Create(rewards));
    }
}
