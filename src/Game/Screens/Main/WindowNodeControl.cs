using Engine;
using Tables;

namespace Game;

// The main scene's controller: fills the models at its start, keeps in touch with the server, and sends every command that
// must come to its end though the screen that asked for it closes.
public sealed partial class WindowNodeControl : SceneSingle<WindowNodeControl>
{
    const float Ping = 60;

    static readonly string[] mailLanguages = ["us", "zh-CN", "us", "zh-TW", "ko", "vi", "ja"];

    float pingTime = Ping;

    protected override void FirstFrame()
    {
        isFirstLockFirstGift = false;
        RefreshMailInfo();
        LoadData();
        RefreshState([.. Enum.GetValues<RedPointGroup>().Where(group => group <= RedPointGroup.IdleEarnings)]);
        RepairOrder();
        pingTime = Ping;
        HearAlways(SocketClientControl.Instance.HeldOrderReady, CreateOrder);
        SocketClientControl.Instance.ConnectSocket();
    }

    protected override void Frame()
    {
        pingTime -= Clock.RawDelta;
        if (pingTime > 0)
            return;
        pingTime = Ping;
        Send.UpdatePing(this);
    }

    // What the sign-in did not bring. Nobody waits for the answers.
    void LoadData()
    {
        var shop = Shop;
        var player = Account;
        var tasks = Tasks;
        var raffle = Raffle;
        Send.ChestList(this, shop.LoadingChestData);
        Send.ShopDailyInfoList(this, shop.LoadingDailyData);
        Send.MonthCardStatue(this, shop.LoadingMonthData);
        for (var page = 1; page <= 4; page++)
        {
            var round = page;
            Send.GetFoundationData_New(this, reply => shop.LoadingFoundationData(reply, round), round);
        }
        Send.AchievementData(this, tasks.LoadingAchievemtData);
        Send.DailyTaskData(this, tasks.LoadingDailyTaskData);
        Send.NormalDailyGiftData(this, shop.LoadingNormalGiftData);
        Send.ActivityGiftData(this, shop.LoadingActivityGiftData);
        Send.ActivityTaskData(this, shop.LoadingActivityData);
        Send.ActivityExchangeData(this, shop.LoadingActivitySecoreData);
        Send.GetSecrectShopData(this, shop.LoadingSecrectShopData, player.CurChapterId);
        Send.GetHeroSkinData(this, player.LoadingHeroData);
        Send.GetDailyChallengeData(this, player.LoadingDailyChallengeData);
        Send.GetFreeBoxData(this, Idle.LoadingFreeBoxData);
        Send.GetBoxStageStarData(this, Boxes.LoadingStarData);
        Send.GetBoxStageListData(this, Boxes.LoadingStageData);
        Send.GetSurpriseBoxData(this, Surprise.GetSurpriseBoxDataBack);
        Send.GetVipData(this, Vip.GetVipDataBack);
        Send.SevenDayData(this, Week.LoadingData_Server);
        Send.GetPetData(this, Pets.LoadingPetData);
        Send.GetPetTreeExpData(this, Pets.LoadingTreeData);
        Send.Raffle_LoadData(this, raffle.LoadingData, raffle.LoadingDataResult);
        Send.PetPrivilegeData(this, Boxes.LoadingPrivilegeData);
        Send.GetNewRoleDaysGiftData(this, shop.LoadingNewRoleGiftData);
        Send.GetInvestBankData(this, Invest.LoadingData);
        Send.GetPassData(this, Pass.LoadingData);
        for (var type = 1; type <= 3; type++)
        {
            var page = type;
            Send.GetSevenDayTargetData(this, reply => Week.LoadingNewTargetData(reply, page), page);
        }
        Send.GetNewRaffleData(this, raffle.LoadingNewRaffleData);
        Send.GetNewRaffleGiftData(this, raffle.LaodingNewRaffleBuyData);
        for (var taskClass = 1; taskClass <= 2; taskClass++)
            Send.GetNewRaffleTaskData(this, raffle.LaodingNewRaffleTaskData, taskClass);
        Send.RoleChapterData(this, player.LoadingChapterData);
    }

    // Has the server look at groups of features again; the red points follow, and the stamina.
    public void RefreshState(params List<RedPointGroup> modules) =>
        Send.RedPointCheck(
            this,
            reply =>
            {
                Shop.LoadingRedPoint(reply);
                if (reply.Has("strength") && reply.Has("strengthSeconds") && reply.Has("maxStrength"))
                    Stamina.CheckServerPowerInfo(
                        reply["strength"].Int,
                        reply["strengthSeconds"].Int,
                        reply["maxStrength"].Int
                    );
            },
            modules.ConvertAll(group => (int)group)
        );

    public void RefreshMailInfo() =>
        Send.GetRoleMailList(
            this,
            Mailbox.LoadingData,
            mailLanguages.ElementAtOrDefault(Language.languageId) ?? mailLanguages[0]
        );

    // What was paid for in an earlier session and never arrived.
    public void RepairOrder() =>
        Send.RepairOrder(
            this,
            reply =>
            {
                var items = reply["result"].SelectMany(order => order["items"].Items()).ToList();
                foreach (var item in items)
                    Items.ItemObtain(item, "RepairOrder");
                if (items.Count > 0)
                    Screens.ShowTip(UITipId.RepairOrder, Params.Factory.Create(items));
            }
        );

    public void EquiipmentData(Action? loaded)
    {
        var bag = Bag;
        var worn = bag.GetOnWearIdList();
        Send.GetEquipmentData(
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
        Send.Result(this, null, 0, 0, 0, 0, [], false, fightType, 0, 0, 0, 0, 0, [], null);

    // 1 for a video, 2 for diamonds.
    public void ServerType(int reviveType) => Send.Revive(this, null, null, reviveType);

    public void PowExChange(int type, Action<Json> cb) => Send.PowerExchange(this, cb, type);

    // With the tip for a new level.
    public void GetVipData() =>
        Send.GetVipData(
            this,
            reply =>
            {
                Vip.GetVipDataBack(reply);
                Vip.RefreshUpTip(this);
            }
        );
}
