using Engine;
using Tables;

namespace Game;

/// <summary>A chalk circle that goes with the hero: whoever is inside is slow and hurt again and again.</summary>
[Weapon(Enums.WeaponType.Region)]
public sealed class RegionLauncher : AbstractLauncher
{
    const float Radius = 10; // before the weapon's size
    SceneObject region = null!,
        region_red = null!;
    SceneObject? aura;
    bool isLastSkill; // the red circle has replaced the plain one

    public override void Prepare()
    {
        region = Circle("circle");
        region_red = Circle("circle_red");

        static SceneObject Circle(string effect) =>
            Shot<Region>(
                "region_" + effect,
                Radius,
                model: null,
                region => region.Object.Add(new Effect { Name = effect, Size = Radius }),
                ready: 1
            );
    }

    public override void InitData()
    {
        Pool.RecycleObject(aura);
        aura = null;
        isLastSkill = false;
        OnRefresh();
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        if (aura != null && IsRed && !isLastSkill)
        {
            Pool.RecycleObject(aura);
            aura = Draw(region_red);
            isLastSkill = true;
        }
        aura ??= Draw(region);
        aura.Get<Region>()!.SetInfo(info);
    }

    SceneObject Draw(SceneObject template)
    {
        var circle = Pool.GetObject(template, Object);
        circle.LocalPosition = default;
        circle.LocalRotation = System.Numerics.Quaternion.Identity;
        return circle;
    }
}

/// <summary>The circle itself. It tells each enemy that enters its damage and its slow.</summary>
public sealed class Region : HoldBullet
{
    public float speedDownF = 0.5f;

    public void SetInfo(WeaponSkillInfo info)
    {
        m_Info = info;
        Object.LocalScale = new(info.size);
    }

    // Its launcher hands it the new numbers.
    public override void OnRefreshInfo(Enums.AttributeType type) { }

    protected override void Seize(Enemy enemy) =>
        enemy.StartRegionHurt(
            hitEffect,
            m_Info.cd,
            m_Info.attactPower,
            m_Info.repelCoefficent,
            m_Info.level,
            speedDownF
        );

    protected override void Release(Enemy enemy) => enemy.EndRegionHurt();
}
