namespace Tables;

/// <summary>The kinds that tables, saves and messages share. Their numbers are stored: never renumber.</summary>
public class Enums
{
    /// <summary>What an item is.</summary>
    public enum ItemType
    {
        CommonCurrency = 1,
        OtherCurrency = 2,
        EquipmentCoupon = 3,
        GiftPack = 4,
        Equipment = 5,
        GameInsideProp = 6,
        Entry = 7,
        Pet = 8,
    }

    /// <summary>An Employ item is opened into others by the loot tables.</summary>
    public enum UseType
    {
        Normal = 0,
        Employ = 1,
    }

    /// <summary>The balances of CurrencyMgr.</summary>
    public enum CurrencyType
    {
        Gold = 0,
        Diamond = 1,
        WhiteKey = 2, // the silver key
        YellowKey = 3, // the gold key
        Talent = 4,
        SBoxKey = 5,
        PetBoxKey = 6,
    }

    /// <summary>The colour of an item's frame, from common to rarest.</summary>
    public enum PropQuality
    {
        White = 1,
        Green = 2,
        Blue = 3,
        Purple = 4,
        Orange = 5,
        Red = 6,
    }

    /// <summary>What a slot of the daily shop sells.</summary>
    public enum ShopPropType
    {
        Gold = 1,
        Diamond = 2,
        WhiteKey = 3, // the silver key
        YellowKey = 4, // the gold key
        Drawing = 5,
        Equipment = 6,
        Power = 7,
        Tanlent = 8,
    }

    /// <summary>For how long a pack is on offer.</summary>
    public enum GiftType
    {
        Permanent = 1,
        TimeLimit = 2,
        Activity = 3,
    }

    /// <summary>The two things that a profile shows: a picture and its frame.</summary>
    public enum AvatarType
    {
        Avatar = 1,
        AvatarFrame = 2,
    }

    /// <summary>The resource that the top bar shows.</summary>
    public enum TopResourcesType
    {
        Power = 0,
        PetPiece = 1,
        HighTalent = 2,
        Diamond = 3,
        Gold = 4,
    }

    /// <summary>The six slots.</summary>
    public enum EquipmentType
    {
        Weapon = 101,
        Necklace = 102,
        Glove = 103,
        Clothes = 104,
        Belt = 105,
        Shoes = 106,
    }

    /// <summary>The colour of a piece of gear, from common to rarest.</summary>
    public enum EquipmentQuality
    {
        White = 1,
        Green = 2,
        Blue = 3,
        Purple = 4,
        Orange = 5,
        Red = 6,
    }

    /// <summary>What an attribute entry does.</summary>
    public enum EntryType
    {
        AddPower = 4,
        AddHp = 5,
        Other = 6,
        HeroSkill = 7,
        LevelUp = 8,
        LevelDown = 9,
        SkinUp = 10,
    }

    /// <summary>What talents add to.</summary>
    public enum PlayerAttributeType
    {
        Power = 1,
        Hp = 2,
        Reduce = 3,
        HpRecover_Meat = 4,
    }

    /// <summary>Where on a hero a piece of dress is worn.</summary>
    public enum HeroDressType
    {
        Head = 1,
        Hand = 2,
        Back = 3,
    }

    /// <summary>The colour of a pet, from common to rarest.</summary>
    public enum PetQuality
    {
        White = 1,
        Green = 2,
        Blue = 3,
        Purple = 4,
        Orange = 5,
        Red = 6,
    }

    /// <summary>What a special attribute of a pet raises.</summary>
    public enum PetAddAttributeType
    {
        Speed = 201,
        Recovery = 202,
        Critical = 203,
        CriticalDamage = 204,
        Dodge = 205,
        Seckill = 206,
        CD = 207,
    }

    /// <summary>The five attacks of pets.</summary>
    public enum PetSkillType
    {
        ThunderFire = 301,
        WrongLocked = 302,
        Icicle = 303,
        WaveCrash = 304,
        FireColumn = 305,
    }

    /// <summary>The colour of a timed box, from common to rarest.</summary>
    public enum BoxQuality
    {
        White = 1,
        Green = 2,
        Blue = 3,
        Purple = 4,
        Orange = 5,
        Red = 6,
    }

    /// <summary>Clips of heroes and pets.</summary>
    public enum AnimationClipType
    {
        Idle = 0,
        Walk = 1,
        Attack = 2,
        Show = 3,
    }

    /// <summary>The kind of run.</summary>
    public enum StageType
    {
        Normal = 0,
        Challenge_One = 1,
        Challenge_Two = 2,
        Challenge_Three = 3,
        DailyChallenge = 101,
        BoxStage = 201,
    }

    /// <summary>The weapons of a run. Each needs the same name and number in <see cref="RougeOptionsType"/>.</summary>
    public enum WeaponType
    {
        Boomerang = 1,
        Rocket = 2,
        Thunder = 3,
        Gun = 4,
        SurroundGuard = 5,
        Region = 6,
        BurnBottle = 7,
        BoringCrown = 8,
        Bible = 9,
        BurstSeed = 10,
        BlackHole = 11,
        Cross = 12,
        Bow = 13,
        Club = 14,
        Sickle = 15,
        Tornado = 16,
        Tentacle = 17,
        GunOrigin = 18,
        MagicalSpell = 19,
    }

    /// <summary>Passive upgrades of a run.</summary>
    public enum AttributeType
    {
        AddPower = 101,
        AddDistance = 102,
        AddCd = 103,
        AddExpDistance = 104,
        AddHp = 105,
        AddResistance = 106,
        AddKeepTime = 107,
        AddBulletSpeed = 108,
        AddHpTimes = 109,
        AddSpeed = 110,
        AddCritical = 111,
    }

    /// <summary>Choices at a level-up: weapons and attributes keep their numbers.</summary>
    public enum RougeOptionsType
    {
        Boomerang = 1,
        Rocket = 2,
        Thunder = 3,
        Gun = 4,
        SurroundGuard = 5,
        Region = 6,
        BurnBottle = 7,
        BoringCrown = 8,
        Bible = 9,
        BurstSeed = 10,
        BlackHole = 11,
        Cross = 12,
        Bow = 13,
        Club = 14,
        Sickle = 15,
        Tornado = 16,
        Tentacle = 17,
        GunOrigin = 18,
        MagicalSpell = 19,
        AddPower = 101,
        AddDistance = 102,
        AddCd = 103,
        AddExpDistance = 104,
        AddHp = 105,
        AddResistance = 106,
        AddKeepTime = 107,
        AddBulletSpeed = 108,
        AddHpTimes = 109,
        AddSpeed = 110,
        AddCritical = 111,
        RecoveryHp = 1001,
    }

    /// <summary>Pick-ups in battle.</summary>
    public enum PropType
    {
        Magent = 0,
        Bomb = 1,
        TreasureBox = 2,
        Chicken = 3,
        Gold = 4,
        Sprint = 5,
        IceBlock = 6,
        Flames = 7,
        Meteorite = 8,
    }

    /// <summary>The rank of an enemy: common, charger (Punch), elite (Special) or boss.</summary>
    public enum EnemyType
    {
        Normal = 100,
        Punch = 101,
        Special = 200,
        Boss = 300,
    }

    /// <summary>What a boss is doing. Waiting is its walk between two skills, and Dizness its stun.</summary>
    public enum BossBehaviorType
    {
        Idle = 0,
        Waiting = 1,
        Skill = 2,
        Coming = 3,
        Dizness = 4,
    }

    /// <summary>The skills that a boss can have.</summary>
    public enum BossSkillType
    {
        None = 0,
        Chase = 1,
        Sprint = 2,
        Shoot_Locking = 3,
        Shoot_360 = 4,
        Shoot_Point = 5,
        Shoot_MorePoint = 6,
        ShortAttack = 7,
        LightWave = 8,
        CallEnemy = 9,
        Shoot_AllRound = 10,
        ShieldRecovery = 11,
        Vortex = 12,
    }

    /// <summary>The hero's looks in battle.</summary>
    public enum PlayerMaterialType
    {
        Normal = 0,
        Lighting = 1,
        Invincible = 2,
    }

    /// <summary>When a story event is shown.</summary>
    public enum StoryType
    {
        GameStart = 1,
        FirstSkillSelect = 2,
        LastBoss_Enter = 3,
        LastBoss_Die = 4,
    }

    /// <summary>The pages of the level panel.</summary>
    public enum LevelPanelType
    {
        Normal = 0,
        SpecialMode = 1,
        BoxStage = 2,
    }

    /// <summary>Features that offer a rewarded video.</summary>
    public enum GameModuleType
    {
        Normal = 1,
        MonthCard = 2,
        IncvestBank = 3,
    }

    /// <summary>
    /// What the button of a day's reward offers: to claim it, nothing more, or to make up for a missed day.
    /// </summary>
    public enum EveryDayBtnType
    {
        canBeClaimed = 0,
        already = 1,
        remedy = 2,
    }

    /// <summary>The languages, in the order of the columns of content/texts.</summary>
    public enum LanguageType
    {
        Chinese = 1,
        English = 2,
        TraditionalChinese = 3,
        Korean = 4,
        Vietnamese = 5,
        Japanese = 6,
    }

    /// <summary>Guides that greet a newly opened feature.</summary>
    public enum GuideStep
    {
        Empty = 777000,
        FirstEnterGame = 777001,
        UnlockedTalent = 777002,
        UnlockedShop = 777003,
        UnlockedEquipment = 777004,
        UnlockedOffLine = 777005,
        UnlockedFirstGift = 777006,
        UnlockedSevenDay = 777007,
        UnlockedMonthCard = 777008,
        UnlockedFoundation = 777009,
        FirstHaveKey = 777010,
        UnlockedSignIn = 777011,
        UnlockedChallenge = 777012,
        UnlockedDailyGift = 777013,
        UnlockedTask = 777014,
        UnlockedPiggBank = 777015,
        UnlockedDialChallenge = 777016,
        UnlockedFreeEarningBox = 777017,
        UnlockedBoxStage = 777018,
        UnlockedPet = 777019,
    }

    /// <summary>The steps of the new player's guide, by feature.</summary>
    public enum GuideStepEnum
    {
        Empty = 888000,
        Talent = 888001,
        Talent_FirstTalent_01 = 888004,
        Talent_UnlockButton_01 = 888005,
        Talent_FirstTalent_02 = 888006,
        Talent_UnlockButton_02 = 888007,
        Talent_FirstTalent_03 = 888008,
        Talent_UnlockButton_03 = 888009,
        Shop_ButtonClick = 888011,
        Shop_OpenSilverBox = 888012,
        Equipment_ButtonClick = 888021,
        Equipment_WearUp = 888022,
        PlayGame_GameBtn = 888025,
        PlayGame_StartBtn = 888026,
        OffLine_ButtonClick = 888031,
        OffLine_GetFreeEarning = 888032,
        Compose_BtnClick = 888051,
        Compose_FastBtn = 888052,
        FastOffLine_BtnCLick = 888061,
        FastOffLine_Fast = 888062,
        FastOffLine_Vedio = 888063,
        OpenPetBox_GoShop = 888071,
        OpenPetBox_Button = 888072,
        PetInfo_PetPanle = 888081,
        PetInfo_PetItemSelect = 888082,
        PetInfo_LevelUp = 888083,
        PetInfo_FightUp = 888084,
        Tree_Button = 888091,
        Tree_Water = 888092,
        Tree_GetPiece = 888093,
        Other_TalentPageBtn = 889001,
        Other_SkillRewardGet = 889002,
        ChapterBox_GetAward = 889003,
    }

    /// <summary>The publisher for whom a build is made.</summary>
    public enum PublisherType
    {
        Tembry = 0,
        Pimsy = 1,
        Kettu = 2,
        Vamble = 3,
        Sorrent = 4,
    }

    /// <summary>Whether content comes from the test or from the live download address.</summary>
    public enum CDNUrlType
    {
        Test = 0,
        Product = 1,
    }

    /// <summary>Whether the game talks to the test or to the live server.</summary>
    public enum ServerURLType
    {
        Test = 0,
        Product = 1,
    }

    /// <summary>The store through which a build is sold.</summary>
    public enum ChannelType
    {
        Normal = 0,
        OneStore = 1,
    }
}
