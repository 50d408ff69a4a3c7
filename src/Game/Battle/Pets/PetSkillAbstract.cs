using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>The one attack of a pet. It sleeps on the pet's object until a pet that knows it goes into a run.</summary>
public abstract class PetSkillAbstract(Enums.PetSkillType type) : Component
{
    /// <summary>Which of the five attacks this is.</summary>
    public readonly Enums.PetSkillType type = type;

    /// <summary>The seconds of winding up before the shot.</summary>
    public float attackWaitTime = 0.5f;

    /// <summary>The attack's row in the table; null while no pet fights.</summary>
    protected PetAtkSkillInfo? m_AtkInfo;

    /// <summary>The pet's power: the HP that a hit of 100 % takes.</summary>
    protected int attackPowerBase = 100;

    /// <summary>The seconds waited since the last attack.</summary>
    protected float cd;

    /// <summary>The pet on the field.</summary>
    protected static PetBehaviour Pet => PetBehaviour.Instance;

    /// <summary>Wakes the attack with the numbers of the fighting pet.</summary>
    public virtual void InitData()
    {
        cd = 0;
        m_AtkInfo = null;
        if (Pets.GetFightingPet() is not { } pet || Config._petConfig.GetInfo(pet.petId) is not { } row)
            return;
        attackPowerBase = row.Power(pet.lv);
        m_AtkInfo = Config._PetAtkSkillConfig.GetInfo(row.audioSkillId);
    }

    /// <summary>Lets the pet play its attack towards a place.</summary>
    protected void Release(Vector3 at) =>
        Pet.SetSkillReleaseFactor(m_AtkInfo!.moveType, m_AtkInfo.rotateType, at, m_AtkInfo.type);
}

/// <summary>An attack that waits, finds a target, lets the pet wind up, and throws something.</summary>
public abstract class PetSkillThrow(Enums.PetSkillType type) : PetSkillAbstract(type)
{
    /// <summary>How many units from the pet it looks for a target.</summary>
    public float triggerRadius = 50;

    /// <summary>The name of the sound of a throw.</summary>
    public string m_Clip = "";

    /// <summary>The template of what it throws.</summary>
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
        Sounds.PlayerSoundEffect(m_Clip, volume: 1);
    }

    /// <summary>Puts a shot in front of the pet and turns it to the target.</summary>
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

    /// <summary>The hero's level when the power was last worked out.</summary>
    public int level;

    /// <summary>The pet's power: the HP that a hit of 100 % takes.</summary>
    public int baseAttackPower;

    /// <summary>The damage of a hit, in percent of the pet's power.</summary>
    public int attackPower;

    /// <summary>The power of this attack for a pet of that base power, at the hero's present level.</summary>
    public PetPower(PetAtkSkillInfo info, int basePower)
    {
        this.info = info;
        baseAttackPower = basePower;
        Refresh();
    }

    /// <summary>Works the power out anew from the hero's level.</summary>
    public void Refresh()
    {
        level = Hero.curLevel;
        attackPower = (int)MathF.Round(info.upValue * (level - 1) + info.attactPower);
    }

    /// <summary>Hits an enemy with this power and shows the named effect at it.</summary>
    public readonly void Hit(Enemy enemy, string? effect) =>
        enemy.EnemyHit_Pet(attackPower, baseAttackPower, effect, info.repelCoefficent);
}
