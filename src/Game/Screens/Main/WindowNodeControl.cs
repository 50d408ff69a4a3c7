using Engine;

namespace Game;

// The main scene's controller: fills the models at its start, keeps in touch with the server, and sends every command that
// must come to its end though the screen that asked for it closes.
public sealed partial class WindowNodeControl : SceneSingle<WindowNodeControl>
{
    const float Ping = 60;

    static readonly string[] mailLanguages = ["us", "zh-CN", "us", "zh-TW", "ko", "vi", "ja"];

    float pingTime = Ping;

    static ServerSystem Server => ServerSystem.Instance;
    static TAStatisticsControl Analytics => TAStatisticsControl.Instance;

    protected override void FirstFrame()
    {
        isFirstLockFirstGift = false;
        RefreshMailInfo();
        LoadData();
        RefreshState(1, 2, 3, 4, 5, 6, 7);
        RepairOrder();
        pingTime = Ping;
        SocketClientControl.Instance.ConnectSocket();
    }

    protected override void Frame()
    {
        pingTime -= Clock.RawDelta;
        if (pingTime > 0)
            return;
        pingTime = Ping;
        Server.UpdatePing(this);
    }

    // What the sign-in did not bring. Nobody waits for the answers.
    void LoadData()
    {
        var shop = ShopDataMgr.Instance;
        var player = PlayerDataMgr.Instance;
        var tasks = TaskDataMgr.Instance;
        var raffle = RaffleDataMgr.Instance;
        Server.ChestList(this, shop.LoadingChestData);
        Server.ShopDailyInfoList(this, shop.LoadingDailyData);
        Server.MonthCardStatue(this, shop.LoadingMonthData);
        for (var page = 1; page <= 4; page++)
        {
            var round = page;
            Server.GetFoundationData_New(this, reply => shop.LoadingFoundationData(reply, round), round);
        }
        Server.AchievementData(this, tasks.LoadingAchievemtData);
        Server.DailyTaskData(this, tasks.LoadingDailyTaskData);
        Server.NormalDailyGiftData(this, shop.LoadingNormalGiftData);
        Server.ActivityGiftData(this, shop.LoadingActivityGiftData);
        Server.ActivityTaskData(this, shop.LoadingActivityData);
        Server.ActivityExchangeData(this, shop.LoadingActivitySecoreData);
        Server.GetSecrectShopData(this, shop.LoadingSecrectShopData, player.curChapterId);
        Server.GetHeroSkinData(this, player.LoadingHeroData);
        Server.GetDailyChallengeData(this, player.LoadingDailyChallengeData);
        Server.GetFreeBoxData(this, OfflineDataMgr.Instance.LoadingFreeBoxData);
        Server.GetBoxStageStarData(this, BoxStageDataMgr.Instance.LoadingStarData);
        Server.GetBoxStageListData(this, BoxStageDataMgr.Instance.LoadingStageData);
        Server.GetSurpriseBoxData(this, SurpriseBoxDataMgr.Instance.GetSurpriseBoxDataBack);
        Server.GetVipData(this, VipDataMgr.Instance.GetVipDataBack);
        Server.SevenDayData(this, SevenDayDataMgr.Instance.LoadingData_Server);
        Server.GetPetData(this, PetDataMgr.Instance.LoadingPetData);
        Server.GetPetTreeExpData(this, PetDataMgr.Instance.LoadingTreeData);
        Server.Raffle_LoadData(this, raffle.LoadingData, raffle.LoadingDataResult);
        Server.PetPrivilegeData(this, BoxStageDataMgr.Instance.LoadingPrivilegeData);
        Server.GetNewRoleDaysGiftData(this, shop.LoadingNewRoleGiftData);
        Server.GetInvestBankData(this, InvestDataMgr.Instance.LoadingData);
        Server.GetPassData(this, PassDataMgr.Instance.LoadingData);
        for (var type = 1; type <= 3; type++)
        {
            var page = type;
            Server.GetSevenDayTargetData(
                this,
                reply => SevenDayDataMgr.Instance.LoadingNewTargetData(reply, page),
                page
            );
        }
        Server.GetNewRaffleData(this, raffle.LoadingNewRaffleData);
        Server.GetNewRaffleGiftData(this, raffle.LaodingNewRaffleBuyData);
        for (var taskClass = 1; taskClass <= 2; taskClass++)
            Server.GetNewRaffleTaskData(this, raffle.LaodingNewRaffleTaskData, taskClass);
        Server.RoleChapterData(this, player.LoadingChapterData);
    }

    // Has the server look at groups of features again; the red points follow, and the stamina.
    public void RefreshState(params List<int> modules) =>
        Server.RedPointCheck(
            this,
            reply =>
            {
                ShopDataMgr.Instance.LoadingRedPoint(reply);
                if (reply.Has("strength") && reply.Has("strengthSeconds") && reply.Has("maxStrength"))
                    PowMgr.Instance.CheckServerPowerInfo(
                        reply["strength"].Int,
                        reply["strengthSeconds"].Int,
                        reply["maxStrength"].Int
                    );
            },
            modules
        );

    public void RefreshMailInfo() =>
        Server.GetRoleMailList(
            this,
            MailDataMgr.Instance.LoadingData,
            mailLanguages.ElementAtOrDefault(LanguageMgr.Instance.languageId) ?? mailLanguages[0]
        );

    // What was paid for in an earlier session and never arrived.
    public void RepairOrder() =>
        Server.RepairOrder(
            this,
            reply =>
            {
                var items = reply["result"].SelectMany(order => order["items"].Items()).ToList();
                foreach (var item in items)
                    ProbabilityDropMgr.Instance.ItemObtain(item, "RepairOrder");
                if (items.Count > 0)
                    UIMgr.Instance.ShowTip(UITipId.RepairOrder, Params.Factory.Create(items));
            }
        );

    public void EquiipmentData(Action? loaded)
    {
        var bag = EquipmentDataMgr.Instance;
        var worn = bag.GetOnWearIdList();
        Server.GetEquipmentData(
            this,
            reply =>
            {
                // The player has dressed otherwise meanwhile: this answer is older than that.
                if (!worn.SequenceEqual(bag.GetOnWearIdList()))
                {
                    EquiipmentData(loaded);
                    return;
                }
                bag.LoadingData(reply);
                loaded?.Invoke();
            }
        );
    }

    // Tells the server that a run begins: 1 a chapter, 3 the daily challenge.
    public void StartGame(int fightType) =>
        Server.Result(this, null, 0, 0, 0, 0, [], false, fightType, 0, 0, 0, 0, 0, [], null);

    // 1 for a video, 2 for diamonds.
    public void ServerType(int reviveType) => Server.Revive(this, null, null, reviveType);

    public void PowExChange(int type, Action<Json> cb) => Server.PowerExchange(this, cb, type);

    // With the tip for a new level.
    public void GetVipData() =>
        Server.GetVipData(
            this,
            reply =>
            {
                VipDataMgr.Instance.GetVipDataBack(reply);
                VipDataMgr.Instance.RefreshUpTip(this);
            }
        );
}
