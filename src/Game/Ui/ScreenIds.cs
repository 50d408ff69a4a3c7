namespace Game;

// Every screen has an id here, a class, and a layout of the class's name. Nothing else needs to be told of it.
// The class is named after the id: RougeOptions has RougeOptionsDlg, Award has AwardTip.
// A screen of a higher layer covers one of a lower layer. Within a layer the higher id lies on top.
/// <summary>Stands on a screen's id when its class has another name, or when it lies in a higher layer.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ScreenAttribute(string? name = null, int layer = 0) : Attribute
{
    /// <summary>The name of the class and layout; null when it follows from the id.</summary>
    public string? Name => name;

    /// <summary>The layer, from 0. A higher one covers a lower one.</summary>
    public int Layer => layer;
}

/// <summary>The windows. One of them is shown at a time, under all dialogs and tips.</summary>
public enum UIWindowID
{
    None = 0,

    [Screen("MainWindow")]
    Main = 1,

    [Screen("PlayWindow")]
    Playing = 2,

    // No screen has this id, so changing to it hides all windows.
    Explore = 3,
}

/// <summary>
/// The dialogs. Offers that open by themselves lie in higher layers, over those that the player opens.
/// </summary>
public enum UIDlgId
{
    None = 0,
    RougeOptions = 1,
    Result = 2,
    RunHorseLamp = 3,
    ChangeSkinTest = 4,
    Pause = 5,
    Compose = 6,
    Equipment = 7,
    Chest = 8,
    Offline = 9,
    StageAward = 10,
    SevenDay = 11,
    Mail = 12,

    [Screen(layer: 5)]
    FirstGift = 13,
    Revive = 14,

    [Screen(layer: 4)]
    SignIn = 15,
    Task = 16,
    ChallengeResult = 17,

    [Screen(layer: 3)]
    PiggBank = 18,

    [Screen(layer: 6)]
    ChapterGift = 19,

    [Screen(layer: 1)]
    ActivityGift = 20,
    SecretShop = 21,

    [Screen(layer: 2)]
    TimeGift = 22,
    BoxStageAward = 23,
    TimeBoxShow = 24,

    [Screen(layer: 9)]
    OpenTimeBox = 25,
    PetLevelUp = 26,
    PetDecompose = 27,
    SurpriseBoxDlg = 28,
    LuckyTurntableDlg = 29,
    PaidLeaderboardDlg = 30,
    VipDlg = 31,
    Tree = 32,
    BoxStageStart = 33,
    PetPrivilege = 34,
    GoldEgg = 35,
    Raffle = 36,
    Refining = 37,

    [Screen("UIPetComposeNode")]
    PetCompose = 38,

    [Screen(layer: 7)]
    NewDaysGift = 39,

    [Screen(layer: 8)]
    InvestBank = 40,
    LoopPass = 41,
    NewRaffle = 42,
    HeroLevelUp = 43,
}

/// <summary>
/// The tips, which lie over the dialogs. From bottom to top their layers hold plain tips, guides, awards, bubbles,
/// offers of diamonds and stamina, masks, the waiting tip and the lost session.
/// </summary>
public enum UITipId
{
    None = 0,

    [Screen(layer: 3)]
    LevelUp = 1,

    [Screen(layer: 3)]
    Award = 2,
    QuickEarning = 3,
    Setting = 4,
    Mail = 5,
    ComposeOver = 6,

    [Screen(layer: 5)]
    Pow = 7,
    NormalCompose = 8,

    [Screen(layer: 1)]
    NoviceGuide = 9,
    UnlockedChapter = 10,
    ChestDetails = 11,

    [Screen(layer: 2)]
    ForceGuide = 12,
    Popup = 13,

    [Screen(layer: 4)]
    ShowAward = 14,

    [Screen(layer: 4)]
    ShowEquipment = 15,
    ChallengeDebuff = 16,

    [Screen(layer: 5)]
    DiamondBuy = 17,
    GameContiue = 18,

    [Screen("FiveStarTip")]
    FiveStarScore = 19,
    DamageStatistics = 20,

    [Screen(layer: 7)]
    Waiting = 21,
    FirstPlay = 22,

    [Screen(layer: 4)]
    ShowDescribe = 23,
    DailyBuffShow = 24,
    Story = 25,
    NewSkillCollect = 26,

    [Screen(layer: 8)]
    ReLogIn = 27,

    [Screen(layer: 6)]
    Mask = 28,
    RedeemCode = 29,
    TimeBoxDropPro = 30,
    TimeBoxDetails = 31,
    PetPackage = 32,
    PetRule = 33,
    SurpriseBoxTip = 34,
    UnlockedPetCell = 35,
    VipUpTip = 36,
    PetComposeSuccess = 37,
    PetDecomposeCheck = 38,
    PetCellResidue = 39,
    AddSpeed = 40,

    [Screen("HightMonthCardTip")]
    HighMonthCard = 41,
    RougeGradeUp = 42,
    BoxStageContinue = 43,
    ShowStageHintEffect = 44,
    TryEquipment = 45,
    PowerUpTemp = 46,

    [Screen(layer: 3)]
    GoldEquipmentShow = 47,
    TryEquipmentBuy = 48,
    RoleInfo = 49,

    // Shows the goods of a purchase that was paid in an earlier session and never arrived.
    [Screen("AwardTip", layer: 3)]
    RepairOrder = 100,

    [Screen(layer: 6)]
    AwaitHero = 101,
}
