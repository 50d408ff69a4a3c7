using Tables;

namespace Game;

// What a level-up offers.
public sealed partial class RougeOptionsMgr
{
    const int Slots = 6; // different weapons, and different attributes, that one run can hold
    const int TopLevel = WeaponLevel.Red - 1; // of a boost, and of a weapon without its partner

    static readonly Enums.RougeOptionsType[] all =
    [
        .. Enum.GetValues<Enums.RougeOptionsType>().Where(type => type != Enums.RougeOptionsType.RecoveryHp),
    ];

    /// <summary>The cards of one choice. <paramref name="times"/> counts the level-ups: 1 at the first.</summary>
    public List<RougeOptionStr> GenerateOptionInfo(int times, int num)
    {
        var ids = HashSetRandomNew(times, num);
        if (times <= 1 && Run.GetCurStageType == Enums.StageType.Normal)
            ids = ReviseRougeList(ids);
        return ids.ConvertAll(id => RougeOptionStrInit(id, GetSkillNumByType(id) + 1));
    }

    /// <summary>Draws so many different upgrades; the heal alone when nothing is left to offer.</summary>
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
            var from = BattleDice.Percent(chance) ? weapons : others;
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
        return [.. all.Where(type => IsUnlocked(type) && HasRoomFor(type))];

        bool HasRoomFor(Enums.RougeOptionsType type)
        {
            if (_dicRouge.TryGetValue(type, out var held))
                return held.level < TopLevel || IsReadyForRed(held);
            return IsWeapon(type) ? !isFullOfWeapons : !isFullOfAttributes;
        }
    }

    bool IsUnlocked(Enums.RougeOptionsType type)
    {
        // The critical boost only steers the draw of the wizard's spells.
        if (!IsWeapon(type))
            return type != Enums.RougeOptionsType.AddCritical || CheckTobbleQuennetSkill();
        if (!WeaponSys.HasLauncher((Enums.WeaponType)type))
            return false;
        return CardRules.FromGear.Contains(type) ? _dicRouge.ContainsKey(type) : IsUnLockedSkill(type);
    }

    // A weapon can turn red when it is at its top level and its partner boost is held.
    bool IsReadyForRed(RougeOptionStr held) =>
        IsWeapon(held.type) && held.level == TopLevel && _dicRouge.ContainsKey((Enums.RougeOptionsType)held.redMust);

    /// <summary>
    /// The chance in percent that a card is a weapon. It falls with the hero's level, and faster in a hard run.
    /// </summary>
    public int CalculateWeaponProbability(int times)
    {
        var rule = Settings.rougeWeaponParamList;
        var first = rule[0];
        var least = rule[1];
        var fall = rule[2] * (times - 1);
        return (int)MathF.Max(MathF.Round(first - paramsX3 * fall), MathF.Round(least / paramsX3));
    }

    /// <summary>Puts the weapons that an early stage introduces into its first choice, unlocked or not.</summary>
    public List<Enums.RougeOptionsType> ReviseRougeList(List<Enums.RougeOptionsType> oldList)
    {
        var forced = CardRules.IntroducedBy(Run.GetCurChapterId);
        List<Enums.RougeOptionsType> revised = [.. oldList];
        foreach (var type in forced)
            if (!revised.Contains(type) && revised.FindIndex(other => !forced.Contains(other)) is >= 0 and var place)
                revised[place] = type;
        return revised;
    }

    /// <summary>Whether the account has unlocked this weapon. Boosts and worn weapons are never on that list.</summary>
    public bool IsUnLockedSkill(Enums.RougeOptionsType type) => lockedWeaponList.Contains(type);

    /// <summary>Takes the weapons that this run cannot offer out of a list of ids, and returns it.</summary>
    public List<int> RemoveUnLockedAndSomeWeapon(List<int> list)
    {
        list.RemoveAll(id => !IsUnlocked((Enums.RougeOptionsType)id));
        return list;
    }
}
