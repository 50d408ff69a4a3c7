using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Sparks that find their target. Red: one of four great spells, whichever the hero's lore brings.
[Weapon(Enums.WeaponType.MagicalSpell)]
public sealed class MagicalSpellLauncher : SingleLauncher
{
    const int Sides = 12,
        Frozen = 7,
        Flame = 8,
        LifeDie = 9,
        DivineSword = 10;

    public float shootInterival = 0.05f;
    SceneObject bomb,
        frozen,
        flame,
        lifeDie,
        sword;
    SceneObject? flameGo; // one for the whole run
    bool isComboShoot;
    int comnoNum; // sparks of this burst so far
    float comboCd;

    public MagicalSpellLauncher() => attackQueueId = 1;

    protected override bool IsBusy => isComboShoot || flameGo is { IsActive: true };

    public override void Prepare()
    {
        bomb = Spell<Magical_FlyBomb>("wisp", 0.8f, 4, 18, () => Trail(0.8f, "azure"));
        sword = Spell<Magical_DivineSword>("sword", 1.2f, 2, 12, () => Trail(1.1f, "ice"));
        frozen = Spell<Magical_Frozen>("frostword", 0, 1.2f, 1, () => new Effect { Name = "frostword", Size = 16 });
        lifeDie = Spell<Magical_LifeDie>(
            "lastcircle",
            0,
            1.1f,
            1,
            () => new Effect { Name = "lastcircle", Size = Magical_LifeDie.radius }
        );
        flame = Shot<Magical_Flame>(
            "flamebreath",
            0,
            null,
            fire =>
            {
                fire.hitClip = "flask.hit";
                fire.Object.Add(new Effect { Name = "flamebreath" });
            },
            1
        );

        static Trail Trail(float width, string colour) =>
            new()
            {
                Delay = 0.1f,
                Width = width,
                Life = 0.28f,
                Offset = new(0, 1, 0),
                Colour = Theatre.Instance.Book.Models.Colour(colour),
            };

        // What flies has a model, the others an effect.
        static SceneObject Spell<T>(string name, float radius, float life, int ready, Func<Component> look)
            where T : AbstractBullet, new() =>
            Shot<T>(
                name,
                radius,
                radius > 0 ? name : null,
                spell =>
                {
                    spell.hitClip = "wisp.hit";
                    spell.Add<PoolObject>().lifeTime = life;
                    spell.Object.Add(look());
                },
                ready
            );
    }

    public override void InitData()
    {
        base.InitData();
        attactCd = 0;
        isComboShoot = false;
        Pool.RecycleObject(flameGo);
        flameGo = null;
    }

    protected override void Frame()
    {
        base.Frame();
        if (isComboShoot && GameState.IsPlaying)
            ShootCombo();
    }

    protected override void Release()
    {
        switch (curLevel)
        {
            case <= 5:
                isComboShoot = true;
                comnoNum = 0;
                comboCd = 0;
                break;
            case Frozen:
                Take<Magical_Frozen>(frozen).InitData();
                Play("frost");
                break;
            case Flame:
                Breathe();
                break;
            case LifeDie:
                Take<Magical_LifeDie>(lifeDie).InitData();
                Play("lastcircle");
                break;
            case DivineSword:
                ThrowSwords();
                Play("swords");
                break;
            default:
                World.Log.Once("no great spell is known");
                break;
        }
    }

    // A spark without a target is lost.
    void ShootCombo()
    {
        comboCd += Clock.Delta;
        if (comboCd < shootInterival - Hair)
            return;
        comboCd = 0;
        if (curLevel <= 5 && Player.Instance.GetEnyoneEnemy(attackQueueId) is { } target)
        {
            var aside = BattleDice.Between(30, 89) * (BattleDice.Percent(50) ? 1 : -1);
            var spark = Take<Magical_FlyBomb>(bomb);
            spark.Object.Yaw = Vector3.UnitZ.AngleTo(target.Position - Object.Position) + aside;
            spark.InitData(target);
            Play("wisp");
        }
        if (++comnoNum >= info.num)
            isComboShoot = false;
    }

    void Breathe()
    {
        if (flameGo == null)
        {
            flameGo = Pool.GetObject(flame, Object);
            flameGo.LocalPosition = default;
            flameGo.LocalRotation = Quaternion.Identity;
            flameGo.LocalScale = Vector3.One;
        }
        flameGo.Show();
        flameGo.Get<Magical_Flame>()!.InitData(info);
    }

    // One at somebody, the others to sides drawn by lot.
    void ThrowSwords()
    {
        var aim = Player.Instance.GetEnyoneEnemy(attackQueueId) is { } target
            ? Vector3.UnitZ.AngleTo(target.Position - Object.Position)
            : Object.Yaw;
        var (side, taken) = (0, 1);
        for (var i = 0; i < info.num; i++)
        {
            if (i > 0 && info.num < Sides)
            {
                while ((taken & 1 << side) != 0)
                    side = BattleDice.Between(0, Sides - 1);
                taken |= 1 << side;
            }
            var thrown = Take<Magical_DivineSword>(sword);
            thrown.Object.Yaw = aim + side * 360f / Sides;
            thrown.InitData();
        }
    }
}

// What worn guns give counts for these once an attribute has gone up.
public abstract class MagicalBullet : PiercingBullet
{
    public override void OnRefreshInfo(Enums.AttributeType type)
    {
        base.OnRefreshInfo(type);
        bulletPower = PowerAnd(Perks.gunDamageUp);
    }
}

// Bends towards its target, more and more, and bursts at it.
public sealed class Magical_FlyBomb : MagicalBullet
{
    const float Arrived = 1;

    public float entryBoomRadius = 3;
    SceneObject? targetTrans;
    Vector3 targetPos;
    float moveTime;

    public void InitData(SceneObject target)
    {
        targetTrans = target;
        targetPos = target.Position;
        moveTime = 0;
        Launch();
    }

    protected override void Live(float seconds)
    {
        // Of the dead the last place counts.
        if (targetTrans?.Get<IObjectState>() is { IsHide: false })
            targetPos = targetTrans.Position;
        else
            targetTrans = null;
        moveTime += seconds;
        Object.Yaw += Object.Forward.AngleTo(targetPos - Object.Position) * MathF.Min(moveTime, 1);
        base.Live(seconds);
        if (Vector3.Distance(Object.Position, targetPos) >= Arrived)
            return;
        Explode();
        Recycle();
    }

    // The burst hurts it.
    protected override void Strike(Enemy enemy) { }

    protected override void AfterHit(Enemy? enemy) => Explode();

    void Explode()
    {
        var radius = entryBoomRadius * m_Info.size;
        Theatre.Instance.Play("pop", Object.Position, radius);
        HitAround(radius, bulletPower);
    }
}

// After a moment everybody near is ice.
public sealed class Magical_Frozen : AbstractBullet
{
    public float dieTime = 0.5f,
        radius = 50;

    [NonSerialized]
    Action? freeze;

    public void InitData() =>
        After(
            dieTime,
            freeze ??= () =>
                Director.OnIceBlock("frostbite", m_Info.attactPower, m_Info.duration, radius, Object.Position)
        );
}

// A fan of fire that goes with the hero.
public sealed class Magical_Flame : AbstractBullet
{
    public float angle = 60,
        length = 10,
        attackInterival = 0.2f;
    float lifeTime,
        hurtCd;

    public void InitData(WeaponSkillInfo info)
    {
        m_Info = info;
        lifeTime = 0;
        hurtCd = 0;
        Get<Effect>()!.Size = length * info.size;
    }

    protected override void Live(float seconds)
    {
        lifeTime += seconds;
        if (lifeTime >= m_Info.duration)
        {
            Object.Hide();
            return;
        }
        hurtCd += seconds;
        if (hurtCd < attackInterival)
            return;
        hurtCd = 0;
        var fan = Area.Sector(Object.Position, length * m_Info.size, Object.Yaw, angle);
        foreach (var enemy in EnemiesIn(fan))
            Hit(enemy, m_Info.attactPower, enemy.Object.Position);
        BreakCrates(fan);
        PlayClip();
    }
}

// Closes after a moment and strikes all who are inside, once.
public sealed class Magical_LifeDie : AbstractBullet
{
    public const float radius = 14;

    public float dieTime = 0.5f;

    [NonSerialized]
    Action? strike;

    Area Zone => Area.Disc(Object.Position, radius * m_Info.size);

    public void InitData()
    {
        BreakCrates(Zone);
        After(dieTime, strike ??= Strike);
    }

    void Strike()
    {
        foreach (var enemy in EnemiesIn(Zone))
            Hit(enemy, m_Info.attactPower, enemy.Object.Position);
        BreakCrates(Zone);
        PlayClip();
    }
}

public sealed class Magical_DivineSword : MagicalBullet
{
    public void InitData() => Launch();
}
