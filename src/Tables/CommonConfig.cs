namespace Tables;

/// <summary>Settings of the whole game that belong to no row of any other table.</summary>
public sealed class CommonInfo
{
    public string clientVer = "";
    public int maxStrength;
    public int strengthRecoverTime; // seconds a point
    public int fastOfflineNum;
    public int adFastOfflineNum;
    public int drawingValue;
    public int adDiamondsNum; // free diamonds of the daily shop for a video, times a day
    public int adDiamondsCd;
    public int adGoldNum;
    public int adGoldCd;
    public int mailSaveDay;
    public int sevenTaskOpen;
    public int firstGiftOpen;
    public int monthGiftOpen;
    public int fastOfflinePowPay; // stamina for a quick collection of idle earnings
    public int playGamePowPay; // stamina for a run
    public int strengthAdBuyValue;
    public int strengthAdBuyNum;
    public int strengthBuyValue;
    public int strengthBuyNum;
    public int strengthBuyPay;
    public int resurrectionPay; // diamonds
    public List<AwardClassInfo> initialResources = []; // what a new account holds
    public List<AwardClassInfo> giftReward = []; // rewards of the pay-gift days
    public List<int> rougeWeaponParamList = []; // chance of a weapon among the upgrade options
    public List<int> playerBaseData = []; // the third is the walking speed
    public int dailyFireTimes; // daily challenges a day
    public int dailyFirePowNum; // stamina for one
    public int dailyFireRewardMul;
    public int boxUpgradeTime; // level-ups of timed boxes a day
    public int boxAccelerateTime; // speed-ups of timed boxes a day
    public int boxAccelerateValue;
    public AwardClassInfo otherSpecialAttKeep = null!;
    public AwardClassInfo mainSpecialAttKeep = null!;
    public AwardClassInfo openSAttPosition = null!; // price of a place for a special attribute of a pet
    public int startPackageCellNum;
    public int limitPackageCellNum; // cells of the pet bag
    public AwardClassInfo lockCellPrice = null!; // price of one of them
    public string boxActivityStart = "";
    public string boxActivityEnd = "";
    public string turntableActivityStart = "";
    public string turntableActivityEnd = "";
    public int accelerateAdTime; // speed-ups for a video
    public float accelerateTimes; // how fast a speed-up is
    public int vipAdValue; // VIP experience for a video
    public int vipAdTime; // such videos a day
    public int vipAdCd; // minutes between two
    public int mopUpTime; // sweeps of a box stage for diamonds a day
    public int mopUpCost; // price of the first
    public int mopUpCostUp; // more for each further one
    public int PetEggMax; // score that opens the golden egg
    public int MoreSkill;
    public List<int> AtkUp = []; // attack bonus in percent: start, step, most
    public int EqptExchangeValue; // chest score for one exchange
    public int EqptExchange;
    public int TreeCost; // diamonds for a watering
    public string RaffleStartTime = ""; // yyyy-MM-dd HH:mm:ss, local time
    public string RaffleEndTime = "";
    public List<int> RaffleCost = [];
    public List<int> waterTime = []; // waterings a day: free, for a video, for diamonds
    public List<int> rafiningDiamondList = []; // diamonds by the number of locked skills
    public AwardClassInfo rafiningGoldPay = null!; // gold for a refining
    public List<AwardClassInfo> FristGift = []; // rewards of the first purchase
    public int DaysGiftDuration; // hours after registration
    public int NameChangeCost; // diamonds
    public List<int> InvestTime = []; // hours of a payout window, by login day
    public string PassStartTime = "";
    public string PassEndTime = "";
    public int PassLvExp; // experience for a level of the pass
    public int SuperPassLvUp; // levels that come with the premium pass
    public int PassExpCost; // diamonds for a missing point of experience
    public int ExtraSkillCost; // diamonds for one more choice
    public string NewRaffleStartTime = "";
    public string NewRaffleEndTime = "";
    public int NewRaffleGiftNum; // purchases of an offer
    public int NewRaffleTicketCost; // diamonds
    public int NewRaffleMin;
    public int SevenGiftNum; // purchases of an offer

    /// <summary>The number of the row in the sheet says which setting it holds.</summary>
    internal void Read(int row, Cells c)
    {
        switch (row)
        {
            case 0:
                clientVer = c.Text();
                break;
            case 1:
                maxStrength = c.Int();
                break;
            case 2:
                strengthRecoverTime = c.Int();
                break;
            case 3:
                fastOfflineNum = c.Int();
                break;
            case 4:
                adFastOfflineNum = c.Int();
                break;
            case 5:
                drawingValue = c.Int();
                break;
            case 6:
                adDiamondsNum = c.Int();
                break;
            case 7:
                adDiamondsCd = c.Int();
                break;
            case 8:
                adGoldNum = c.Int();
                break;
            case 9:
                adGoldCd = c.Int();
                break;
            case 10:
                mailSaveDay = c.Int();
                break;
            case 11:
                sevenTaskOpen = c.Int();
                break;
            case 12:
                firstGiftOpen = c.Int();
                break;
            case 13:
                monthGiftOpen = c.Int();
                break;
            case 14:
                fastOfflinePowPay = c.Int();
                break;
            case 15:
                playGamePowPay = c.Int();
                break;
            case 16:
                strengthAdBuyValue = c.Int();
                break;
            case 17:
                strengthAdBuyNum = c.Int();
                break;
            case 18:
                strengthBuyValue = c.Int();
                break;
            case 19:
                strengthBuyNum = c.Int();
                break;
            case 20:
                strengthBuyPay = c.Int();
                break;
            case 21:
                resurrectionPay = c.Int();
                break;
            case 22:
                initialResources = c.AwardsOrNone();
                break;
            case 23:
                giftReward = c.AwardsOrNone();
                break;
            case 24:
                rougeWeaponParamList = c.Ints();
                break;
            case 25:
                playerBaseData = c.Ints();
                break;
            case 34:
                dailyFireTimes = c.Int();
                break;
            case 35:
                dailyFirePowNum = c.Int();
                break;
            case 36:
                dailyFireRewardMul = c.Int();
                break;
            case 37:
                boxUpgradeTime = c.Int();
                break;
            case 38:
                boxAccelerateTime = c.Int();
                break;
            case 39:
                boxAccelerateValue = c.Int();
                break;
            case 40:
                boxActivityStart = c.Text();
                break;
            case 41:
                boxActivityEnd = c.Text();
                break;
            case 42:
                turntableActivityStart = c.Text();
                break;
            case 43:
                turntableActivityEnd = c.Text();
                break;
            case 51:
                otherSpecialAttKeep = c.Award();
                break;
            case 52:
                mainSpecialAttKeep = c.Award();
                break;
            case 53:
                openSAttPosition = c.Award();
                break;
            case 54:
                startPackageCellNum = c.Int();
                break;
            case 55:
                limitPackageCellNum = c.Int();
                break;
            case 56:
                lockCellPrice = c.Award();
                break;
            case 58:
                accelerateAdTime = c.Int();
                break;
            case 59:
                accelerateTimes = c.Float();
                break;
            case 60:
                vipAdValue = c.Int();
                break;
            case 61:
                vipAdTime = c.Int();
                break;
            case 62:
                vipAdCd = c.Int();
                break;
            case 63:
                mopUpTime = c.Int();
                break;
            case 64:
                mopUpCost = c.Int();
                break;
            case 65:
                mopUpCostUp = c.Int();
                break;
            case 66:
                PetEggMax = c.Int();
                break;
            case 67:
                MoreSkill = c.Int();
                break;
            case 68:
                AtkUp = c.Ints();
                break;
            case 69:
                EqptExchangeValue = c.Int();
                break;
            case 70:
                EqptExchange = c.Int();
                break;
            case 71:
                TreeCost = c.Int();
                break;
            case 72:
                RaffleStartTime = c.Text();
                break;
            case 73:
                RaffleEndTime = c.Text();
                break;
            case 74:
                RaffleCost = c.Ints();
                break;
            case 75:
                waterTime = c.Ints();
                break;
            case 76:
                rafiningDiamondList = c.Ints();
                break;
            case 77:
                rafiningGoldPay = c.Award();
                break;
            case 81:
                FristGift = c.AwardsOrNone();
                break;
            case 82:
                DaysGiftDuration = c.Int();
                break;
            case 83:
                NameChangeCost = c.Int();
                break;
            case 84:
                InvestTime = c.Ints();
                break;
            case 85:
                ExtraSkillCost = c.Int();
                break;
            case 86:
                PassStartTime = c.Text();
                break;
            case 87:
                PassEndTime = c.Text();
                break;
            case 89:
                PassLvExp = c.Int();
                break;
            case 90:
                SuperPassLvUp = c.Int();
                break;
            case 91:
                PassExpCost = c.Int();
                break;
            case 92:
                NewRaffleStartTime = c.Text();
                break;
            case 93:
                NewRaffleEndTime = c.Text();
                break;
            case 95:
                NewRaffleGiftNum = c.Int();
                break;
            case 96:
                NewRaffleTicketCost = c.Int();
                break;
            case 97:
                NewRaffleMin = c.Int();
                break;
            case 98:
                SevenGiftNum = c.Int();
                break;
        }
    }
}

public sealed class CommonConfig : AbstractConfig
{
    const int RowCount = 99;

    public CommonInfo m_Info = new();

    public CommonInfo GetInfo() => m_Info;

    public override IEnumerable<object> AllRows => [m_Info];

    public override string PlaceOf(object row) => "CommonConfig.tsv";

    // Each row: number, field, note, value.
    public override void reset(Sheet rows)
    {
        var info = new CommonInfo();
        var row = 0;
        foreach (var cells in rows.Rows())
        {
            if (cells.Int() != row)
                throw cells.Wrong($"row {row} belongs here");
            info.Read(row++, cells.Skip(2));
        }
        if (row < RowCount)
            throw new TableException("CommonConfig", row, 0, $"{RowCount} rows are needed");
        m_Info = info;
    }
}

public partial class ConfigTables
{
    public CommonConfig _commonConfig = new();
}
