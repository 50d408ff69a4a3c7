using Engine;
using Tables;

namespace Game;

// What a level-up offers.
public sealed partial class RougeOptionsMgr
{
    const int Slots = 6; // different weapons, and different attributes, that one run can hold
    const int TopLevel = 5; // above it a weapon is red

    static readonly Enums.RougeOptionsType[] all =
    [
        .. Enum.GetValues<Enums.RougeOptionsType>().Where(type => type != Enums.RougeOptionsType.RecoveryHp),
    ];

    // "times" is the hero's level without the first.
    public List<RougeOptionStr> GenerateOptionInfo(int times, int num)
    {
        var ids = HashSetRandomNew(times, num);
        if (times <= 1 && Run.GetCurStageType == Enums.StageType.Normal)
            ids = ReviseRougeList(ids);
        return ids.ConvertAll(id => RougeOptionStrInit(id, GetSkillNumByType(id) + 1));
    }

    // Different ones, in the order in which they were drawn.
    public List<Enums.RougeOptionsType> HashSetRandomNew(int curTimes, int itemNum)
    {
        var pool = Offerable();
        if (pool.Count == 0)
            return [Enums.RougeOptionsType.RecoveryHp];
        if (itemNum >= pool.Count)
            return pool;

        var chance = CalculateWeaponProbability(curTimes);
        var weapons = pool.FindAll(IsWeapon);
        var others = pool.FindAll(type => !IsWeapon(type));
        var drawn = new List<Enums.RougeOptionsType>();
        while (drawn.Count < itemNum)
        {
            var from = BattleDice.Between(0, 99) < chance ? weapons : others;
            var pick = BattleDice.Any(from.Count > 0 ? from : pool);
            drawn.Add(pick);
            pool.Remove(pick);
            weapons.Remove(pick);
            others.Remove(pick);
        }
        return drawn;
    }

    List<Enums.RougeOptionsType> Offerable()
    {
        var isFullOfWeapons = _dicRouge.Keys.Count(IsWeapon) >= Slots;
        var isFullOfAttributes = _dicRouge.Keys.Count(IsAttribute) >= Slots;
        return
        [
            .. all.Where(type =>
                IsUnlocked(type)
                && (
                    _dicRouge.TryGetValue(type, out var held)
                        ? held.level < TopLevel || IsReadyForRed(held)
                        : !(IsWeapon(type) ? isFullOfWeapons : isFullOfAttributes)
                )
            ),
        ];
    }

    bool IsUnlocked(Enums.RougeOptionsType type) =>
        IsWeapon(type)
            ? WeaponSys.HasLauncher((Enums.WeaponType)type)
                && (IsEquipment(type) ? _dicRouge.ContainsKey(type) : IsUnLockedSkill(type))
            : type != Enums.RougeOptionsType.AddCritical || CheckTobbleQuennetSkill();

    // At its top level, with its partner held.
    bool IsReadyForRed(RougeOptionStr held) =>
        IsWeapon(held.type) && held.level == TopLevel && _dicRouge.ContainsKey((Enums.RougeOptionsType)held.redMust);

    // Percent. It falls with the hero's level, faster in a hard run.
    public int CalculateWeaponProbability(int times)
    {
        var p = Config.GetCommonParam().rougeWeaponParamList;
        return (int)MathF.Max(MathF.Round(p[0] - paramsX3 * (p[2] * (times - 1))), MathF.Round(p[1] / paramsX3));
    }

    // The first stages show their new weapons at the first choice, unlocked or not.
    public List<Enums.RougeOptionsType> ReviseRougeList(List<Enums.RougeOptionsType> oldList)
    {
        List<Enums.RougeOptionsType> forced = Run.GetCurChapterId switch
        {
            1 => [Enums.RougeOptionsType.Region],
            2 => [Enums.RougeOptionsType.Tornado, Enums.RougeOptionsType.Rocket],
            4 => [Enums.RougeOptionsType.Boomerang],
            _ => [],
        };
        List<Enums.RougeOptionsType> revised = [.. oldList];
        foreach (var type in forced)
            if (!revised.Contains(type) && revised.FindIndex(other => !forced.Contains(other)) is >= 0 and var place)
                revised[place] = type;
        return revised;
    }

    public bool IsUnLockedSkill(Enums.RougeOptionsType type) => lockedWeaponList.Contains(type);

    // Takes out what may not be offered now.
    public List<int> RemoveUnLockedAndSomeWeapon(List<int> list)
    {
        list.RemoveAll(id => !IsUnlocked((Enums.RougeOptionsType)id));
        return list;
    }
}
