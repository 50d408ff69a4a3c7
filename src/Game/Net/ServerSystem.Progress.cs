using Engine;
using Protocol;
using Tables;

namespace Game;

// Account, progress and battles.
public partial class ServerSystem
{
    /// <summary>Raises the account by one level, if its experience is enough.</summary>
    public WebRequest RoleLevelUp(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.RoleLevelUp, parameters: null, cb, resultCb);

    /// <summary>Asks what idle loot has gathered, without claiming it.</summary>
    public WebRequest OffLineShow(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.OffLineShow, parameters: null, cb, resultCb);

    /// <summary>Claims the idle loot.</summary>
    public WebRequest OffLineGet(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.OffLineGet, parameters: null, cb);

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
    )
    {
        var run = new RunInfo(
            fightType,
            time,
            killCount,
            maxWave,
            stageId,
            itemList.ConvertAll(item => new IdNum(item.itemId, item.number)),
            skillDic,
            isPass: isSuccess ? 1 : 0,
            maxChallenge,
            killBossCount,
            qiDaoCnt: rNum,
            fuShiCnt: sgNum,
            yinBiShouCnt: bcNum
        );
        return Report(
            host,
            RunEvent.Result,
            new
            {
                run.fightType,
                run.fightSecond,
                run.killCount,
                run.maxWave,
                run.stageId,
                run.items,
                run.useSkill,
                run.isPass,
                run.maxChallenge,
                run.killBossCount,
                run.qiDaoCnt,
                run.fuShiCnt,
                run.yinBiShouCnt,
            },
            cb,
            resultCb
        );
    }

    /// <summary>Reports that the hero has stood up again.</summary>
    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest Revive(Component host, Action<Json>? cb, Action<ServerResult>? resultCb, int type) =>
        Report(host, RunEvent.Revive, new { type }, cb, resultCb);

    /// <summary>Reports the end of a run of a box stage. The time is in seconds.</summary>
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
    )
    {
        var run = new RunInfo(
            fightSecond: time,
            killCount: killCount,
            maxWave: maxWave,
            stageId: stageId,
            useSkill: skillDic,
            isPass: isSuccess ? 1 : 0,
            killBossCount: killBossCount,
            qiDaoCnt: rNum,
            fuShiCnt: sgNum,
            yinBiShouCnt: bcNum,
            goldNum: goldNum
        );
        return Report(
            host,
            RunEvent.BoxStageResult,
            new
            {
                run.fightSecond,
                run.killCount,
                run.maxWave,
                run.stageId,
                run.isPass,
                run.goldNum,
                run.useSkill,
                run.killBossCount,
                run.qiDaoCnt,
                run.fuShiCnt,
                run.yinBiShouCnt,
            },
            cb,
            resultCb
        );
    }

    // The three reports of a run share one command, which takes a list of events. Each sends its own members of a
    // RunInfo, in its own order.
    WebRequest Report(Component host, int @event, object info, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.Result, new[] { new { @event, info } }, cb, resultCb);

    /// <summary>Claims a stage box, by its row.</summary>
    public WebRequest GetChapterReward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetChapterReward, new { index }, cb);

    /// <summary>Buys stamina.</summary>
    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest PowerExchange(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.PowerExchange, new { type }, cb);

    /// <summary>Has the server look at these <see cref="RedPointGroup"/>s again. The reply holds the stamina.</summary>
    public WebRequest RedPointCheck(Component host, Action<Json>? cb, List<int> modeList) =>
        Send(host, ServerCommand.RedPointCheck, new { modules = modeList }, cb);

    /// <summary>Asks for the records of the stages.</summary>
    public WebRequest RoleChapterData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.RoleChapterData, parameters: null, cb);

    /// <summary>Tells the server which guides are done.</summary>
    /// <param name="guideInfo">The ids of all finished steps, each followed by a comma.</param>
    /// <param name="isRepeat">The player has been told already that the server does not answer.</param>
    public WebRequest SendGuideData(
        Component host,
        Action<Json>? cb,
        string guideInfo,
        Action<ServerResult>? resultCb = null,
        bool isRepeat = false
    ) => Send(host, ServerCommand.SendGuideData, new { newUserGuide = guideInfo }, cb, resultCb, isRepeat);

    /// <summary>Claims the reward for a difficulty of a stage's challenge.</summary>
    public WebRequest GetChapterChallengeAward(Component host, Action<Json>? cb, int stageId, int challenge) =>
        Send(host, ServerCommand.GetChapterChallengeAward, new { stageId, challenge }, cb);

    /// <summary>Asks for today's challenge.</summary>
    public WebRequest GetDailyChallengeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetDailyChallengeData, parameters: null, cb);

    /// <summary>Claims a reward of today's challenge, by its row.</summary>
    public WebRequest GetDailyChallengeAward(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.GetDailyChallengeAward, new { id }, cb);

    /// <summary>Tells the server that a story has been told.</summary>
    public WebRequest SubmitStoryRecord(Component host, Action<Json>? cb, int id, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.SubmitStoryRecord, new { id }, cb, resultCb);

    /// <summary>Begins a run of a box stage. The reply lists the boxes that it can win.</summary>
    public WebRequest StartBoxStageFight(
        Component host,
        Action<Json>? cb,
        int stageId,
        Action<ServerResult>? resultCb
    ) => Send(host, ServerCommand.StartBoxStageFight, new { stageId }, cb, resultCb);

    /// <summary>Claims so many of a box stage's boxes at its end.</summary>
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

    /// <summary>Starts, opens, improves or hurries a timed box.</summary>
    /// <param name="operateId">A <see cref="TimeBoxOp"/>.</param>
    public WebRequest StageBoxOperate(Component host, Action<Json>? cb, string boxInsId, int operateId) =>
        Send(host, ServerCommand.StageBoxOperate, new { boxInsId, op = operateId }, cb);

    /// <summary>Asks for the stars of the box stages.</summary>
    public WebRequest GetBoxStageStarData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetBoxStageStarData, parameters: null, cb);

    /// <summary>Claims a star's reward, by its row.</summary>
    public WebRequest GetBoxStageStarReaward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetBoxStageStarReaward, new { fIndex = index }, cb);

    /// <summary>Asks for the records of the box stages and today's sweeps.</summary>
    public WebRequest GetBoxStageListData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetBoxStageListData, parameters: null, cb);

    /// <summary>Sweeps a cleared box stage. The type is a <see cref="PaidBy"/>.</summary>
    public WebRequest BoxStageMopUp(Component host, Action<Json>? cb, int stageId, int typeId) =>
        Send(host, ServerCommand.BoxStageMopUp, new { stageId, type = typeId }, cb);

    /// <summary>Claims the diamonds of the last level-up once more, after a video.</summary>
    public WebRequest GetLevelUpDoubleDiamond(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetLevelUpDoubleDiamond, parameters: null, cb);

    /// <summary>Counts a video for more attack in a run.</summary>
    public WebRequest InsidePowerUp(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.InsidePowerUp, parameters: null, cb);

    /// <summary>Asks which avatars and frames are owned.</summary>
    public WebRequest GetRoleAvatarList(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetRoleAvatarList, parameters: null, cb);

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

    /// <summary>Pays the diamonds for one more level of a card. The server decides the amount.</summary>
    public WebRequest InsideGradeUp(Component host, Action<Json>? cb, Action<ServerResult>? result, int num) =>
        Send(host, ServerCommand.InsideGradeUp, new { num }, cb, result);

    /// <summary>Has the server forget the account. Only a test server answers.</summary>
    public WebRequest GameDataReset(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GameDataReset, new { command = TestCommand.ResetAccount }, cb);

    public WebRequest GameData_Add(Component host, Action<Json>? cb, int id, int num) =>
        Send(host, ServerCommand.GameDataReset, new { command = TestCommand.GrantItem, data = new { id, num } }, cb);
}
