namespace Game;

/// <summary>The kinds of ads. The game only plays videos.</summary>
public enum AdType
{
    BANNER = 0,
    VIDEO = 1,
    SPLASH = 2,
    INTERSTITIAL = 3,
}

/// <summary>The place in the game that offers a rewarded ad. Analytics knows it by name.</summary>
public enum AdLocation
{
    Empty = 0,
    MailGet = 1,
    SilverChest = 2,
    GoldChest = 3,
    ShopDaily = 4,
    ShopGold = 5,
    FreePow = 6,
    OffLine = 7,
    Revive = 8,
    DailyGift = 9,
    WeekGift = 10,
    MonthGift = 11,
    RougeRefresh = 12,
    TimeBoxLevelUp = 13,
    TimeBoxCutCD = 14,
    SurpriseBox = 15,
    AddSpeed = 16,
    InsideProp_1 = 17,
    InsideProp_2 = 18,
    InsideProp_3 = 19,
    RougeGradeUp = 20,
    LevelUpDiamond = 21,
    VipSorce = 22,
    WaterTree = 23,
    MopUp = 24,
    TryEquipment = 25,
    RaffleBtn = 26,
    InsidePowerUp = 27,
    ModuleVedio_01 = 101,
    ModuleVedio_02 = 102,
    ModuleVedio_03 = 103,
    ModuleVedio_04 = 104,
    ModuleVedio_05 = 105,
    ModuleVedio_06 = 106,
    ModuleVedio_07 = 107,
}
