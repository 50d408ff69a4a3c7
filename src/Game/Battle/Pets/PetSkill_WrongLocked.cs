using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// A beam that takes hold of the nearest enemy and does not let go while that one lives and stays near.
/// </summary>
public sealed class PetSkill_WrongLocked() : PetSkillAbstract(Enums.PetSkillType.WrongLocked)
{
    public float triggerRadius = 50;

    /// <summary>Where the beam begins; null begins it at the pet.</summary>
    public SceneObject? createPos;
    bool isHurt; // its wait is over: it is looking for a target, or holding one
    Bullet_WrongLocked? wrongLockedMode;
    SceneObject? targetGo;

    public override void InitData()
    {
        base.InitData();
        wrongLockedMode?.Object.Destroy();
        if (m_AtkInfo == null)
            return;
        wrongLockedMode = new SceneObject("tangle", createPos ?? Object).Add<Bullet_WrongLocked>();
        wrongLockedMode.Object.LocalScale = new(m_AtkInfo.size);
        wrongLockedMode.InitData(m_AtkInfo, attackPowerBase);
        SetTargetState(false);
    }

    protected override void Frame()
    {
        if (m_AtkInfo == null || !GameState.IsPlaying)
            return;
        if (!isHurt && (cd += Clock.Delta) >= m_AtkInfo.cd)
        {
            cd = 0;
            isHurt = true;
        }
        if (!isHurt)
            return;
        if (targetGo == null)
        {
            targetGo = Pet.GetCloseInEnemy(triggerRadius);
            if (targetGo != null)
                SetTargetState(true);
        }
        else if (targetGo.Get<Enemy>() is not { IsHide: false } || !targetGo.IsWithin(triggerRadius, Object.Position))
            SetTargetState(false);
    }

    public void SetTargetState(bool isHaveTarget)
    {
        wrongLockedMode!.Object.Shown = isHaveTarget;
        if (isHaveTarget)
        {
            wrongLockedMode.SetTarget(targetGo!);
            Release(targetGo!.Position);
            Pet.SetAttackTrans(targetGo);
            Sounds.PlayerSoundEffect("tangle", volume: 1);
            return;
        }
        targetGo = null;
        isHurt = false;
        Pet.SetRotateType(PetBehaviour.AsAlways);
    }
}

/// <summary>The beam: it grows to its target, then hurts it ten times a second.</summary>
public sealed class Bullet_WrongLocked : AbstractBullet
{
    const float GrowTime = 0.2f,
        AimHeight = 4;

    public float hurtCd = 0.1f;
    PetPower power;
    Enemy? targetEnumy;
    Effect scaleGo = null!; // as long as the way to the target
    SceneObject lastEffectTrans = null!;
    bool isStartShield; // it has reached its target and hurts
    float grown,
        hurtTime;

    public void InitData(PetAtkSkillInfo info, int basePower)
    {
        m_AtkInfo = info;
        power = new(info, basePower);
        hurtTime = 0;
        targetEnumy = null;
        scaleGo = new SceneObject("scaleGo", Object).Add(new Effect { Name = "tangle" });
        lastEffectTrans = new SceneObject("lastEffectTrans", Object);
        lastEffectTrans.Add(new Effect { Name = "tangle_end" });
    }

    public void SetTarget(SceneObject target)
    {
        targetEnumy = target.Get<Enemy>();
        grown = 0;
        isStartShield = false;
        power.Refresh();
        lastEffectTrans.Hide();
        Stretch();
    }

    protected override void Live(float seconds)
    {
        if (targetEnumy == null)
            return;
        if (!isStartShield)
        {
            grown = MathF.Min(1, grown + seconds / GrowTime);
            isStartShield = grown == 1;
            lastEffectTrans.Shown = isStartShield;
        }
        else if ((hurtTime += seconds) >= hurtCd - 1e-4f)
        {
            hurtTime = 0;
            power.Hit(targetEnumy, hitEffect);
        }
        Stretch();
    }

    void Stretch()
    {
        var aim = targetEnumy!.Object.Position;
        scaleGo.Object.LookAt(aim);
        scaleGo.Size = Vector3.Distance(Object.Position, aim with { Y = AimHeight }) * grown;
        lastEffectTrans.Position = aim;
    }
}
