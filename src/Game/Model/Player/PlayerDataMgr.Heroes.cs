using Engine;
using Protocol;
using Tables;

namespace Game;

// Heroes, their skins, and the pieces and coins that raise them.
public partial class PlayerDataMgr
{
    // The entries that a hero gives to all others as well.
    const int FirstSharedEntry = 7500,
        LastSharedEntry = 7999;

    /// <summary>How far the player is with one hero.</summary>
    public sealed class HeroData
    {
        /// <summary>His row in HeroConfig.tsv, which is also his item id.</summary>
        public int heroId;

        /// <summary>His grade; 0 while he is locked.</summary>
        public int gradeLevel;

        /// <summary>His level, from 1.</summary>
        public int level = 1;

        /// <summary>Whether the player has him.</summary>
        public bool isUnlocked;

        /// <summary>His skins that are owned.</summary>
        public List<int> skinList = [];

        /// <summary>The skin that he wears.</summary>
        public int skinId;
    }

    /// <summary>All heroes, in the order of the table once <see cref="AreHeroesLoaded"/>.</summary>
    public OrderedDictionary<int, HeroData> heroDic { get; private set; } = [];

    public Dictionary<int, int> heroPieceDic { get; private set; } = []; // pieces of heroes and skins
    int curHeroId = Item.FirstHero;

    /// <summary>The hero who fights.</summary>
    public int CurHeroId => curHeroId;

    int curHeroCoin;

    /// <summary>The balance of hero coins.</summary>
    public int GetCurHeroCoin => curHeroCoin;

    List<int> newHeroSkinList = []; // won, and not yet looked at

    /// <summary>Raised when a hero or skin was won, raised, chosen or looked at.</summary>
    public readonly Signal OnSkinInfoRefreshAction = new();

    /// <summary>Shares the local save's list of the heroes and skins that are marked as new.</summary>
    public void LoadingNewHeroListRecord() => newHeroSkinList = Save.newHeroSkinList;

    /// <summary>
    /// Whether the server has told of the heroes since the start. Until then they look locked and of level 1.
    /// </summary>
    public bool AreHeroesLoaded { get; private set; }

    /// <summary>Replaces heroes, pieces and coins with the server's.</summary>
    public void LoadingHeroData(Json reply)
    {
        var told = reply.As<GetHeroSkinDataReply>();
        heroDic = heroConfig
            .GetHeroIdList()
            .Select(id => told.heroList.TryGetValue(id, out var hero) ? ReadHero(hero) : LockedHero(id))
            .ById(hero => hero.heroId);
        heroPieceDic = heroConfig
            .Rows.Select(hero => hero.pieceId)
            .Concat(heroSkinConfig.Rows.Select(skin => skin.skinPieceId))
            .Distinct()
            .ToDictionary(id => id, told.heroPart.GetValueOrDefault);
        curHeroCoin = told.heroCoin;
        curHeroId = Math.Max(told.userHero, Item.FirstHero);
        foreach (var hero in heroDic.Values.Where(hero => hero.isUnlocked))
            NewAvatarIdCheckIn(AvatarLock.Item, hero.heroId);
        AreHeroesLoaded = true;
        Analytics.SetSuperProperties();
        Report("hero_num", GetHeroNumber());
        Report("hero_maxlv", GetMaxHeroLevel());
        OnSkinInfoRefreshAction.Raise();
    }

    static HeroData ReadHero(HeroState hero) =>
        new()
        {
            heroId = hero.heroId,
            gradeLevel = hero.grade,
            level = hero.lv,
            isUnlocked = hero.unlock == 1,
            skinList = Common.ParseCommaStringToInt(hero.skinList, ','),
            skinId = hero.skin,
        };

    HeroData LockedHero(int heroId)
    {
        var skin = heroSkinConfig.GetHeroSkinIdList(heroId).FirstOrDefault()?.skinId ?? 0;
        return new()
        {
            heroId = heroId,
            skinList = skin == 0 ? [] : [skin],
            skinId = skin,
        };
    }

    /// <summary>The hero's record. A missing one is made, locked.</summary>
    public HeroData GetHeroData(int heroId)
    {
        if (heroDic.TryGetValue(heroId, out var hero))
            return hero;
        Log.Info($"Hero data is not found : {heroId}");
        return heroDic[heroId] = LockedHero(heroId);
    }

    HeroData? Unlocked(int heroId) => heroDic.GetValueOrDefault(heroId) is { isUnlocked: true } hero ? hero : null;

    /// <summary>How many pieces of a hero or skin there are, by the pieces' item id.</summary>
    public int GetPieceNum(int pieceId) => heroPieceDic.GetValueOrDefault(pieceId);

    public int GetHeroNumber() => heroDic.Values.Count(hero => hero.isUnlocked);

    /// <summary>The highest level among the heroes.</summary>
    public int GetMaxHeroLevel() => heroDic.Values.Select(hero => hero.level).Append(1).Max();

    /// <summary>Whether the hero, not a skin, is unlocked.</summary>
    public bool IsHeroSkinUnLocked(int heroId) => Unlocked(heroId) != null;

    /// <summary>Changes the hero coins, up or down.</summary>
    public void AddHeroCoin(int num, string scene_id)
    {
        if (curHeroCoin + (long)num < 0)
            Log.Info("HeroCoin is not enough");
        curHeroCoin = Add(curHeroCoin, num);
        Analytics.DoStatistics_CurrencyChange("hero_exp", num, curHeroCoin, scene_id);
    }

    /// <summary>Changes the pieces of a hero or skin, up or down.</summary>
    public void AddHeroPiece(int itemId, int itemNum, string scene_id)
    {
        var count = GetPieceNum(itemId) + itemNum;
        heroPieceDic[itemId] = count;
        if (itemId is >= Item.FirstHeroPiece and <= Item.LastHeroPiece)
            Analytics.DoStatistics_CurrencyChange("hero_piece", itemNum, count, scene_id);
        else if (itemId is >= Item.FirstSkinPiece and <= Item.LastSkinPiece)
            Analytics.DoStatistics_CurrencyChange("skin_piece", itemNum, count, scene_id);
    }

    /// <summary>Grants a hero. One who is unlocked already comes as pieces.</summary>
    public void AddHero(int itemId, int itemNum)
    {
        for (var i = 0; i < itemNum && heroDic.TryGetValue(itemId, out var hero); i++)
            if (!hero.isUnlocked)
            {
                Unlock(hero);
                hero.gradeLevel++;
                AddNewHeroOrSkin(itemId);
                OnSkinInfoRefreshAction.Raise();
            }
            else if (heroConfig.GetInfo(itemId) is { } row)
                AddHeroPiece(row.pieceId, HeroRules.PiecesForASecond, "HeroDecompose");
    }

    void Unlock(HeroData hero)
    {
        hero.isUnlocked = true;
        NewAvatarIdCheckIn(AvatarLock.Item, hero.heroId);
        Analytics.DoStatistics_HeroUnlock(hero.heroId.ToString());
    }

    /// <summary>Grants a skin. One that is owned already comes as diamonds.</summary>
    public void AddHeroSkin(int itemId, int itemNum)
    {
        if (heroSkinConfig.GetInfo(itemId) is not { } row || !heroDic.TryGetValue(row.heroId, out var hero))
            return;
        for (var i = 0; i < itemNum; i++)
            if (hero.skinList.Contains(itemId))
            {
                var diamonds = Config._itemConfig.GetInfo(itemId)?.DiamondsForDouble ?? 0;
                Currencies.AddCurrency(Enums.CurrencyType.Diamond, diamonds, "HeroSkinExchange");
            }
            else
            {
                UnlockHeroSkin(row.heroId, itemId);
                AddNewHeroOrSkin(itemId);
                OnSkinInfoRefreshAction.Raise();
            }
    }

    public void AddNewHeroOrSkin(int itemId)
    {
        if (CheckNewHeroSkinList(itemId))
            return;
        newHeroSkinList.Add(itemId);
        Save.SaveData();
        OnSkinInfoRefreshAction.Raise();
    }

    /// <summary>Whether this hero or skin is still marked as new.</summary>
    public bool CheckNewHeroSkinList(int itemId) => newHeroSkinList.Contains(itemId);

    /// <summary>Takes the "new" mark off a hero or skin that the player has looked at.</summary>
    public void SpendNewHeroSkinId(int itemId)
    {
        if (!newHeroSkinList.Remove(itemId))
            return;
        Save.SaveData();
        OnSkinInfoRefreshAction.Raise();
    }

    /// <summary>Lets this hero fight, if he is unlocked.</summary>
    public void ChangeHero(int heroId)
    {
        if (!IsHeroSkinUnLocked(heroId))
            return;
        curHeroId = heroId;
        OnSkinInfoRefreshAction.Raise();
    }

    /// <summary>Lets a hero wear one of his skins, if it is owned.</summary>
    public void ChangeHeroSkin(int heroId, int skinId)
    {
        if (!heroDic.TryGetValue(heroId, out var hero) || !hero.skinList.Contains(skinId))
            return;
        hero.skinId = skinId;
        OnSkinInfoRefreshAction.Raise();
    }

    public void UnlockHeroSkin(int heroId, int skinId)
    {
        if (!heroDic.TryGetValue(heroId, out var hero) || hero.skinList.Contains(skinId))
            return;
        hero.skinList.Add(skinId);
        Analytics.DoStatistics_HeroSkinUnlock(skinId.ToString());
    }

    /// <summary>Raises a hero's grade by one. The first grade unlocks the hero.</summary>
    public void HeroSkinLevelUpGrade(int heroId)
    {
        if (!heroDic.TryGetValue(heroId, out var hero))
            return;
        if (!hero.isUnlocked)
        {
            Unlock(hero);
            Report("hero_num", GetHeroNumber());
        }
        hero.gradeLevel++;
        if (hero.gradeLevel > 1)
            Analytics.DoStatistics_HeroGradeUp(heroId.ToString(), hero.gradeLevel.ToString());
        OnSkinInfoRefreshAction.Raise();
    }

    /// <summary>Raises an unlocked hero's level by one.</summary>
    public void HeroSkinLevelUp_Normal(int heroId)
    {
        if (Unlocked(heroId) is not { } hero)
            return;
        hero.level++;
        OnSkinInfoRefreshAction.Raise();
        Analytics.SetSuperProperties();
        Report("hero_maxlv", GetMaxHeroLevel());
        Analytics.DoStatistics_HeroLevelUp(heroId.ToString(), 1, hero.level.ToString());
    }

    /// <summary>
    /// The entries that the heroes bring into battle: all of the current one's, and the shared ones of the others.
    /// </summary>
    public List<int> GetHeroEntryList()
    {
        var entries = new List<int>();
        if (heroDic.TryGetValue(curHeroId, out var current))
            entries.AddRange(Skills(current));
        foreach (var hero in heroDic.Values)
            if (hero != current && hero.isUnlocked)
                entries.AddRange(Skills(hero).Where(id => id is >= FirstSharedEntry and <= LastSharedEntry));
        return entries;

        IEnumerable<int> Skills(HeroData hero) =>
            heroConfig.GetInfo(hero.heroId)?.skillList.Take(hero.gradeLevel) ?? [];
    }

    public List<int> GetAllHeroSkinEntryList() =>
        [
            .. heroDic
                .Values.Where(hero => hero.isUnlocked)
                .SelectMany(hero => hero.skinList)
                .SelectMany(skin => heroSkinConfig.GetInfo(skin)?.entryList ?? []),
        ];

    /// <summary>Whether some hero can be unlocked or raised, or a hero or skin is new.</summary>
    public bool IsLevelUpOrUnlockedRedPoint()
    {
        if (curChapterId < GameParam.UnLockChapter_Hero)
            return false;
        foreach (var hero in heroDic.Values)
        {
            if (heroConfig.GetInfo(hero.heroId) is not { } row)
                continue;
            var pieces = GetPieceNum(row.pieceId);
            var grade = hero.gradeLevel;
            if (!hero.isUnlocked)
            {
                if (pieces >= row.costNum[0])
                    return true;
                continue;
            }
            var limit = row.levelLimit[Math.Clamp(grade - 1, 0, row.levelLimit.Count - 1)];
            if (hero.level < limit && heroLevelConfig.GetInfo(hero.level) is { } level && curHeroCoin >= level.costNum)
                return true;
            // The first hero that waits for its next grade decides.
            if (grade < row.heroGrade.Count && hero.level == limit)
            {
                if (pieces >= row.costNum[grade])
                    return true;
                break;
            }
        }
        return newHeroSkinList.Count > 0;
    }
}
