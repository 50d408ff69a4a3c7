using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>The one attack of a pet. It sleeps on the pet's object until a pet that knows it goes into a run.</summary>
public abstract class PetSkillAbstract(Enums.PetSkillType type) : Component
{
    public readonly Enums.PetSkillType type = type;
    public float attackWaitTime = 0.5f; // seconds of winding up before the shot
    protected PetAtkSkillInfo? m_AtkInfo;
    protected int attackPowerBase = 100;
    protected float cd;

    protected static PetBehaviour Pet => PetBehaviour.Instance;

    public virtual void InitData()
    {
        cd = 0;
        m_AtkInfo = null;
        if (Pets.GetFightingPet() is not { } pet || Config._petConfig.GetInfo(pet.petId) is not { } row)
            return;
        attackPowerBase = row.Power(pet.lv);
        m_AtkInfo = Config._PetAtkSkillConfig.GetInfo(row.audioSkillId);
    }

    protected void Release(Vector3 at) =>
        Pet.SetSkillReleaseFactor(m_AtkInfo!.moveType, m_AtkInfo.rotateType, at, m_AtkInfo.type);
}

/// <summary>An attack that waits, finds a target, lets the pet wind up, and throws something.</summary>
public abstract class PetSkillThrow(Enums.PetSkillType type) : PetSkillAbstract(type)
{
    public float triggerRadius = 50;
    public string m_Clip = "";
    protected SceneObject bullet = null!;
    SceneObject? target;
    Vector3 targetPos;

    [NonSerialized]
    Action? shoot;

    protected abstract SceneObject? FindTarget();
    protected abstract void Shoot(SceneObject bullet, Vector3 at);

    protected override void Frame()
    {
        if (m_AtkInfo == null || !GameState.IsPlaying)
            return;
        Follow();
        cd += Clock.Delta;
        if (cd < m_AtkInfo.cd || FindTarget() is not { } found)
            return;
        cd = 0;
        target = found;
        Follow();
        Release(targetPos);
        After(attackWaitTime, shoot ??= Shoot);
    }

    // A target that has died is aimed at where it last stood.
    void Follow()
    {
        if (target?.Get<IObjectState>() is { IsHide: false })
            targetPos = target.Position;
        else
            target = null;
    }

    void Shoot()
    {
        var shot = Pool.GetObject(bullet);
        shot.LocalScale = new(m_AtkInfo!.size);
        Shoot(shot, targetPos);
        Sounds.PlayerSoundEffect(m_Clip, 1);
    }

    // Puts a shot in front of the pet and turns it to the target.
    protected static void Aim(SceneObject shot, Vector3 at)
    {
        shot.Position = (Pet.Object.Position + Pet.Object.Forward) with { Y = 0 };
        shot.LookAt(at);
    }
}

/// <summary>
/// How a pet hurts: with its own power, more with every level of the run. No upgrade, luck or perk of the hero counts.
/// </summary>
public struct PetPower
{
    PetAtkSkillInfo info;
    public int level,
        baseAttackPower,
        attackPower; // in percent of the base

    public PetPower(PetAtkSkillInfo info, int basePower)
    {
        this.info = info;
        baseAttackPower = basePower;
        Refresh();
    }

    public void Refresh()
    {
        level = Hero.curLevel;
        attackPower = (int)MathF.Round(info.upValue * (level - 1) + info.attactPower);
    }

    public readonly void Hit(Enemy enemy, string? effect) =>
        enemy.EnemyHit_Pet(attackPower, baseAttackPower, effect, info.repelCoefficent);
}
