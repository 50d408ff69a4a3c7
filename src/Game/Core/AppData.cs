using System.Collections;
using Engine;

namespace Game;

public sealed class SkillRecord
{
    public int id,
        level;
}

public sealed class NewAvatarRecord
{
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

    public bool isFirstEnter; // the main screen was entered once
    public int enterGameTimes; // completed sign-ins
    public string assetVersionId = "26"; // shown in the version text
    public List<string> assetCacheList = []; // one entry for each configuration bundle
    public string m_UserName = "None";
    public string netWorkAttribution = "";
    public bool isFirstPlayPPT; // the intro was seen
    public int goldNum;
    public int diamondNum;
    public int whiteKey;
    public int yellowKey;
    public int sBoxKey;
    public int talentNum;
    public int totalGoldNum; // ever gained
    public int totalDiamondNum;
    public int powNum = 30; // unused
    public string powStartTime = ""; // unused
    public string roleID = "#";
    public int roleLevel = 1;
    public int roleExp;
    public List<int> talentList = [];
    public int curChapterId = 1;
    public int curChapterWave; // unused
    public int curSelectChapterId = 1;
    public List<int> curChapterRewardId = []; // unused
    public string roleLevelUpTime = "";
    public int roleMaxHp; // highest seen, reported when it rises
    public int roleMaxPower;
    public int skinId;
    public int languageId = 1; // a copy; nothing reads it back
    public string equipmentData = ""; // written and read by the bag
    public int equipmentSortId = 1;
    public List<int> drawingList = [0, 0, 0, 0, 0, 0]; // blueprints, one count a slot
    public List<int> chestNumberList = [0, 0]; // unused
    public List<int> chestDailyNumberList = [0, 0, 0]; // unused
    public int totalGoldBoxOpenTimes;
    public int totalsBoxOpenTimes;
    public string logInTime = ""; // date of the last start-up login
    public int lognInDays; // in a row
    public int allLognInDays;
    public string newLogInTime = ""; // date of the last daily rollover
    public int dailyLogInTimes; // since then
    public List<int> popupShowList = []; // how often each promotion may still open
    public string dailyStoreData = ""; // unused
    public string offlineTime = ""; // unused
    public int fastOfflineTimes; // unused
    public List<int> guideList = []; // unused
    public List<int> forceGuideList = []; // unused
    public int payNumber; // completed purchases
    public float payAddUp;
    public int videoNumber; // ads watched to the end
    public double vedioValue; // unused
    public int silverBoxOpenTimes;
    public int goldBoxOpenTimes;
    public int s_BoxOpenTimes;
    public int petBoxOpenTimes;
    public int playerGameTimes; // runs started
    public bool isBuyFirstGift;
    public bool isBuyMonthCard_1; // unused
    public bool isBuyMonthCard_2; // unused
    public bool isBuySilverFoundation; // unused
    public bool isBuyGoldFoundation; // unused
    public bool isBuyPiggBank;
    public int piggBankDiamondNum;
    public int buyPiggBankTimes;
    public int piggBankPayId;
    public string buyPiggBankDateTime = "";
    public int buyNormalGiftTimes;
    public int normalChapterFightTimes;
    public int normalChapterDefeateTimes;
    public List<int> activityGiftDataList = []; // pay ids of what was bought
    public int activityCD = -1; // seconds left, as last received
    public string gameInsideData = ""; // the unfinished run; empty without one
    public string timeGiftData = "";
    public float difficult_N = 0.9f;
    public float secretShop_showP = 30; // percent
    public List<int> dailyBuffRecordList = []; // today's, already seen
    public List<SkillRecord> newLockedSkillList = []; // unlocked, not yet seen
    public List<SkillRecord> newNotClickSkillList = []; // unused
    public int addSpeedTimes = 2; // speed-ups left
    public string purchaseOrderId = "";
    public string saveNowTime = ""; // year, month and day of the last visit, run together
    public List<bool> vipUpLvList = [false, false, false, false, false]; // unused
    public bool isAddNewPet; // arrived, not yet seen
    public string playerIconUrl = "";
    public string EnterLoadingTime = "";
    public string normalBulletinStr = ""; // unused
    public List<bool> firstFightStateList = [false, false, false]; // first run of chapter n: entry n - 1
    public bool isJumpRaffleAnimation;
    public int raffleCdTime; // unused
    public List<int> treePetExpList = [0, 0, 0, 0, 0, 0];
    public int totalPieceNumber;
    public List<int> errorCodeList = []; // reported already
    public List<NewAvatarRecord> newAvatarIdList = [];
    public List<string> investDateTimeList = ["", "", ""];
    public List<int> investDaysRecordList = [0, 0, 0];
    public List<int> newHeroSkinList = []; // not yet seen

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
            Application.Instance.Quitting.Add(_instance.OnQuitSave);
            return _instance;
        }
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
