global using static Game.Holdings;

namespace Game;

/// <summary>Plain words for the models of the account.</summary>
public static class Holdings
{
    /// <summary>The player's level, stages, heroes, talents and profile.</summary>
    public static PlayerDataMgr Account => PlayerDataMgr.Instance;

    /// <summary>Gold, diamonds and the other balances.</summary>
    public static CurrencyMgr Currencies => CurrencyMgr.Instance;

    /// <summary>The stamina, which a run costs to start.</summary>
    public static PowMgr Stamina => PowMgr.Instance;

    /// <summary>Grants and takes items of every kind.</summary>
    public static ProbabilityDropMgr Items => ProbabilityDropMgr.Instance;

    /// <summary>Gear, worn or not, and its blueprints.</summary>
    public static EquipmentDataMgr Bag => EquipmentDataMgr.Instance;

    /// <summary>Pets, their essence and the tree.</summary>
    public static PetDataMgr Pets => PetDataMgr.Instance;

    /// <summary>Which guides are done, and what they have unlocked.</summary>
    public static NoviceGuideDataMgr Guides => NoviceGuideDataMgr.Instance;

    /// <summary>The box stages, timed boxes, golden egg and pet licence.</summary>
    public static BoxStageDataMgr Boxes => BoxStageDataMgr.Instance;

    /// <summary>Chests, goods, cards, funds and every kind of gift.</summary>
    public static ShopDataMgr Shop => ShopDataMgr.Instance;

    /// <summary>The daily raffle and the ticket raffle.</summary>
    public static RaffleDataMgr Raffle => RaffleDataMgr.Instance;

    /// <summary>The lucky wheel.</summary>
    public static LuckyTurntableDataMgr Wheel => LuckyTurntableDataMgr.Instance;

    /// <summary>The surprise-box event.</summary>
    public static SurpriseBoxDataMgr Surprise => SurpriseBoxDataMgr.Instance;

    /// <summary>The ranking by purchases.</summary>
    public static PaidLeaderboardMgr Ranking => PaidLeaderboardMgr.Instance;

    /// <summary>VIP points, levels and privileges.</summary>
    public static VipDataMgr Vip => VipDataMgr.Instance;

    /// <summary>The season's pass.</summary>
    public static PassDataMgr Pass => PassDataMgr.Instance;

    /// <summary>The bank's investments.</summary>
    public static InvestDataMgr Invest => InvestDataMgr.Instance;

    /// <summary>Daily tasks, goals and the daily sign-in.</summary>
    public static TaskDataMgr Tasks => TaskDataMgr.Instance;

    /// <summary>The event of the first seven days.</summary>
    public static SevenDayDataMgr Week => SevenDayDataMgr.Instance;

    /// <summary>Idle loot and the free box.</summary>
    public static OfflineDataMgr Idle => OfflineDataMgr.Instance;

    /// <summary>The one gift for a video that some features have.</summary>
    public static ModuleDataMgr Modules => ModuleDataMgr.Instance;

    /// <summary>The player's mail.</summary>
    public static MailDataMgr Mailbox => MailDataMgr.Instance;

    /// <summary>Reports what the player does.</summary>
    public static TAStatisticsControl Analytics => TAStatisticsControl.Instance;
}
