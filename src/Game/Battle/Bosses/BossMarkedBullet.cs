using System.Numerics;
using Engine;

namespace Game;

/// <summary>Marks the ground first; whoever still stands there when the time is over is hit.</summary>
public abstract class BossMarkedBullet : EnemyBulletBase
{
    /// <summary>The radius of the blow in units, and the seconds for which the ground is marked first.</summary>
    public float redius = 10,
        waitingTime = 1.5f;

    /// <summary>The name of the blow's effect.</summary>
    public string? boomEffectGo;

    protected SceneObject warningGo = null!;
    protected bool isWarning;
    float curWarningTime;

    /// <summary>How long the mark lies before the blow.</summary>
    protected virtual float MarkTime => waitingTime;

    public override void Furnish() =>
        warningGo = WarningZone.Below(Object, ZoneShape.Disc, redius, length: 0, MarkTime);

    public virtual void StartWarning()
    {
        curWarningTime = 0;
        isWarning = true;
        warningGo.Show();
    }

    protected override void UpdateBase()
    {
        if (!isWarning)
            return;
        curWarningTime += Clock.Delta;
        if (curWarningTime < waitingTime)
            return;
        isWarning = false;
        OnWarned();
    }

    protected abstract void OnWarned();

    protected void Blow()
    {
        warningGo.Hide();
        if (boomEffectGo != null)
            Theatre.Instance.Play(boomEffectGo, Object.Position.Flat(), redius, important: true);
        Sounds.PlayerSoundEffect("boss.burst", volume: 1);
        if (IsHeroWithin(redius))
            HurtHero();
    }
}

/// <summary>Strikes from above.</summary>
public sealed class BossThunderBullet : BossMarkedBullet
{
    public override void InitData(int attPower, Vector3 center, Vector2 bound, Enemy enemy)
    {
        base.InitData(attPower, center, bound, enemy);
        StartWarning();
    }

    protected override void OnWarned()
    {
        Blow();
        BulletDie();
    }
}

/// <summary>Thrown by a boss in a high curve once the mark has lain for a while.</summary>
public abstract class BossLobbedBullet : BossMarkedBullet
{
    const float Height = 25;

    public float moveTime = 1;
    public string body = "orb";
    public float bodySize = 2.4f;

    protected SceneObject mode = null!;

    [NonSerialized]
    SceneObject? bossTrans;
    Vector3 from;
    float flown = -1; // seconds; below 0 it is not in the air

    protected override float MarkTime => waitingTime + moveTime;

    public override void Furnish()
    {
        base.Furnish();
        mode = new SceneObject("mode", Object, active: false) { LocalScale = new(bodySize) };
        mode.Add<Figure>().Name = body;
    }

    /// <summary>
    /// Marks the ground where it lies; when the mark's time is over it is thrown there from this boss.
    /// </summary>
    public virtual void InitData(SceneObject bossTrans)
    {
        this.bossTrans = bossTrans;
        flown = -1;
        mode.Hide();
        StartWarning();
    }

    // A dead boss throws nothing.
    protected override void OnWarned()
    {
        if (!bossTrans.IsThere() || m_Enemy.IsHide)
            BulletDie();
        else
        {
            from = bossTrans.Position;
            flown = 0;
            mode.Position = from;
            mode.Show();
        }
    }

    protected override void UpdateBase()
    {
        base.UpdateBase();
        if (flown < 0)
            return;
        flown += Clock.Delta;
        var to = Object.Position;
        var t = MathF.Min(flown / moveTime, 1);
        mode.Position = Vectors.Bend(from, (from + to) / 2 + new Vector3(0, 2 * Height, 0), to, t);
        if (t < 1)
            return;
        flown = -1;
        mode.Hide();
        Land();
    }

    protected abstract void Land();
}

/// <summary>Bursts where it lands, or leaves a pool of poison.</summary>
public sealed class BossCircleBullet : BossLobbedBullet
{
    /// <summary>True leaves a pool of poison; false bursts.</summary>
    public bool isPoison;
    public float poisonTime = 2;

    SceneObject? poisonGo;
    bool isRunPoison;
    float poisoned; // seconds that the pool has lain

    public override void Furnish()
    {
        base.Furnish();
        if (!isPoison)
            return;
        poisonGo = new SceneObject("poison", Object, active: false);
        poisonGo.Add(
            new Effect
            {
                Name = "cloud",
                Size = redius,
                Offset = new(0, -1.5f, 0),
            }
        );
    }

    public override void InitData(SceneObject bossTrans)
    {
        base.InitData(bossTrans);
        isRunPoison = false;
        poisonGo?.Hide();
    }

    protected override void UpdateBase()
    {
        base.UpdateBase();
        if (!isRunPoison)
            return;
        poisoned += Clock.Delta;
        // The hero limits how often poison hurts him.
        if (IsHeroWithin(redius))
            Hero.PoisonHurt(attackPower, m_Enemy, isFar: true);
        if (poisoned >= poisonTime)
            BulletDie();
    }

    protected override void Land()
    {
        if (isPoison)
        {
            warningGo.Hide();
            poisonGo!.Show();
            isRunPoison = true;
            poisoned = 0;
            return;
        }
        Blow();
        BulletDie();
    }
}

/// <summary>Bursts where it lands.</summary>
public sealed class BossBoomBullet : BossLobbedBullet
{
    protected override void Land()
    {
        Blow();
        BulletDie();
    }
}
