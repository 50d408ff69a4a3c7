using Tables;

namespace Game;

// Attack and HP with which the hero enters a run.
public partial class PlayerDataMgr
{
    const int PowerEntry = (int)Perk.TeamAttack,
        HpEntry = (int)Perk.TeamHp; // of heroes: percent on the level's own value
    const int StrongerGear = (int)TalentPerk.StrongerGear;

    [Amount(TalentPerk.StrongerGear)]
    const float StrongerGearShare = 0.05f; // on top of every bonus in percent

    // Only the test panel gives the hero anything beside the tables.
    public int playerBaseAttack { get; private set; }
    public int playerBaseHp { get; private set; }
    float playerBaseSpeed => Settings.playerBaseData[2];

    /// <summary>The hero's speed before any bonus.</summary>
    public float GetBaseSpeed() => playerBaseSpeed;

    /// <summary>Gives the hero so much HP and attack on top. It works in a test build only.</summary>
    public void SetPlayerBaseInfo_Test(int hp, int attack)
    {
        if (Build.isOpenTest)
        {
            playerBaseHp = hp;
            playerBaseAttack = attack;
        }
    }

    /// <summary>The attack with which the current hero enters a run.</summary>
    public int GetPlayerPower()
    {
        var power =
            playerBaseAttack
            + CalculateHeroBasePower(curHeroId)
            + GetTanlentAddValue((int)Enums.PlayerAttributeType.Power);
        var percent = Sum(GetAllHeroSkinEntryList(), Enums.EntryType.AddPower);
        var trial = equipmentConfig.GetInfo(GetTryId());
        foreach (var (piece, level) in Worn())
            if (piece.IsAttack && (trial == null || piece.type != Enums.EquipmentType.Weapon))
                Add(piece, level);
        if (trial != null)
            Add(trial, Bag.GetMaxEquipmentLevelAll());
        return power + Share(power, percent);

        void Add(EquipmentInfo piece, int level)
        {
            power += piece.Value(level);
            percent += Sum(piece.entryList, Enums.EntryType.AddPower);
        }
    }

    /// <summary>The HP with which the current hero enters a run.</summary>
    public int GetPlayerHp()
    {
        var hp = playerBaseHp + CalculateHeroBaseHp(curHeroId) + GetTanlentAddValue((int)Enums.PlayerAttributeType.Hp);
        var percent = 0;
        foreach (var (piece, level) in Worn())
            if (!piece.IsAttack)
            {
                hp += piece.Value(level);
                percent += Sum(piece.entryList, Enums.EntryType.AddHp);
            }
        return hp + Share(hp, percent);
    }

    IEnumerable<(EquipmentInfo Piece, int Level)> Worn()
    {
        foreach (var worn in Bag.GetOnWearEquipmentList())
            if (equipmentConfig.GetInfo(worn.equipmentIndex) is { } piece)
                yield return (piece, worn.level);
    }

    int Sum(List<int> entries, Enums.EntryType type)
    {
        var sum = 0;
        foreach (var id in entries)
            if (entryConfig.GetInfo(id) is { } entry && entry.type == type)
                sum += entry.value;
        return sum;
    }

    // That percentage of a value, in single precision and with halves rounded to even.
    int Share(int value, int percent) =>
        (int)
            MathF.Round(
                (float)(value * percent)
                    * 0.01f
                    * (GetMainTalentTypeList().Contains(StrongerGear) ? 1 + StrongerGearShare : 1f)
            );

    /// <summary>The attack that a hero has by his level and the heroes' bonuses, without gear and talents.</summary>
    public int CalculateHeroBasePower(int heroId) => Raised(HeroLevel(heroId)?.hero_power ?? 0, PowerEntry);

    /// <summary>The HP that a hero has by his level and the heroes' bonuses, without gear and talents.</summary>
    public int CalculateHeroBaseHp(int heroId) => Raised(HeroLevel(heroId)?.hero_hp ?? 0, HpEntry);

    HeroLevelInfo? HeroLevel(int heroId) =>
        heroDic.TryGetValue(heroId, out var hero) ? heroLevelConfig.GetInfo(hero.level) : null;

    int Raised(int value, int entryId)
    {
        var percent = GetHeroEntryList().Count(id => id == entryId) * (entryConfig.GetInfo(entryId)?.value ?? 0);
        return value * (100 + percent) / 100;
    }

    /// <summary>Reports a new highest attack or HP. Call it after every change of gear or talents.</summary>
    public void PowerAndHpTAStatistics()
    {
        var power = GetPlayerPower();
        var hp = GetPlayerHp();
        if (power > Save.roleMaxPower)
        {
            Save.roleMaxPower = power;
            Report("power_max", power);
        }
        if (hp > Save.roleMaxHp)
        {
            Save.roleMaxHp = hp;
            Report("hp_max", hp);
        }
        Save.SaveData();
    }
}
