/*
 * Turns the sign-in reply into one typed SignInReply and deals its fields out to the models, the
 * connection classes and the bundle manager. LoadingPanel calls LogIn when the sign-in is
 * answered, and opens the main scene after it has returned without a FormatException. The calls
 * run in sequence on one converted object, with the raw reply handed on as well for the day data.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>Hands the sign-in reply, which holds the whole account, to all who keep a part of it.</summary>
public sealed class LoadingDataMgr : Single<LoadingDataMgr>
{
    /// <summary>Fills the models from the sign-in reply.</summary>
    /// <exception cref="FormatException">The reply is not whole. Nothing was changed.</exception>
    public void LogIn(Json reply)
    {
        // The conversion comes before the first model is touched, so a reply that fails here
        // leaves the models as they were. Keep it first.
        var account = reply.As<SignInReply>();
        Currencies.LoadingData(
            account.diamonds,
            account.gold,
            account.silverKeyCnt,
            account.goldKeyCnt,
            account.skillCnt,
            account.xBoxKeyCnt,
            account.petBoxKey
        );
        Account.LoadingData(account.lv, account.expr, account.stage, account.talent, account.id);
        Account.LoadingRoleInfoData(
            account.avatar,
            account.avatarFrame,
            account.nickName,
            PlayerDataMgr.DateTimeChange(account.nickNameUpdateTime),
            account.nickNameUpdateTimes,
            PlayerDataMgr.DateTimeChange(account.registerTime)
        );
        Stamina.LoadingData(
            account.strength,
            account.strengthSeconds,
            account.maxStrength,
            account.buyStrengthAdCnt,
            account.buyDiamondCnt
        );
        // The six counts are handed over by their place in the list, not by name, so their order
        // is part of this call.
        Bag.LoadingData(
            account.equipment,
            [
                account.cntWuQiQuan,
                account.cntXiangLianQuan,
                account.cntShouTaoQuan,
                account.cntYiFuQuan,
                account.cntYaoDaiQuan,
                account.cntXieZiQuan,
            ]
        );
        Week.LoadingTaskRemainTime(account.day7TaskRemainTime);
        Guides.LoadingServerData(account.newUserGuide);
        Shop.LoadingSBoxTime(account.sBoxContinueSeconds);

        Send.SetServerUrl(account.session, account.httpServer, account.socketServer);
        SocketClient.Instance.SetServerUrl(account.session, account.socketServer);
        // Upper case brings the group into the form of the default "A": a reply with "b" is kept
        // as "B".
        Config.SetAssetsGroupVersion(account.serverGroup.ToUpperInvariant());

        Account.LoadingStoryData(account.storyId);
        Account.LoadingSkillRecordData(account.tujian);
        DayReply.Load(reply, account.boxActivityStart.DateText(), account.boxActivityEnd.DateText());
        Shop.LoadingFirstRechargeData(account.firstRechargeState);
        Modules.LoadingData(account.moduleIdList);
    }
}
