using Engine;
using Tables;

namespace Game;

// The weapons held in this run with their levels, and the numbers they fight with: table, upgrades and bonuses together.
public sealed class WeaponSkillManager : Single<WeaponSkillManager>
{
    public WeaponSkillConfig config = new();
    public readonly Dictionary<Enums.WeaponType, int> dicWeapons = [];
    public readonly Signal<Enums.WeaponType> OnLevelUpWeaponAction = new();

    public WeaponSkillInfo? weaponInfo,
        baseInfo; // the last record that was asked for, and its row

    // Shares of every weapon's wait that perks take away; a hero's share on top of what lasts.
    public float cdReduction,
        cdReduction_one,
        cdReduction_RecoveryHp,
        cdReduction_Challenge,
        cdReduction_pet;
    public float duration_heroSkin;

    const float MostCdReduction = 0.2f;

    // Each run begins with bare hands.
    public void Loading()
    {
        config = Config._weaponSkillConfig;
        dicWeapons.Clear();
        cdReduction =
            cdReduction_one =
            cdReduction_RecoveryHp =
            cdReduction_Challenge =
            cdReduction_pet =
            duration_heroSkin =
                0;
    }

    public void LeveUpWeapon(Enums.WeaponType type, out int level)
    {
        level = dicWeapons.GetValueOrDefault(type);
        if (!config.IsAtMaxLevel(type, level))
            level++;
        dicWeapons[type] = level;
    }

    /// <summary>The weapon's row in the table, without any bonus; none for a weapon without rows.</summary>
    public WeaponSkillInfo? GetWeaponInfo(Enums.WeaponType type, int level) => config.GetInfo(type, level);

    // A record of the asker's own: it stays as it is until the asker fetches another.
    public WeaponSkillInfo GetCurWeaponInfo(Enums.WeaponType type)
    {
        var level = dicWeapons[type];
        if (type == Enums.WeaponType.MagicalSpell && level > 5)
            level = Options.GetCurTobbleSkillLevel(1);
        baseInfo =
            GetWeaponInfo(type, level) ?? throw new InvalidOperationException($"weapon {type} has no level {level}");
        var info = weaponInfo = baseInfo.Copy();
        info.name = Language.GetMessageByTextId(info.nameId);
        info.des = Language.GetMessageByTextId(info.desId);

        info.attactPower = (int)MathF.Round(Factor(Enums.RougeOptionsType.AddPower) * info.attactPower);
        info.size *= Factor(Enums.RougeOptionsType.AddDistance);
        info.cd *=
            (
                2
                - Factor(Enums.RougeOptionsType.AddCd)
                - cdReduction
                - cdReduction_RecoveryHp
                - cdReduction_one
                - cdReduction_pet
            ) * (1 - cdReduction_Challenge);
        info.cd = MathF.Max(info.cd, info.limitCd);
        info.duration *= Factor(Enums.RougeOptionsType.AddKeepTime) + duration_heroSkin;
        info.speed *= Factor(Enums.RougeOptionsType.AddBulletSpeed);
        return info;
    }

    static float Factor(Enums.RougeOptionsType type) => Options.GetAddValue(type);

    public void AddCdReduction(float step)
    {
        cdReduction = MathF.Min(cdReduction + step, MostCdReduction);
        RefreshCD();
    }

    public void CdReduction_One(float step)
    {
        cdReduction_one = step;
        RefreshCD();
    }

    public void AddCdReduction_RecoveryHp(float percent)
    {
        cdReduction_RecoveryHp = percent;
        RefreshCD();
    }

    public void SetCdReduction_Challenge(float step)
    {
        cdReduction_Challenge = step;
        RefreshCD();
    }

    public void CdReduction_Pet(float step)
    {
        cdReduction_pet = step;
        RefreshCD();
    }

    public void SetDuration_heroSkin(float pra) => duration_heroSkin = pra;

    public void RefreshCD()
    {
        if (WeaponSys.IsThere)
            WeaponSys.Instance.RefreshLauncher();
    }
}
