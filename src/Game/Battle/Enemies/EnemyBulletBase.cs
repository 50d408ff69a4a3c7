using System.Numerics;
using Engine;

namespace Game;

/// <summary>Anything that an enemy or a boss throws at the hero.</summary>
public abstract class EnemyBulletBase : Body, IFurnished
{
    /// <summary>Its speed, in units a second.</summary>
    public float speed = 20;

    /// <summary>The seconds that it lives.</summary>
    public float liftTime = 10;

    /// <summary>Whether the hero's guards can catch it, whatever the name says.</summary>
    public bool isDestroyed;

    /// <summary>Whether the curse on enemy shots makes it stronger.</summary>
    public bool isCanFiveHurt = true;

    /// <summary>The HP that it takes from the hero.</summary>
    public int attackPower = 1;

    /// <summary>The middle of the arena, for a boss's shot.</summary>
    protected Vector3 m_Center;

    /// <summary>The arena's width and depth, for a boss's shot.</summary>
    protected Vector2 m_Bound;

    /// <summary>The enemy that threw it.</summary>
    [NonSerialized]
    protected Enemy m_Enemy = null!;
    protected bool isDie = true;

    protected override FrameGroup Group => FrameGroup.EnemyShots;

    /// <summary>Sets it going, with its damage in HP, the arena's middle and size, and who threw it.</summary>
    public virtual void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        attackPower = isCanFiveHurt ? attPower * Hero.GetEnemyBullletHurtMul : attPower;
        m_Center = center;
        m_Bound = bound;
        m_Enemy = enemy;
        isDie = false;
    }

    protected virtual void UpdateBase() { }

    protected sealed override void Frame()
    {
        if (!isDie && Clock.Delta > 0 && GameState.IsPlaying)
            UpdateBase();
    }

    /// <summary>False once it has ended, and while the battle stands.</summary>
    protected bool CanTouch => !isDie && GameState.IsPlaying;

    /// <summary>Whether the hero stands within so many units of it.</summary>
    protected bool IsHeroWithin(float radius) => Object.IsWithin(radius, HeroPlace);

    /// <summary>Hurts the hero by its power times a factor.</summary>
    /// <param name="isFar">True counts as a shot for the hero's perks, false as a touch.</param>
    protected void HurtHero(float factor = 1, bool isFar = true) =>
        Hero.CutHp((int)MathF.Round(factor * attackPower), m_Enemy, isFar);

    /// <summary>Ends it and gives it back to its pool.</summary>
    public void BulletDie()
    {
        if (isDie)
            return;
        isDie = true;
        EnemyShots.RemoveBullet(Object);
    }

    /// <summary>
    /// Lowers its model and puts a glow under it. A shot flies at chest height, but drawn there the eye could not judge
    /// where it will hit.
    /// </summary>
    public virtual void Furnish()
    {
        if (Get<Figure>() is not { } figure)
            return;
        figure.Offset = new(0, -BossSkillComponent.ShotHeight, 0);
        Object.Add(new Effect { Name = "shot_glow", Offset = figure.Offset });
    }
}

/// <summary>A component that builds child objects once, on its template; copies bring them along.</summary>
public interface IFurnished
{
    /// <summary>Adds the children and effects, after enemies.txt has set the component's fields.</summary>
    void Furnish();
}

/// <summary>Flies straight on and ends at the hero.</summary>
public class EnemyBullet : EnemyBulletBase
{
    float curMoveTime;

    public EnemyBullet() => isDestroyed = true;

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        curMoveTime = 0;
    }

    protected override void UpdateBase()
    {
        Object.Move(Object.Forward * (speed * Clock.Delta));
        curMoveTime += Clock.Delta;
        if (curMoveTime >= liftTime)
            BulletDie();
    }

    protected override void Enter(Collider other)
    {
        if (!CanTouch)
            return;
        HurtHero();
        Theatre.Instance.Play("shot_burst", Object.Position);
        BulletDie();
    }
}

/// <summary>Lies where its thrower fell, and bursts.</summary>
public sealed class EnemyBullet_Explsion : EnemyBulletBase
{
    /// <summary>How many units the burst reaches, and the factor on its damage (1 is the thrower's attack).</summary>
    public float radius = 5,
        damagePercent = 1;
    public string? effect;

    float curLifteTime;
    SceneObject? warningGo;

    public override void Furnish() =>
        warningGo = WarningZone.Below(Object, ZoneShape.Disc, radius, length: 0, liftTime);

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        curLifteTime = 0;
        warningGo?.Show();
    }

    protected override void UpdateBase()
    {
        curLifteTime += Clock.Delta;
        if (curLifteTime < liftTime)
            return;
        if (effect != null)
            Theatre.Instance.Play(effect, Object.Position, radius, important: true);
        Sounds.PlayerSoundEffect("boss.burst", volume: 0.7f);
        if (IsHeroWithin(radius))
            HurtHero(damagePercent);
        BulletDie();
    }
}

/// <summary>A cloud that hurts whoever stays in it.</summary>
public sealed class EnemyBullet_Poison : EnemyBulletBase
{
    /// <summary>The cloud's radius in units, the factor on its damage, and the seconds between two hurts.</summary>
    public float radius = 5,
        damagePercent = 1,
        interivalTime = 1;
    public string effect = "cloud";

    float curHurtTime,
        curLifteTime;
    bool isHurt;

    public override void Furnish() => Object.Add(new Effect { Name = effect, Size = radius });

    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        curHurtTime = 0;
        curLifteTime = 0;
        isHurt = true;
    }

    protected override void UpdateBase()
    {
        if (!isHurt)
            isHurt = (curHurtTime += Clock.Delta) >= interivalTime;
        else if (IsHeroWithin(radius))
        {
            HurtHero(damagePercent);
            isHurt = false;
            curHurtTime = 0;
        }
        curLifteTime += Clock.Delta;
        if (curLifteTime >= liftTime)
            BulletDie();
    }
}
