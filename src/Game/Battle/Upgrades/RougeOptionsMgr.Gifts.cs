using Engine;
using Tables;

namespace Game;

// Levels that come besides the level-up: the offer after a pick, the roulette, and red weapons at a run's start.
public sealed partial class RougeOptionsMgr
{
    const int RouletteSlots = 16;

    // After "type" was taken: one weapon as it is and a level higher, or nothing. A weapon that is ready for red comes first.
    public List<RougeOptionStr> GetRougeGradeUpItem(out bool isGradeUp, Enums.RougeOptionsType type)
    {
        isGradeUp = false;
        var account = Account;
        var ready = _dicRouge.Values.Where(IsReadyForRed).Select(held => held.type).ToList();
        if (ready.Count > 0)
        {
            if (BattleDice.Between(0, 99) >= account.Probality_InsideLevelUp_Red)
                return [];
            var drawn = BattleDice.Any(ready);
            if (!ready.Contains(type))
                type = drawn;
        }
        else if (
            !IsWeapon(type)
            || GetSkillNumByType(type) >= TopLevel
            || BattleDice.Between(0, 99) >= account.Probality_InsideLevelUp_Normal
        )
            return [];

        isGradeUp = true;
        var level = GetSkillNumByType(type);
        return [RougeOptionStrInit(type, level), RougeOptionStrInit(type, level + 1)];
    }

    // How many levels each held upgrade can still take.
    public OrderedDictionary<Enums.RougeOptionsType, int> GetAllRougeOptionsDic()
    {
        var remaining = new OrderedDictionary<Enums.RougeOptionsType, int>();
        foreach (var held in _dicRouge.Values)
        {
            var rest = MaxLevel(held.type) - held.level;
            if (IsWeapon(held.type) && rest > 0)
                rest =
                    held.level < TopLevel ? TopLevel - held.level
                    : held.type != Enums.RougeOptionsType.MagicalSpell && IsReadyForRed(held) ? 1
                    : 0;
            if (rest > 0)
                remaining[held.type] = rest;
        }
        return remaining;
    }

    static int MaxLevel(Enums.RougeOptionsType type) =>
        IsWeapon(type)
            ? Config._weaponSkillConfig.MaxLevel((Enums.WeaponType)type)
            : Config._attributeSkillConfig.MaxLevel((Enums.AttributeType)type);

    // The roulette's slots, and which of them win: side by side, the one where it starts not among them.
    public List<Enums.RougeOptionsType> HorseLamp(int number, out List<int> idList)
    {
        var remaining = GetAllRougeOptionsDic();
        var levels = remaining.Values.Sum();
        if (levels == 0)
        {
            idList = [BattleDice.Between(0, RouletteSlots - 1)];
            return [.. Enumerable.Repeat(Enums.RougeOptionsType.RecoveryHp, RouletteSlots)];
        }
        if (levels < number)
            number = levels > 2 ? 3 : 1;

        var shown = remaining.Keys.ToList();
        var slots = new List<Enums.RougeOptionsType>();
        for (var i = 0; i < RouletteSlots; i++)
            slots.Add(BattleDice.Any(shown));

        var winners = new List<Enums.RougeOptionsType>();
        while (winners.Count < number)
        {
            // Whatever is one level below its top is completed first.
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

    // Each climbs to the top of its table, partner or not.
    public void RandomSomeRedSkill(int num)
    {
        var own = StartWeapon();
        var candidates = all.Where(type =>
                IsWeapon(type)
                && WeaponSys.HasLauncher((Enums.WeaponType)type)
                && (IsEquipment(type) ? type == own : IsUnLockedSkill(type))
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

    // The weapon on trial, else the worn one, else the plain gun.
    public Enums.RougeOptionsType StartWeapon()
    {
        var pieces = Bag;
        var piece = Account.GetTryId();
        if (piece == 0 && pieces.CheckWearEquipment((int)Enums.EquipmentType.Weapon, out var worn))
            piece = pieces.GetEquipmentData(worn)?.equipmentIndex ?? 0;
        return Config._equipmentConfig.GetInfo(piece) is { rougouSkillId: > 0 } row
            ? (Enums.RougeOptionsType)row.rougouSkillId
            : Enums.RougeOptionsType.GunOrigin;
    }
}
