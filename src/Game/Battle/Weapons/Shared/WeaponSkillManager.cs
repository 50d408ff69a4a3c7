using Engine;
using Tables;

namespace Game;

/// <summary>
/// The weapons held in this run with their levels, and the numbers they fight with: table, upgrades and bonuses
/// together.
/// </summary>
public sealed class WeaponSkillManager : Single<WeaponSkillManager>
{
    public WeaponSkillConfig config = new();

    /// <summary>The level of each weapon that is held.</summary>
    public readonly Dictionary<Enums.WeaponType, int> dicWeapons = [];

    /// <summary>Tells the weapon that has just been gained or has gained a level.</summary>
    public readonly Signal<Enums.WeaponType> OnLevelUpWeaponAction = new();

    /// <summary>The record that <see cref="GetCurWeaponInfo"/> returned last.</summary>
    public WeaponSkillInfo? weaponInfo;

    /// <summary>The table's row from which that record was made.</summary>
    public WeaponSkillInfo? baseInfo;

    /// <summary>Shares of every weapon's wait that perks take away.</summary>
    public float cdReduction,
        cdReduction_one,
        cdReduction_RecoveryHp,
        cdReduction_Challenge,
        cdReduction_pet;

    /// <summary>The share by which the hero's perk lengthens the effects of weapons.</summary>
    public float duration_heroSkin;

    [Amount(Perk.HasteFromInstantKills)]
    const float MostCdReductionShare = 0.2f;

    /// <summary>Forgets all weapons and bonuses, at the start of a run.</summary>
    public void Loading()
    {
        config = Config._weaponSkillConfig;
        dicWeapons.Clear();
        cdReduction = 0;
        cdReduction_one = 0;
        cdReduction_RecoveryHp = 0;
        cdReduction_Challenge = 0;
        cdReduction_pet = 0;
        duration_heroSkin = 0;
    }

    /// <summary>Raises a weapon by one level, unless it is at its top.</summary>
    public void LeveUpWeapon(Enums.WeaponType type, out int level)
    {
        level = dicWeapons.GetValueOrDefault(type);
        if (!config.IsAtMaxLevel(type, level))
            level++;
        dicWeapons[type] = level;
    }

    /// <summary>The weapon's row in the table, without any bonus; none for a weapon without rows.</summary>
    public WeaponSkillInfo? GetWeaponInfo(Enums.WeaponType type, int level) => config.GetInfo(type, level);

    /// <summary>
    /// A held weapon's numbers with all boosts and bonuses. The record is the caller's own: later upgrades do not
    /// change it.
    /// </summary>
    public WeaponSkillInfo GetCurWeaponInfo(Enums.WeaponType type)
    {
        var level = dicWeapons[type];
        if (type == Enums.WeaponType.MagicalSpell && level >= WeaponLevel.Red)
            level = Options.GetCurTobbleSkillLevel(userId: 1);
        baseInfo =
            GetWeaponInfo(type, level) ?? throw new InvalidOperationException($"weapon {type} has no level {level}");
        var info = baseInfo.Copy();
        weaponInfo = info;
        info.name = Language.GetMessageByTextId(info.nameId);
        info.des = Language.GetMessageByTextId(info.desId);

        info.attactPower = (int)MathF.Round(Factor(Enums.RougeOptionsType.AddPower) * info.attactPower);
        info.size *= Factor(Enums.RougeOptionsType.AddDistance);
        var wait =
            2
            - Factor(Enums.RougeOptionsType.AddCd)
            - cdReduction
            - cdReduction_RecoveryHp
            - cdReduction_one
            - cdReduction_pet;
        info.cd *= wait * (1 - cdReduction_Challenge);
        info.cd = MathF.Max(info.cd, info.limitCd);
        info.duration *= Factor(Enums.RougeOptionsType.AddKeepTime) + duration_heroSkin;
        info.speed *= Factor(Enums.RougeOptionsType.AddBulletSpeed);
        return info;
    }

    static float Factor(Enums.RougeOptionsType type) => Options.GetAddValue(type);

    /// <summary>Takes a further share off every weapon's wait for the rest of the run, up to a fifth.</summary>
    public void AddCdReduction(float step)
    {
        cdReduction = MathF.Min(cdReduction + step, MostCdReductionShare);
        RefreshCD();
    }

    /// <summary>Sets the share that is taken off the wait for a moment after an instant kill.</summary>
    public void CdReduction_One(float step)
    {
        cdReduction_one = step;
        RefreshCD();
    }

    /// <summary>Sets the share that is taken off the wait for a moment after a recovery.</summary>
    public void AddCdReduction_RecoveryHp(float percent)
    {
        cdReduction_RecoveryHp = percent;
        RefreshCD();
    }

    /// <summary>Sets the share that the day's blessing takes off every weapon's wait.</summary>
    public void SetCdReduction_Challenge(float step)
    {
        cdReduction_Challenge = step;
        RefreshCD();
    }

    /// <summary>Sets the share that the pet's skill takes off every weapon's wait.</summary>
    public void CdReduction_Pet(float step)
    {
        cdReduction_pet = step;
        RefreshCD();
    }

    /// <summary>Sets the share by which the effects of weapons last longer.</summary>
    public void SetDuration_heroSkin(float pra) => duration_heroSkin = pra;

    public void RefreshCD()
    {
        if (WeaponSys.IsThere)
            WeaponSys.Instance.RefreshLauncher();
    }
}
