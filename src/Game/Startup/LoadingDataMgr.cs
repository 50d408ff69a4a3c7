using Engine;

namespace Game;

/// <summary>Hands the sign-in reply, which holds the whole account, to all who keep a part of it.</summary>
public sealed class LoadingDataMgr : Single<LoadingDataMgr>
{
    // Every key that must be there, with a value of its kind. A list shows one entry.
    static readonly Json shape = Json.Parse(
        """
        {"gold":0,"diamonds":0,"silverKeyCnt":0,"goldKeyCnt":0,"skillCnt":0,
        "xBoxKeyCnt":0,"petBoxKey":0,"expr":0,"lv":0,
        "stage":{"maxStage":0,"stageId":0,"stageList":[{"stageId":0,"maxWave":0,"maxFightSecond":0,"killCount":0,
            "pickWaveRewardList":[0],"maxChallenge":0,"challengeReward":[0],"isBuyStageGift":""}]},
        "talent":[0],"id":"","avatar":0,"avatarFrame":0,"nickName":"",
        "nickNameUpdateTime":"0","nickNameUpdateTimes":0,"registerTime":"0",
        "maxStrength":0,"strength":0,"strengthSeconds":0,"buyStrengthAdCnt":0,"buyDiamondCnt":0,
        "equipment":[{"equipmentId":0,"lv":0,"isWear":"","id":0}],
        "cntWuQiQuan":0,"cntXiangLianQuan":0,"cntShouTaoQuan":0,"cntYiFuQuan":0,"cntYaoDaiQuan":0,"cntXieZiQuan":0,
        "day7TaskRemainTime":0,"newUserGuide":"","sBoxContinueSeconds":0,"dayNum":0,"state":0,
        "socketServer":"","httpServer":"","session":"","serverGroup":"","storyId":0,
        "tujian":[{"skillId":0,"skillState":0,"buffState":0,"redSkillState":0,"state":0}],
        "boxStage":{"lvUpCnt":0,"adsFastCnt":0,"baodiBoxId":0,"baodiCnt":0,
            "boxList":[{"boxId":0,"boxInsId":"","state":0,"completeSeconds":0,"lvUp":0}],
            "eggCnt":0,"eggRefreshSeconds":0,"openEggCnt":0},
        "tryEqt":{"eqtId":0,"isUse":0,"eqtList":[0]},"boxActivityStart":"","boxActivityEnd":"",
        "openReward":{"chances":0,"collectionDays":0,"pickupStatus":0,
            "pickupValues":[{"id":0,"num":0,"state":0,"value":0}]},
        "temporaryEnhance":{"times":0},"firstRechargeState":0,"moduleIdList":[0]}
        """
    );

    // The keys of the blueprint counts, in the order of the gear's slots.
    static readonly string[] blueprints =
    [
        "cntWuQiQuan",
        "cntXiangLianQuan",
        "cntShouTaoQuan",
        "cntYiFuQuan",
        "cntYaoDaiQuan",
        "cntXieZiQuan",
    ];

    /// <summary>Checks the sign-in reply and fills the models from it.</summary>
    /// <exception cref="FormatException">The reply is not whole. Nothing was changed.</exception>
    public void LogIn(Json reply)
    {
        reply.MustFit(shape);

        // A number may be whole and yet no date, so these are read before the first model is touched.
        var boxStart = reply["boxActivityStart"].DateString();
        var boxEnd = reply["boxActivityEnd"].DateString();
        var renamed = PlayerDataMgr.DateTimeChange(reply["nickNameUpdateTime"]);
        var registered = PlayerDataMgr.DateTimeChange(reply["registerTime"]);

        Currencies.LoadingData(
            Int("diamonds"),
            Int("gold"),
            Int("silverKeyCnt"),
            Int("goldKeyCnt"),
            Int("skillCnt"),
            Int("xBoxKeyCnt"),
            Int("petBoxKey")
        );
        Account.LoadingData(Int("lv"), Int("expr"), reply["stage"], reply["talent"].Ints, reply["id"].Text);
        Account.LoadingRoleInfoData(
            Int("avatar"),
            Int("avatarFrame"),
            reply["nickName"].Text,
            renamed,
            Int("nickNameUpdateTimes"),
            registered
        );
        Stamina.LoadingData(reply);
        Bag.LoadingData(reply["equipment"], blueprints.Select(Int));
        Week.LoadingTaskRemainTime(Int("day7TaskRemainTime"));
        Guides.LoadingServerData(reply["newUserGuide"].Text);
        Shop.LoadingSBoxTime(Int("sBoxContinueSeconds"));

        var session = reply["session"].Text;
        var socketServer = reply["socketServer"].Text;
        Send.SetServerUrl(session, reply["httpServer"].Text, socketServer);
        SocketClient.Instance.SetServerUrl(session, socketServer);
        Config.SetAssetsGroupVersion(reply["serverGroup"].Text.ToUpperInvariant());

        Account.LoadingStoryData(Int("storyId"));
        Account.LoadingSkillRecordData(reply["tujian"]);
        DayReply.Load(reply, boxStart, boxEnd);
        Shop.LoadingFirstRechargeData(Int("firstRechargeState"));
        Modules.LoadingData(reply["moduleIdList"].Ints);

        int Int(string key) => reply[key].Int;
    }
}
