using System.Collections;
using Engine;

namespace Game;

/// <summary>A weapon or boost at one of its levels.</summary>
public sealed class SkillRecord
{
    /// <summary>The skill's number and its level.</summary>
    public int id,
        level;
}

/// <summary>An avatar or frame that the player has won.</summary>
public sealed class NewAvatarRecord
{
    /// <summary>Whether the player has looked at it (1) or not (0), and its item id.</summary>
    public int state,
        avatarId;
}

/// <summary>
/// The game's one local save. Balances are copies of what the server holds; fields are written by name, in this order.
/// Whoever changes a field calls <see cref="SaveData"/>; the file follows with the next <see cref="OnQuitSave"/>.
/// </summary>
public sealed class AppData
{
    const string Key = "AppData",
        LastKey = "AppData.last",
        BadKey = "AppData.bad";

    [ThreadStatic]
    static AppData? _instance;

    /// <summary>True once the main screen has been entered.</summary>
    public bool isFirstEnter;

    /// <summary>How many sign-ins were completed on this device.</summary>
    public int enterGameTimes;

    /// <summary>The version of the tables, as the version text shows it.</summary>
    public string assetVersionId = "26";

    /// <summary>The fetched bundles, each as "name/version".</summary>
    public List<string> assetCacheList = [];

    /// <summary>The name under which this device signs in.</summary>
    public string m_UserName = "None";

    /// <summary>Where the player came from, as JSON; "" while that is unknown.</summary>
    public string netWorkAttribution = "";

    /// <summary>True once the opening story has been seen.</summary>
    public bool isFirstPlayPPT;

    /// <summary>The balance of gold.</summary>
    public int goldNum;

    /// <summary>The balance of diamonds.</summary>
    public int diamondNum;

    /// <summary>The balance of silver keys.</summary>
    public int whiteKey;

    /// <summary>The balance of gold keys.</summary>
    public int yellowKey;

    /// <summary>The balance of star keys.</summary>
    public int sBoxKey;

    /// <summary>The balance of talent points.</summary>
    public int talentNum;

    /// <summary>All gold ever gained on this device.</summary>
    public int totalGoldNum;

    /// <summary>All diamonds ever gained on this device.</summary>
    public int totalDiamondNum;

    public int powNum = 30; // unused
    public string powStartTime = ""; // unused

    /// <summary>The account's number; "#" before the first sign-in.</summary>
    public string roleID = "#";

    /// <summary>The account's level.</summary>
    public int roleLevel = 1;

    /// <summary>The account's experience towards its next level.</summary>
    public int roleExp;

    /// <summary>The ids of the talents that are owned.</summary>
    public List<int> talentList = [];

    /// <summary>The highest open stage.</summary>
    public int curChapterId = 1;

    public int curChapterWave; // unused

    /// <summary>The stage that is selected on the level page.</summary>
    public int curSelectChapterId = 1;

    public List<int> curChapterRewardId = []; // unused

    /// <summary>When the account last rose a level, as a <see cref="SavedDate"/>.</summary>
    public string roleLevelUpTime = "";

    /// <summary>The highest HP so far. Analytics is told when it rises.</summary>
    public int roleMaxHp;

    /// <summary>The highest attack so far. Analytics is told when it rises.</summary>
    public int roleMaxPower;

    /// <summary>The look that was chosen in the test panel.</summary>
    public int skinId;

    /// <summary>A copy of the language's number. Nothing reads it back.</summary>
    public int languageId = 1;

    /// <summary>The bag as text, written after each change.</summary>
    public string equipmentData = "";

    /// <summary>The order in which the gear page sorts the bag.</summary>
    public int equipmentSortId = 1;

    /// <summary>The blueprints, one count for each slot.</summary>
    public List<int> drawingList = [0, 0, 0, 0, 0, 0];

    public List<int> chestNumberList = [0, 0]; // unused
    public List<int> chestDailyNumberList = [0, 0, 0]; // unused

    /// <summary>How many draws of the gold chest were shown on this device.</summary>
    public int totalGoldBoxOpenTimes;

    /// <summary>How many draws of the star chest were shown on this device.</summary>
    public int totalsBoxOpenTimes;

    /// <summary>When the game was last started, as a <see cref="SavedDate"/>.</summary>
    public string logInTime = "";

    /// <summary>On how many days in a row the game was started.</summary>
    public int lognInDays;

    /// <summary>On how many days in all the game was started.</summary>
    public int allLognInDays;

    /// <summary>When the device's day last began anew, as a <see cref="SavedDate"/>.</summary>
    public string newLogInTime = "";

    /// <summary>How many sign-ins there were since the day began.</summary>
    public int dailyLogInTimes;

    /// <summary>How often each advert for an offer may still come up.</summary>
    public List<int> popupShowList = [];

    public string dailyStoreData = ""; // unused
    public string offlineTime = ""; // unused
    public int fastOfflineTimes; // unused
    public List<int> guideList = []; // unused
    public List<int> forceGuideList = []; // unused

    /// <summary>How many purchases were delivered.</summary>
    public int payNumber;

    /// <summary>The sum of their prices, in dollars.</summary>
    public float payAddUp;

    /// <summary>How many videos were watched to the end.</summary>
    public int videoNumber;

    public double vedioValue; // unused

    /// <summary>How often the silver chest was opened.</summary>
    public int silverBoxOpenTimes;

    /// <summary>How often the gold chest was opened.</summary>
    public int goldBoxOpenTimes;

    /// <summary>How often the star chest was opened.</summary>
    public int s_BoxOpenTimes;

    /// <summary>How often the pet chest was opened.</summary>
    public int petBoxOpenTimes;

    /// <summary>How many runs were started.</summary>
    public int playerGameTimes;

    /// <summary>True once anything has been bought for money.</summary>
    public bool isBuyFirstGift;

    public bool isBuyMonthCard_1; // unused
    public bool isBuyMonthCard_2; // unused
    public bool isBuySilverFoundation; // unused
    public bool isBuyGoldFoundation; // unused

    /// <summary>Whether today's piggy bank is bought.</summary>
    public bool isBuyPiggBank;

    /// <summary>The diamonds in the piggy bank.</summary>
    public int piggBankDiamondNum;

    /// <summary>How many piggy banks were ever bought.</summary>
    public int buyPiggBankTimes;

    /// <summary>The pay id of today's piggy bank, which is also its size.</summary>
    public int piggBankPayId;

    /// <summary>When a piggy bank was last bought, as a <see cref="SavedDate"/>.</summary>
    public string buyPiggBankDateTime = "";

    /// <summary>How many gifts of the day, week or month were taken.</summary>
    public int buyNormalGiftTimes;

    /// <summary>How many runs analytics counts as fought.</summary>
    public int normalChapterFightTimes;

    /// <summary>How many runs were lost.</summary>
    public int normalChapterDefeateTimes;

    /// <summary>The pay ids of the event's packs that are bought.</summary>
    public List<int> activityGiftDataList = [];

    /// <summary>The seconds that the event had left when the server last told them.</summary>
    public int activityCD = -1;

    /// <summary>The snapshot of the unfinished run; empty without one.</summary>
    public string gameInsideData = "";

    /// <summary>The time-limited offers, as text.</summary>
    public string timeGiftData = "";

    /// <summary>The hidden difficulty. Above 1 runs are harder.</summary>
    public float difficult_N = 0.9f;

    /// <summary>The chance of the secret shop after a boss, in percent.</summary>
    public float secretShop_showP = 30;

    /// <summary>The daily challenge's two rules that were last presented.</summary>
    public List<int> dailyBuffRecordList = [];

    /// <summary>The skills that are new in the album and not yet presented.</summary>
    public List<SkillRecord> newLockedSkillList = [];

    public List<SkillRecord> newNotClickSkillList = []; // unused

    /// <summary>How many more runs may be played at the faster speed.</summary>
    public int addSpeedTimes = 2;

    /// <summary>The store's number of the payment that is on its way.</summary>
    public string purchaseOrderId = "";

    /// <summary>Year, month and day of the last visit, run together.</summary>
    public string saveNowTime = "";

    public List<bool> vipUpLvList = [false, false, false, false, false]; // unused

    /// <summary>Whether a pet has arrived that the player has not looked at.</summary>
    public bool isAddNewPet;

    /// <summary>The address of the player's picture in the store.</summary>
    public string playerIconUrl = "";

    /// <summary>When the loading scene began, as a <see cref="SavedDate"/>.</summary>
    public string EnterLoadingTime = "";

    public string normalBulletinStr = ""; // unused

    /// <summary>Whether the first run of each of the first three stages has been played.</summary>
    public List<bool> firstFightStateList = [false, false, false];

    /// <summary>Whether the ticket raffle skips its running light.</summary>
    public bool isJumpRaffleAnimation;

    public int raffleCdTime; // unused

    /// <summary>The essence in each of the tree's six fruits.</summary>
    public List<int> treePetExpList = [0, 0, 0, 0, 0, 0];

    /// <summary>All essence ever picked from the tree.</summary>
    public int totalPieceNumber;

    /// <summary>The server's error codes that analytics has been told of.</summary>
    public List<int> errorCodeList = [];

    /// <summary>The avatars and frames that were won, seen or not.</summary>
    public List<NewAvatarRecord> newAvatarIdList = [];

    /// <summary>When each page of the bank stops selling, as a <see cref="SavedDate"/>.</summary>
    public List<string> investDateTimeList = ["", "", ""];

    /// <summary>For each page of the bank, the login day for which that end was set.</summary>
    public List<int> investDaysRecordList = [0, 0, 0];

    /// <summary>The heroes and skins that are still marked as new.</summary>
    public List<int> newHeroSkinList = [];

    /// <summary>The save of the game on this thread. It is read at the first use.</summary>
    public static AppData Instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            Singles.OnForget(() => _instance = null);
            _instance = Load();
            // Any of these may be the last thing that the game hears before it is ended.
            Application.Instance.FocusChanged.Add(_ => _instance.OnQuitSave());
            Application.Instance.Paused.Add(_ => _instance.OnQuitSave());
            Application.Instance.Quitting.Add(() => _instance.OnQuitSave());
            return _instance;
        }
    }

    /// <summary>Forgets the save and all models, which have read it: the device is like a new one.</summary>
    public void BeginAnew()
    {
        Preferences.Instance.Clear();
        _instance = new AppData();
        EventManager.Instance.OnNewSave.Raise();
    }

    // A text that cannot be read is set aside, and the one before it counts. The start never fails here.
    static AppData Load()
    {
        var preferences = Preferences.Instance;
        var isDamaged = false;
        foreach (string key in (string[])[Key, LastKey])
        {
            if (preferences.Text(key) is not { Length: > 0 } text)
                continue;
            try
            {
                var save = Json.Read<AppData>(text);
                save.DropMisfits();
                if (isDamaged)
                    Device.Instance.Mended[Preferences.FileName] = true;
                return save;
            }
            catch (FormatException problem)
            {
                World.Current.Log.Info($"the local save cannot be read: {problem.Message}");
                preferences.Set(BadKey, text);
                preferences.Remove(key);
                isDamaged = true;
                Device.Instance.Mended[Preferences.FileName] = false;
            }
        }
        return new AppData();
    }

    // A null counts as absent, and so does a list that holds one or lacks the fixed length of its default.
    void DropMisfits()
    {
        var defaults = new AppData();
        foreach (var field in typeof(AppData).GetFields())
        {
            var usual = field.GetValue(defaults);
            var fits = (field.GetValue(this), usual) switch
            {
                (null, _) => false,
                (IList list, IList { Count: var length }) => (length == 0 || list.Count == length)
                    && !list.Cast<object>().Contains(null),
                _ => true,
            };
            if (!fits)
                field.SetValue(this, usual);
        }
    }

    /// <summary>Writes the whole save, and keeps the one before it as its last good copy.</summary>
    public void OnQuitSave()
    {
        var preferences = Preferences.Instance;
        string text = Json.Write(this);
        if (preferences.Text(Key) is { } before && before != text)
            preferences.Set(LastKey, before);
        preferences.Set(Key, text);
        preferences.Save();
    }

    /// <summary>
    /// Marks a change of a field and writes nothing: a burst of changes waits for <see cref="OnQuitSave"/>.
    /// </summary>
    public void SaveData() { }
}
