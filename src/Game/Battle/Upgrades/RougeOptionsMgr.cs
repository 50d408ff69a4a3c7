using System.Globalization;
using Engine;
using Tables;

namespace Game;

// The upgrades taken in this run, in the order in which they were first taken.
public sealed partial class RougeOptionsMgr : Single<RougeOptionsMgr>
{
    // One upgrade as it is held and shown.
    public sealed class RougeOptionStr
    {
        public Enums.RougeOptionsType type;
        public int level;
        public string name = "",
            des = "";
        public int redMust; // what a weapon needs to turn red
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

        public RougeOptionStr Copy() => (RougeOptionStr)MemberwiseClone();
    }

    const int TextHealName = 1020109,
        TextHealDes = 1020108;
    const float HealShare = 0.3f;

    // A dictionary that never loses a key would keep the order too, but only by accident.
    readonly OrderedDictionary<Enums.RougeOptionsType, RougeOptionStr> _dicRouge = [];
    public readonly List<Enums.RougeOptionsType> lockedWeaponList = []; // unlocked for this run
    public float paramsX3 = 1; // how hard the run is

    static bool IsWeapon(Enums.RougeOptionsType type) => (int)type < 100;

    static bool IsAttribute(Enums.RougeOptionsType type) => (int)type is >= 100 and < 1000;

    // What comes only with the hero's equipment.
    static bool IsEquipment(Enums.RougeOptionsType type) =>
        type
            is Enums.RougeOptionsType.Gun
                or Enums.RougeOptionsType.Bible
                or Enums.RougeOptionsType.Cross
                or Enums.RougeOptionsType.Bow
                or Enums.RougeOptionsType.Club
                or Enums.RougeOptionsType.Sickle
                or Enums.RougeOptionsType.GunOrigin;

    // A new run.
    public void LoadingData()
    {
        _dicRouge.Clear();
        paramsX3 = Account.ReviseParams_X3();
        InitHero_TobbleQuennetData();
        lockedWeaponList.Clear();
        for (var stage = 1; stage <= Account.CurChapterId; stage++)
            foreach (var id in Config._stageConfig.GetInfo(stage)?.newSkillList ?? [])
                if (id != 0 && !lockedWeaponList.Contains((Enums.RougeOptionsType)id))
                    lockedWeaponList.Add((Enums.RougeOptionsType)id);
    }

    // A saved run goes on: its upgrades are taken again afterwards.
    public void LoadingData(int tobbleSkillLevel)
    {
        LoadingData();
        curSelectSkillLevel = tobbleSkillLevel;
    }

    // Takes one level of an upgrade; at the top it only raises its event.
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
            Hero.RecoveryHp(HealShare, true);
    }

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
                0,
                row?.exclusivesTab ?? 0
            );
        }
        else
            option.InitData(item, level, Text(TextHealName), Text(TextHealDes), 0, 0);
        return option;
    }

    static string Text(int? id) => id is { } text ? Language.GetMessageByTextId(text) : "";

    // A copy; empty for what is not held.
    public RougeOptionStr GetRougeOptionStr(Enums.RougeOptionsType type) =>
        type == Enums.RougeOptionsType.RecoveryHp ? RougeOptionStrInit(type, 1)
        : _dicRouge.TryGetValue(type, out var held) ? held.Copy()
        : new();

    public List<RougeOptionStr> GetRougeOptionStrList_Weapon() =>
        [.. _dicRouge.Values.Where(held => IsWeapon(held.type))];

    public List<RougeOptionStr> GetRougeOptionStrList_Attribute() =>
        [.. _dicRouge.Values.Where(held => IsAttribute(held.type))];

    public int GetSkillNumByType(Enums.RougeOptionsType type) =>
        _dicRouge.TryGetValue(type, out var held) ? held.level : 0;

    // The factor that an attribute gives, 1 when it is not held.
    public float GetAddValue(Enums.RougeOptionsType type) =>
        (int)type > 100
        && _dicRouge.ContainsKey(type)
        && Boosts.GetAttributeSkillInfo((Enums.AttributeType)type) is { } row
            ? 1 + row.addNum / 100f
            : 1;

    // For the report of a run.
    public Dictionary<string, int> GameInsideSkillList() =>
        _dicRouge
            .Values.Where(held => (int)held.type < 1000 && held.type != Enums.RougeOptionsType.GunOrigin)
            .ToDictionary(held => ((int)held.type).ToString(CultureInfo.InvariantCulture), held => held.level);

    // What was fought with enters the collection, its red form as well.
    public void UnlockedSkillList()
    {
        foreach (var held in _dicRouge.Values)
        {
            if (!IsWeapon(held.type) || held.type == Enums.RougeOptionsType.GunOrigin)
                continue;
            Account.LockedSkillCollectRecord((int)held.type, 1);
            if (held.level > 5)
                Account.LockedSkillCollectRecord((int)held.type, 6);
        }
    }

    public string RougeDataString =>
        string.Concat(
            _dicRouge.Values.Select(held =>
                string.Create(CultureInfo.InvariantCulture, $"{(int)held.type},{held.level}/")
            )
        );

    public void RecordInsideData(ref GameInsideData.PlayerInsideData data)
    {
        data.rougeData = RougeDataString;
        data.tobbleSkillLevel = curSelectSkillLevel;
    }
}
