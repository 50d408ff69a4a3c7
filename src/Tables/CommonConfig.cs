namespace Tables;

/// <summary>Settings of the whole game that belong to no row of any other table.</summary>
public sealed class CommonInfo
{
    public string clientVer = "";

    /// <summary>The stamina up to which it comes back by itself.</summary>
    public int maxStrength;

    /// <summary>The seconds in which one point of stamina comes back.</summary>
    public int strengthRecoverTime;

    /// <summary>How many quick collections of idle earnings a day can be bought with stamina.</summary>
    public int fastOfflineNum;

    /// <summary>How many quick collections of idle earnings a day can be had for a video.</summary>
    public int adFastOfflineNum;
    public int drawingValue;

    /// <summary>How many times a day the daily shop gives diamonds for a video.</summary>
    public int adDiamondsNum;

    /// <summary>The seconds between two videos for diamonds in the daily shop.</summary>
    public int adDiamondsCd;

    /// <summary>How many times a day the shop gives gold for a video.</summary>
    public int adGoldNum;

    /// <summary>The seconds between two videos for gold in the shop.</summary>
    public int adGoldCd;

    /// <summary>For how many days a mail is kept.</summary>
    public int mailSaveDay;
    public int sevenTaskOpen;
    public int firstGiftOpen;
    public int monthGiftOpen;

    /// <summary>The stamina that a quick collection of idle earnings costs.</summary>
    public int fastOfflinePowPay;

    /// <summary>The stamina that a run costs.</summary>
    public int playGamePowPay;

    /// <summary>The stamina that a video gives.</summary>
    public int strengthAdBuyValue;

    /// <summary>How many times a day stamina can be had for a video.</summary>
    public int strengthAdBuyNum;

    /// <summary>The stamina that one purchase gives.</summary>
    public int strengthBuyValue;

    /// <summary>How many times a day stamina can be bought.</summary>
    public int strengthBuyNum;

    /// <summary>The diamonds that one purchase of stamina costs.</summary>
    public int strengthBuyPay;

    /// <summary>The diamonds that a revive costs.</summary>
    public int resurrectionPay;

    /// <summary>What a new account holds.</summary>
    public List<AwardClassInfo> initialResources = [];

    /// <summary>The rewards of the pay gift, one for each day.</summary>
    public List<AwardClassInfo> giftReward = [];

    /// <summary>
    /// The chance in percent that a card is a weapon: at the first level-up, at the least, and its fall with each
    /// level.
    /// </summary>
    public List<int> rougeWeaponParamList = [];

    /// <summary>The hero's base values. Only the third is read: his speed in units a second.</summary>
    public List<int> playerBaseData = [];

    /// <summary>How many daily challenges can be played in a day.</summary>
    public int dailyFireTimes;

    /// <summary>The stamina that a daily challenge costs.</summary>
    public int dailyFirePowNum;

    /// <summary>The factor on the rewards of a daily challenge.</summary>
    public int dailyFireRewardMul;

    /// <summary>How many timed boxes can be raised a level in a day.</summary>
    public int boxUpgradeTime;

    /// <summary>How many times a day the wait of a timed box can be cut.</summary>
    public int boxAccelerateTime;

    /// <summary>The seconds that one cut of a timed box's wait takes off.</summary>
    public int boxAccelerateValue;
    public AwardClassInfo otherSpecialAttKeep = null!;
    public AwardClassInfo mainSpecialAttKeep = null!;

    /// <summary>The price of a place for a special attribute of a pet.</summary>
    public AwardClassInfo openSAttPosition = null!;

    /// <summary>How many cells the pet bag of a new account has.</summary>
    public int startPackageCellNum;

    /// <summary>How many cells the pet bag can have at most.</summary>
    public int limitPackageCellNum;

    /// <summary>The price of one more cell of the pet bag.</summary>
    public AwardClassInfo lockCellPrice = null!;

    /// <summary>When the surprise box's event starts, as "yyyy-MM-dd HH:mm:ss" in local time.</summary>
    public string boxActivityStart = "";

    /// <summary>When the surprise box's event ends.</summary>
    public string boxActivityEnd = "";

    /// <summary>When the lucky wheel's event starts, as "yyyy-MM-dd HH:mm:ss" in local time.</summary>
    public string turntableActivityStart = "";

    /// <summary>When the lucky wheel's event ends.</summary>
    public string turntableActivityEnd = "";

    /// <summary>How many runs can be sped up after one video.</summary>
    public int accelerateAdTime;

    /// <summary>The factor on the pace of a run that is sped up.</summary>
    public float accelerateTimes;

    /// <summary>The VIP experience that a video gives.</summary>
    public int vipAdValue;

    /// <summary>How many videos a day give VIP experience.</summary>
    public int vipAdTime;

    /// <summary>The minutes between two videos for VIP experience.</summary>
    public int vipAdCd;

    /// <summary>How many times a day a box stage can be swept for diamonds.</summary>
    public int mopUpTime;

    /// <summary>The diamonds that the day's first sweep costs.</summary>
    public int mopUpCost;

    /// <summary>The diamonds that each further sweep costs more.</summary>
    public int mopUpCostUp;

    /// <summary>The diamonds that a sweep costs after so many others for diamonds on the same day.</summary>
    public int SweepPrice(int before) => mopUpCost + before * mopUpCostUp;

    /// <summary>The score at which the golden egg opens.</summary>
    public int PetEggMax;
    public int MoreSkill;

    /// <summary>The attack bonus of a run's start, in percent: its first value, its step and its highest.</summary>
    public List<int> AtkUp = [];

    /// <summary>The chest score that one exchange takes.</summary>
    public int EqptExchangeValue;
    public int EqptExchange;

    /// <summary>The diamonds that a watering of the tree costs.</summary>
    public int TreeCost;

    /// <summary>When the daily raffle starts, as "yyyy-MM-dd HH:mm:ss" in local time.</summary>
    public string RaffleStartTime = "";

    /// <summary>When the daily raffle ends.</summary>
    public string RaffleEndTime = "";

    /// <summary>The diamonds that each paid draw of a day costs, in their order.</summary>
    public List<int> RaffleCost = [];

    /// <summary>How many waterings a day are free, for a video, and for diamonds.</summary>
    public List<int> waterTime = [];

    /// <summary>The diamonds that a refining costs, by the number of locked skills.</summary>
    public List<int> rafiningDiamondList = [];

    /// <summary>The diamonds that a refining costs with so many skills locked.</summary>
    public int RefiningPrice(int locked) =>
        locked == 0 ? 0 : rafiningDiamondList[Math.Min(locked, rafiningDiamondList.Count) - 1];

    /// <summary>The gold that a refining costs.</summary>
    public AwardClassInfo rafiningGoldPay = null!;

    /// <summary>The rewards of the first purchase.</summary>
    public List<AwardClassInfo> FristGift = [];

    /// <summary>For how many hours after registration the new player's packs are sold.</summary>
    public int DaysGiftDuration;

    /// <summary>The diamonds that a change of name costs.</summary>
    public int NameChangeCost;

    /// <summary>For each login day of an investment, the hours in which its payout can be claimed.</summary>
    public List<int> InvestTime = [];

    /// <summary>When the season pass starts, as "yyyy-MM-dd HH:mm:ss" in local time.</summary>
    public string PassStartTime = "";

    /// <summary>When the season pass ends.</summary>
    public string PassEndTime = "";

    /// <summary>The experience that one level of the pass takes.</summary>
    public int PassLvExp;

    /// <summary>How many levels come at once with the premium pass.</summary>
    public int SuperPassLvUp;

    /// <summary>The diamonds that one missing point of the pass's experience costs.</summary>
    public int PassExpCost;

    /// <summary>The diamonds that complete a level of the pass, of which so much experience is there.</summary>
    public int PassLevelPrice(int experience) => (PassLvExp - experience) * PassExpCost;

    /// <summary>The diamonds that one more choice of upgrades costs.</summary>
    public int ExtraSkillCost;

    /// <summary>When the ticket raffle starts, as "yyyy-MM-dd HH:mm:ss" in local time.</summary>
    public string NewRaffleStartTime = "";

    /// <summary>When the ticket raffle ends.</summary>
    public string NewRaffleEndTime = "";

    /// <summary>How many times each pack of the ticket raffle can be bought.</summary>
    public int NewRaffleGiftNum;

    /// <summary>The diamonds that a raffle ticket costs.</summary>
    public int NewRaffleTicketCost;
    public int NewRaffleMin;

    /// <summary>How many times each pack of the seven-day event can be bought.</summary>
    public int SevenGiftNum;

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

/// <summary>CommonConfig.tsv, which holds one setting in each row.</summary>
public sealed class CommonConfig : AbstractConfig
{
    const int RowCount = 99;

    /// <summary>The settings that were read.</summary>
    public CommonInfo m_Info = new();

    /// <summary>The settings that were read.</summary>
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
