/*
 * Throws bottles around the hero and lets each burn where it lands. StartBurst fixes the direction
 * of the ring, and each Shoot takes one bottle and gives it its share of the circle. The bottle's
 * InitData starts the flight, whose end calls Land; Burn switches between the flying and the
 * burning state. Live does nothing until then, and afterwards it moves a red fire, counts down its
 * time and recycles it.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Bottles fly out in a ring and leave the ground burning. Red: the fires creep after the hero.</summary>
[Weapon(Enums.WeaponType.BurnBottle)]
public sealed class BurnBottleLauncher : BurstLauncher
{
    const string m_tigClip = "flask",
        m_redRigClip = "flask.red";

    const float interial = 0.15f; // seconds between two bottles

    const float FireRadius = 5; // before the weapon's size
    SceneObject bottle = null!,
        bottle_red = null!;
    float angle; // where the hero looked when the volley began

    protected override bool IsRestingAfterLast => true;

    public override void Prepare()
    {
        comboInterval = interial;
        bottle = Bottle("flask", "fire");
        bottle_red = Bottle("flask_red", "fire_red");

        static SceneObject Bottle(string model, string effect) =>
            Shot<BurnBottle>(
                model,
                FireRadius,
                model: null,
                bottle =>
                {
                    bottle.hitClip = "flask.hit";
                    bottle.bottleGo = new SceneObject("bottleGo", bottle.Object);
                    bottle.bottleGo.Add(new Figure { Name = model, Spin = 700 });
                    bottle.bottleGo.Add(Trails.Behind(width: 0.7f, life: 0.2f, "sun"));
                    bottle.fireEffectGo = new SceneObject("fireEffectGo", bottle.Object);
                    // The same radius goes to the shot and to its effect, so the flames match the
                    // area that hurts.
                    bottle.fireEffectGo.Add(new Effect { Name = effect, Size = FireRadius });
                }
            );
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        // Read once for each volley, so that a hero who turns between two bottles does not bend
        // the ring.
        angle = Hero.Object.Yaw;
    }

    protected override bool Shoot()
    {
        // With info.num 4 and angle 30, comboTime 0, 1, 2 and 3 give 30, 120, 210 and 300 degrees.
        Take<BurnBottle>(IsRed ? bottle_red : bottle).InitData(Vectors.Direction(360f / info.num * comboTime + angle));
        Play(IsRed ? m_redRigClip : m_tigClip);
        return true;
    }
}

/// <summary>One bottle: it flies in an arc, then burns as an area where it lands.</summary>
public sealed class BurnBottle : HoldBullet
{
    const float FlyTime = 0.75f;

    public float flyDistance = 13,
        flyHigh = 15;
    public Ease flyCurve = Ease.Linear;
    public SceneObject bottleGo = null!,
        fireEffectGo = null!;
    int level; // the weapon's, when the bottle was thrown
    bool isBurn;
    float m_KeepTime;

    [NonSerialized]
    Action? land;

    public void InitData(Vector3 direction)
    {
        Burn(false);
        level = m_Info.level;
        // Set at the throw but counted down only after landing, so the flight takes nothing from
        // the burning time.
        m_KeepTime = m_Info.duration;
        var start = Object.Position;
        var end = start + direction * (flyDistance * Options.GetAddValue(Enums.RougeOptionsType.AddDistance));
        // The flight time is fixed, so a longer throw is a faster one: a factor of 1.2 makes 15.6
        // units in the same 0.75 seconds. The callback is kept in a field, and a reused bottle
        // needs no new one.
        Tween.Path(Object, [((start + end) / 2) with { Y = flyHigh }, end], FlyTime).Ease(flyCurve).Then(land ??= Land);
    }

    // In flight it hurts nobody.
    void Burn(bool isOn)
    {
        isBurn = isOn;
        bottleGo.Shown = !isOn;
        fireEffectGo.Shown = isOn;
        Get<Collider>()!.On = isOn;
    }

    void Land()
    {
        Burn(true);
        Theatre.Instance.Play("pop", Object.Position, 3 * m_Info.size, colour: ModelColour("amber"));
        Sounds.PlaySoundByType(SoundType.Skill_BottleBoom);
        Sounds.PlaySoundByType(SoundType.Skill_BurnKeep);
    }

    protected override void Live(float seconds)
    {
        if (!isBurn)
            return;
        base.Live(seconds);
        // A fire exactly at the hero's place stays put, since normalizing a zero vector would give
        // NaN and spoil its position.
        if (level >= WeaponLevel.Red && HeroPlace - Object.Position is var way && way != default)
            Object.Move(Vector3.Normalize(way).Flat() * (m_Info.speed * seconds));
        m_KeepTime -= seconds;
        if (m_KeepTime > 0)
            return;
        Recycle();
        Sounds.StopSoundByType(SoundType.Skill_BurnKeep);
    }
}
