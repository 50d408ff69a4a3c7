using Engine;
using Protocol;
using Tables;

namespace Game;

// Account, progress and battles.
public partial class ServerSystem
{
#pragma warning disable CS8981 // named like the member of the report that lists it
    sealed record items(int id, int num);
#pragma warning restore CS8981

    public WebRequest RoleLevelUp(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.RoleLevelUp, null, cb, resultCb);

    public WebRequest OffLineShow(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.OffLineShow, null, cb, resultCb);

    public WebRequest OffLineGet(Component host, Action<Json>? cb) => Send(host, ServerCommand.OffLineGet, null, cb);

    /// <summary>Takes quick idle earnings, for an ad or for stamina.</summary>
    public WebRequest OffLineFast(Component host, Action<Json>? cb, bool isVideo) =>
        Send(host, ServerCommand.OffLineFast, new { isFree = isVideo }, cb);

    /// <summary>Reports the end of a run of a <see cref="FightType"/>, or with all counts 0 its start.</summary>
    public WebRequest Result(
        Component host,
        Action<Json>? cb,
        int time,
        int killCount,
        int maxWave,
        int stageId,
        List<PropItem> itemList,
        bool isSuccess,
        int fightType,
        int maxChallenge,
        int killBossCount,
        int rNum,
        int sgNum,
        int bcNum,
        Dictionary<string, int> skillDic,
        Action<ServerResult>? resultCb
    ) =>
        Report(
            host,
            RunEvent.Result,
            new
            {
                fightType,
                fightSecond = time,
                killCount,
                maxWave,
                stageId,
                items = itemList.Select(item => new items(item.itemId, item.number)),
                useSkill = skillDic,
                isPass = isSuccess ? 1 : 0,
                maxChallenge,
                killBossCount,
                qiDaoCnt = rNum,
                fuShiCnt = sgNum,
                yinBiShouCnt = bcNum,
            },
            cb,
            resultCb
        );

    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest Revive(Component host, Action<Json>? cb, Action<ServerResult>? resultCb, int type) =>
        Report(host, RunEvent.Revive, new { type }, cb, resultCb);

    public WebRequest BoxResult(
        Component host,
        Action<Json>? cb,
        int time,
        int killCount,
        int maxWave,
        int stageId,
        int goldNum,
        int killBossCount,
        int rNum,
        int sgNum,
        int bcNum,
        Dictionary<string, int> skillDic,
        bool isSuccess,
        Action<ServerResult>? resultCb
    ) =>
        Report(
            host,
            RunEvent.BoxStageResult,
            new
            {
                fightSecond = time,
                killCount,
                maxWave,
                stageId,
                isPass = isSuccess ? 1 : 0,
                goldNum,
                useSkill = skillDic,
                killBossCount,
                qiDaoCnt = rNum,
                fuShiCnt = sgNum,
                yinBiShouCnt = bcNum,
            },
            cb,
            resultCb
        );

    // The three reports of a run share one command, which takes a list of events.
    WebRequest Report(Component host, int @event, object info, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.Result, new[] { new { @event, info } }, cb, resultCb);

    public WebRequest GetChapterReward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetChapterReward, new { index }, cb);

    /// <summary>Buys stamina.</summary>
    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest PowerExchange(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.PowerExchange, new { type }, cb);

    public WebRequest RedPointCheck(Component host, Action<Json>? cb, List<int> modeList) =>
        Send(host, ServerCommand.RedPointCheck, new { modules = modeList }, cb);

    public WebRequest RoleChapterData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.RoleChapterData, null, cb);

    /// <param name="guideInfo">The ids of all finished steps, each followed by a comma.</param>
    public WebRequest SendGuideData(Component host, Action<Json>? cb, string guideInfo) =>
        Send(host, ServerCommand.SendGuideData, new { newUserGuide = guideInfo }, cb);

    public WebRequest GetChapterChallengeAward(Component host, Action<Json>? cb, int stageId, int challenge) =>
        Send(host, ServerCommand.GetChapterChallengeAward, new { stageId, challenge }, cb);

    public WebRequest GetDailyChallengeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetDailyChallengeData, null, cb);

    public WebRequest GetDailyChallengeAward(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.GetDailyChallengeAward, new { id }, cb);

    public WebRequest SubmitStoryRecord(Component host, Action<Json>? cb, int id, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.SubmitStoryRecord, new { id }, cb, resultCb);

    public WebRequest StartBoxStageFight(
        Component host,
        Action<Json>? cb,
        int stageId,
        Action<ServerResult>? resultCb
    ) => Send(host, ServerCommand.StartBoxStageFight, new { stageId }, cb, resultCb);

    public WebRequest ResultBoxStageFight(
        Component host,
        Action<Json>? cb,
        int num,
        bool isSuccess,
        int stageId,
        Action<ServerResult>? resultCb
    ) =>
        Send(
            host,
            ServerCommand.ResultBoxStageFight,
            new
            {
                pass = isSuccess ? 1 : 0,
                cnt = num,
                stageId,
            },
            cb,
            resultCb
        );

    /// <param name="operateId">A <see cref="TimeBoxOp"/>.</param>
    public WebRequest StageBoxOperate(Component host, Action<Json>? cb, string boxInsId, int operateId) =>
        Send(host, ServerCommand.StageBoxOperate, new { boxInsId, op = operateId }, cb);

    public WebRequest GetBoxStageStarData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetBoxStageStarData, null, cb);

    public WebRequest GetBoxStageStarReaward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetBoxStageStarReaward, new { fIndex = index }, cb);

    public WebRequest GetBoxStageListData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetBoxStageListData, null, cb);

    public WebRequest BoxStageMopUp(Component host, Action<Json>? cb, int stageId, int typeId) =>
        Send(host, ServerCommand.BoxStageMopUp, new { stageId, type = typeId }, cb);

    public WebRequest GetLevelUpDoubleDiamond(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetLevelUpDoubleDiamond, null, cb);

    public WebRequest InsidePowerUp(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.InsidePowerUp, null, cb);

    public WebRequest GetRoleAvatarList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetRoleAvatarList, null, cb);

    /// <summary>Makes a <see cref="ProfileChange"/>. What stays is sent as it is.</summary>
    public WebRequest ReviseRoleData(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int avatar,
        int avatarFrame,
        string nickName,
        int type
    ) =>
        Send(
            host,
            ServerCommand.ReviseRoleData,
            new
            {
                avatar,
                avatarFrame,
                nickName,
                type,
            },
            cb,
            resultCb
        );

    public WebRequest InsideGradeUp(Component host, Action<Json>? cb, Action<ServerResult>? result, int num) =>
        Send(host, ServerCommand.InsideGradeUp, new { num }, cb, result);

    /// <summary>Has the server forget the account. Only a test server answers.</summary>
    public WebRequest GameDataReset(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GameDataReset, new { command = TestCommand.ResetAccount }, cb);

    public WebRequest GameData_Add(Component host, Action<Json>? cb, int id, int num) =>
        Send(host, ServerCommand.GameDataReset, new { command = TestCommand.GrantItem, data = new { id, num } }, cb);
}
