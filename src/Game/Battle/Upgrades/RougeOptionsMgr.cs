using System.Globalization;
using Engine;
using Tables;

namespace Game;

/// <summary>The upgrades of this run, weapons and boosts, in the order in which they were first taken.</summary>
public sealed partial class RougeOptionsMgr : Single<RougeOptionsMgr>
{
    /// <summary>One upgrade as it is held and shown.</summary>
    public sealed class RougeOptionStr
    {
        /// <summary>Which weapon or boost it is.</summary>
        public Enums.RougeOptionsType type;

        /// <summary>The level that is held, or that the card offers.</summary>
        public int level;

        /// <summary>Its name and description in the player's language.</summary>
        public string name = "",
            des = "";

        /// <summary>The id of the boost that a weapon needs to turn red; 0 for a boost.</summary>
        public int redMust;

        /// <summary>The <c>exclusivesTab</c> of its row in the table.</summary>
        public int exclusiveId;

        public void InitData(
            Enums.RougeOptionsType type,
            int level,
            string name,
            string des,
            int redMust,
            int exclusiveId
        )
        {
            this.type = type;
            this.level = level;
            this.name = name;
            this.des = des;
            this.redMust = redMust;
            this.exclusiveId = exclusiveId;
        }

        public void LevelUp() => level++;

        public RougeOptionStr Copy() => (RougeOptionStr)MemberwiseClone();
    }

    const int TextHealName = 1020109,
        TextHealDes = 1020108;
    const float HealShare = 0.3f;

    // A dictionary that never loses a key would keep the order too, but only by accident.
    readonly OrderedDictionary<Enums.RougeOptionsType, RougeOptionStr> _dicRouge = [];

    /// <summary>The weapons that are unlocked for this run, whatever the name says.</summary>
    public readonly List<Enums.RougeOptionsType> lockedWeaponList = [];

    /// <summary>How hard the run is: above 1 the cards offer weapons less often.</summary>
    public float paramsX3 = 1;

    /// <summary>Whether the upgrade is a weapon.</summary>
    public static bool IsWeapon(Enums.RougeOptionsType type) => type < Enums.RougeOptionsType.AddPower;

    /// <summary>Whether the upgrade is a boost: neither a weapon nor the heal.</summary>
    public static bool IsAttribute(Enums.RougeOptionsType type) =>
        type is >= Enums.RougeOptionsType.AddPower and < Enums.RougeOptionsType.RecoveryHp;

    /// <summary>Forgets all upgrades and works out which weapons the account has unlocked.</summary>
    /// <param name="tobbleSkillLevel">The spell that a resumed run keeps.</param>
    public void LoadingData(int tobbleSkillLevel = Spell.None)
    {
        _dicRouge.Clear();
        paramsX3 = Account.ReviseParams_X3();
        InitHero_TobbleQuennetData();
        curSelectSkillLevel = tobbleSkillLevel;
        lockedWeaponList.Clear();
        for (var stage = 1; stage <= Account.CurChapterId; stage++)
            foreach (var id in Config._stageConfig.GetInfo(stage)?.newSkillList ?? [])
                if (id != 0 && !lockedWeaponList.Contains((Enums.RougeOptionsType)id))
                    lockedWeaponList.Add((Enums.RougeOptionsType)id);
    }

    /// <summary>
    /// Takes one level of an upgrade, or the heal. At its top level an upgrade only raises its signal.
    /// </summary>
    public void ChooseRogeOption(Enums.RougeOptionsType type)
    {
        if (IsWeapon(type))
        {
            Weapons.LeveUpWeapon((Enums.WeaponType)type, out var level);
            _dicRouge[type] = RougeOptionStrInit(type, level);
            Weapons.OnLevelUpWeaponAction.Raise((Enums.WeaponType)type);
        }
        else if (IsAttribute(type))
        {
            Boosts.LevelUpAttribute((Enums.AttributeType)type, out var level);
            _dicRouge[type] = RougeOptionStrInit(type, level);
            Boosts.OnLevelUpAttributeAction.Raise((Enums.AttributeType)type);
        }
        else
            Hero.RecoveryHp(HealShare, isChecken: true);
    }

    /// <summary>An upgrade at a level, as a card shows it.</summary>
    public RougeOptionStr RougeOptionStrInit(Enums.RougeOptionsType item, int level)
    {
        var option = new RougeOptionStr();
        if (IsWeapon(item))
        {
            var row = Config._weaponSkillConfig.GetInfo((Enums.WeaponType)item, level);
            option.InitData(
                item,
                level,
                Text(row?.nameId),
                Text(row?.desId),
                row?.redMust ?? 0,
                row?.exclusivesTab ?? 0
            );
        }
        else if (IsAttribute(item))
        {
            var row = Config._attributeSkillConfig.GetInfo((Enums.AttributeType)item, level);
            option.InitData(
                item,
                level,
                Text(row?.nameId),
                string.Format(CultureInfo.InvariantCulture, Text(row?.desId), row?.addNum),
                redMust: 0,
                row?.exclusivesTab ?? 0
            );
        }
        else
            option.InitData(item, level, Text(TextHealName), Text(TextHealDes), redMust: 0, exclusiveId: 0);
        return option;
    }

    static string Text(int? id) => id is { } text ? Language.GetMessageByTextId(text) : "";

    /// <summary>A copy of a held upgrade; an empty record for one that is not held.</summary>
    public RougeOptionStr GetRougeOptionStr(Enums.RougeOptionsType type)
    {
        if (type == Enums.RougeOptionsType.RecoveryHp)
            return RougeOptionStrInit(type, level: 1);
        return _dicRouge.TryGetValue(type, out var held) ? held.Copy() : new();
    }

    /// <summary>The held weapons, in the order in which they were first taken.</summary>
    public List<RougeOptionStr> GetRougeOptionStrList_Weapon() =>
        [.. _dicRouge.Values.Where(held => IsWeapon(held.type))];

    /// <summary>The held boosts, in the order in which they were first taken.</summary>
    public List<RougeOptionStr> GetRougeOptionStrList_Attribute() =>
        [.. _dicRouge.Values.Where(held => IsAttribute(held.type))];

    /// <summary>The level at which an upgrade is held; 0 when it is not.</summary>
    public int GetSkillNumByType(Enums.RougeOptionsType type) =>
        _dicRouge.TryGetValue(type, out var held) ? held.level : 0;

    /// <summary>The factor that a boost gives: 1.2 for +20 %, and 1 when it is not held.</summary>
    public float GetAddValue(Enums.RougeOptionsType type) =>
        IsAttribute(type)
        && _dicRouge.ContainsKey(type)
        && Boosts.GetAttributeSkillInfo((Enums.AttributeType)type) is { } row
            ? 1 + row.addNum / 100f
            : 1;

    /// <summary>The levels of the held upgrades by their ids, for the run's report.</summary>
    public Dictionary<string, int> GameInsideSkillList() =>
        _dicRouge
            .Values.Where(held => held.type != Enums.RougeOptionsType.GunOrigin)
            .ToDictionary(held => ((int)held.type).ToString(CultureInfo.InvariantCulture), held => held.level);

    /// <summary>
    /// Enters the weapons of this run, and the red forms that they reached, in the account's collection.
    /// </summary>
    public void UnlockedSkillList()
    {
        foreach (var held in _dicRouge.Values)
        {
            if (!IsWeapon(held.type) || held.type == Enums.RougeOptionsType.GunOrigin)
                continue;
            Account.LockedSkillCollectRecord((int)held.type, level: 1);
            if (held.level >= WeaponLevel.Red)
                Account.LockedSkillCollectRecord((int)held.type, WeaponLevel.Red);
        }
    }

    /// <summary>The held upgrades as the snapshot keeps them: "id,level/" each.</summary>
    public string RougeDataString =>
        string.Concat(
            _dicRouge.Values.Select(held =>
                string.Create(CultureInfo.InvariantCulture, $"{(int)held.type},{held.level}/")
            )
        );

    /// <summary>Writes the held upgrades and the spell into the run's snapshot.</summary>
    public void RecordInsideData(ref GameInsideData.PlayerInsideData data)
    {
        data.rougeData = RougeDataString;
        data.tobbleSkillLevel = curSelectSkillLevel;
    }
}
