using Tables;

namespace Game;

// What the rooms below and the battle want the player to see.
public sealed partial class UIMgr
{
    void AnswerOtherRooms()
    {
        var notices = Notices.Instance;
        HearAlways(notices.SessionExpired, () => ShowTip(UITipId.ReLogIn));
        HearAlways(notices.ShowWaiting, seconds => ShowTip(UITipId.Waiting, Params.Factory.Create(seconds)));
        HearAlways(notices.HideWaiting, () => HideTip(UITipId.Waiting));
        HearAlways(notices.ShowVipLevel, level => ShowTip(UITipId.VipUpTip, Params.Factory.Create(level.ToString())));

        var battle = BattleScreens.Instance;
        battle.ShowPlaying = () => ChangeWindow(UIWindowID.Playing);
        battle.ShowRougeOptions = Opens<int>(UIDlgId.RougeOptions, Params.Factory.Create);
        battle.ShowRunHorseLamp = Opens<int>(UIDlgId.RunHorseLamp, Params.Factory.Create);
        battle.ShowSecretShop = Opens<int>(UIDlgId.SecretShop, Params.Factory.Create);
        battle.ShowResult = Opens<bool>(UIDlgId.Result, Params.Factory.Create);
        battle.ShowChallengeResult = Opens<bool>(UIDlgId.ChallengeResult, Params.Factory.Create);
        battle.ShowRevive = () => ShowDlg(UIDlgId.Revive);
        battle.ShowChallengeDebuff = Opens<int>(UITipId.ChallengeDebuff, Params.Factory.Create);
        battle.ShowDailyHint = Opens(UITipId.ShowStageHintEffect);
        battle.ShowPowerUpTemp = Opens(UITipId.PowerUpTemp);
        battle.ShowStory = Opens<List<StoryInfo>>(UITipId.Story, Params.Factory.Create);
    }

    Action Opens(UITipId id) => () => ShowTip(id);

    Action<T> Opens<T>(UITipId id, Func<T, Params> param) => value => ShowTip(id, param(value));

    Action<T> Opens<T>(UIDlgId id, Func<T, Params> param) => value => ShowDlg(id, param(value));
}
