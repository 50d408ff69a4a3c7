using Tables;

namespace Game;

// Levels that come besides the level-up: the offer after a pick, the roulette, and red weapons at a run's start.
public sealed partial class RougeOptionsMgr
{
    const int RouletteSlots = 16;

    /// <summary>
    /// Rolls for the offer of a further level after a pick: a weapon as it is and a level higher, or an empty list. A
    /// weapon that can turn red comes first.
    /// </summary>
    public List<RougeOptionStr> GetRougeGradeUpItem(out bool isGradeUp, Enums.RougeOptionsType type)
    {
        isGradeUp = false;
        var ready = _dicRouge.Values.Where(IsReadyForRed).Select(held => held.type).ToList();
        if (ready.Count > 0)
        {
            if (!BattleDice.Percent(Account.Probality_InsideLevelUp_Red))
                return [];
            var drawn = BattleDice.Any(ready);
            if (!ready.Contains(type))
                type = drawn;
        }
        else if (
            !IsWeapon(type)
            || GetSkillNumByType(type) >= TopLevel
            || !BattleDice.Percent(Account.Probality_InsideLevelUp_Normal)
        )
            return [];

        isGradeUp = true;
        var level = GetSkillNumByType(type);
        return [RougeOptionStrInit(type, level), RougeOptionStrInit(type, level + 1)];
    }

    /// <summary>How many levels each held upgrade can still win in the roulette.</summary>
    public OrderedDictionary<Enums.RougeOptionsType, int> GetAllRougeOptionsDic()
    {
        var remaining = new OrderedDictionary<Enums.RougeOptionsType, int>();
        foreach (var held in _dicRouge.Values)
        {
            var rest = LevelsLeft(held);
            if (rest > 0)
                remaining[held.type] = rest;
        }
        return remaining;
    }

    int LevelsLeft(RougeOptionStr held)
    {
        var rest = MaxLevel(held.type) - held.level;
        if (!IsWeapon(held.type) || rest <= 0)
            return rest;
        if (held.level < TopLevel)
            return TopLevel - held.level;
        // The wizard's spell is chosen on a card, never won.
        return held.type != Enums.RougeOptionsType.MagicalSpell && IsReadyForRed(held) ? 1 : 0;
    }

    /// <summary>The highest level that the tables have for a weapon or a boost.</summary>
    public static int MaxLevel(Enums.RougeOptionsType type) =>
        IsWeapon(type)
            ? Config._weaponSkillConfig.MaxLevel((Enums.WeaponType)type)
            : Config._attributeSkillConfig.MaxLevel((Enums.AttributeType)type);

    /// <summary>
    /// Fills the sixteen slots of the roulette and chooses its winners, which lie side by side. <paramref
    /// name="idList"/> gets their slots.
    /// </summary>
    public List<Enums.RougeOptionsType> HorseLamp(int number, out List<int> idList)
    {
        var remaining = GetAllRougeOptionsDic();
        var levels = remaining.Values.Sum();
        if (levels == 0)
        {
            idList = [BattleDice.Between(0, RouletteSlots - 1)];
            return [.. Enumerable.Repeat(Enums.RougeOptionsType.RecoveryHp, RouletteSlots)];
        }
        // The roulette pays one, three or five prizes, and never more than there are levels to win.
        if (levels < number)
            number = levels > 2 ? 3 : 1;

        var shown = remaining.Keys.ToList();
        var slots = new List<Enums.RougeOptionsType>();
        for (var i = 0; i < RouletteSlots; i++)
            slots.Add(BattleDice.Any(shown));

        var winners = new List<Enums.RougeOptionsType>();
        while (winners.Count < number)
        {
            // A weapon that is one level below its top is completed first.
            var near = shown.FindAll(type =>
                IsWeapon(type) && remaining[type] > 0 && MaxLevel(type) == GetSkillNumByType(type) + 1
            );
            var winner = BattleDice.Any(near.Count > 0 ? near : shown);
            if (remaining[winner] == 0)
                continue;
            remaining[winner]--;
            winners.Add(winner);
        }

        idList = [];
        var start = BattleDice.Between(0, RouletteSlots - 1);
        for (var i = 0; i < number; i++)
        {
            var slot = (start + 1 + i) % RouletteSlots;
            idList.Add(slot);
            slots[slot] = winners[i];
        }
        return slots;
    }

    /// <summary>Gives so many random weapons in their red form, without their partners.</summary>
    public void RandomSomeRedSkill(int num)
    {
        var own = StartWeapon();
        var candidates = all.Where(type =>
                IsWeapon(type)
                && WeaponSys.HasLauncher((Enums.WeaponType)type)
                && (CardRules.FromGear.Contains(type) ? type == own : IsUnLockedSkill(type))
            )
            .ToList();
        for (; num > 0 && candidates.Count > 0; num--)
        {
            var weapon = BattleDice.Any(candidates);
            candidates.Remove(weapon);
            for (var level = 0; level <= TopLevel; level++)
                ChooseRogeOption(weapon);
        }
    }

    /// <summary>
    /// The weapon that the hero starts with: the one on trial, else the worn one, else the plain gun.
    /// </summary>
    public Enums.RougeOptionsType StartWeapon()
    {
        var piece = Account.GetTryId();
        if (piece == 0 && Bag.CheckWearEquipment((int)Enums.EquipmentType.Weapon, out var worn))
            piece = Bag.GetEquipmentData(worn)?.equipmentIndex ?? 0;
        return Config._equipmentConfig.GetInfo(piece) is { rougouSkillId: > 0 } row
            ? (Enums.RougeOptionsType)row.rougouSkillId
            : Enums.RougeOptionsType.GunOrigin;
    }
}
