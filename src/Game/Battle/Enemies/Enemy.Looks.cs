using System.Numerics;
using Engine;
using Tables;

namespace Game;

// How it looks: clips, colours, the squash of a hit, and the marks of what lasts on it. Plain update code: there are
// hundreds.
public sealed partial class Enemy
{
    /// <summary>A boss's two sets of colours: between its skills, and during one.</summary>
    public const int CalmColours = 1,
        WildColours = 2;

    const float SwellTime = 0.5f;
    const float FlashTime = 0.05f;

    /// <summary>The share by which it grows before an attack.</summary>
    public float swell = 0.3f;

    // From above a change of size is easily missed, so it also glows.
    static readonly Vector3 swellGlow = new(0.45f, 0.12f, 0.1f);

    // A boss is hit ten times a second: a full flash would strobe, and wash out the glow that announces its skills.
    const float BossFlash = 0.07f;

    /// <summary>Whether it changes colour before it does harm, as bosses do.</summary>
    public bool isChangeMat;
    public Vector3 normalColor_1 = Vector3.One,
        crizyColor_1,
        normalColor_2 = new(1.15f, 0.85f, 0.85f),
        crizyColor_2 = new(0.34f, 0.03f, 0.06f);

    [NonSerialized]
    Figure anim = null!;
    Vector3 tint,
        tintTo,
        glow,
        glowTo;
    float attackIn; // seconds until the attack that it swells for
    float recolour; // seconds that are left of a change of colour
    float squashHalf,
        squashed = float.MaxValue; // seconds in and out again

    // A story may show it without ever setting it up, so it must look whole from the start.
    protected override void Enabled()
    {
        base.Enabled();
        anim.Dissolve = 0;
        tint = Vector3.One;
        glow = default;
        attackIn = 0;
        Paint();
    }

    void Dress()
    {
        var looks = Horde.Instance;
        anim.Dissolve = 0;
        anim.HullColour = m_Type switch
        {
            Enums.EnemyType.Special => looks.Elite,
            Enums.EnemyType.Boss => looks.Boss,
            _ => null,
        };
        tint = Vector3.One * (m_Type == Enums.EnemyType.Boss ? 1 : LookDice.Between(0.93f, 1.05f));
        tintTo = tint;
        glow = default;
        glowTo = default;
        recolour = 0;
        squashed = float.MaxValue;
        deadFor = -1;
        attackIn = 0;
        Paint();
        PlayAnimation("Walk", speed: 1);
    }

    /// <summary>Plays a clip of its model; a missing one is only logged.</summary>
    public void PlayAnimation(string clipName, float speed)
    {
        if (!HasClip(clipName))
            return;
        anim.Play(clipName, fade: 0.05f);
        anim.Speed = speed;
    }

    /// <summary>Plays a clip when the running one is over.</summary>
    public void CrossAnimationQueue(string clipName)
    {
        if (HasClip(clipName))
            anim.Queue(clipName, fade: 0.1f);
    }

    bool HasClip(string clipName)
    {
        if (anim.Model.ClipIndex(clipName) >= 0)
            return true;
        World.Log.Info(Object.Name + " ::: Animation is null ::: " + clipName);
        return false;
    }

    /// <summary>Fades a boss to its calm or its wild colours, over so many seconds.</summary>
    public void ChangeOrgMaterialColor(int changId, float time)
    {
        if (!isChangeMat || changId is not (CalmColours or WildColours))
            return;
        (tintTo, glowTo) = changId == CalmColours ? (normalColor_1, crizyColor_1) : (normalColor_2, crizyColor_2);
        recolour = MathF.Max(time, 1e-3f);
    }

    void Flash()
    {
        if (m_Type == Enums.EnemyType.Boss)
            anim.Flash(FlashTime, BossFlash);
        else
            anim.Flash(FlashTime);
        Horde.Instance.SoundOfHit();
    }

    void ShowHit(string? effect)
    {
        if (effect != null)
            Theatre.Instance.Play(effect, InSight(towardsHero: 0.7f), MathF.Max(1, Radius * 0.7f));
    }

    // Before its body, as the camera sees it: inside a large one nothing would be seen. The shares are of what its radius
    // has more than a common enemy's.
    Vector3 InSight(float towardsHero)
    {
        const float Common = 1.2f,
            Up = 1,
            Nearer = 3;
        var more = MathF.Max(0, Radius - Common);
        var place = Object.Position;
        if (more == 0)
            return place;
        var blow = (HeroPlace - place).Flat();
        if (blow != default)
            place += Vector3.Normalize(blow) * (towardsHero * more);
        place.Y += Up * more;
        return place + Vector3.Normalize(Theatre.Instance.View.Camera.Eye - place) * (Nearer * more);
    }

    /// <summary>Announces an attack that is due in so many seconds. It is only a look and delays nothing.</summary>
    public void SwellUntil(float seconds) => attackIn = seconds;

    void StartSquash(float seconds)
    {
        squashHalf = seconds * 0.5f;
        squashed = 0;
    }

    void Look(float seconds)
    {
        if (deadFor >= 0)
        {
            FallApart(seconds);
            return;
        }
        if (squashed < 2 * squashHalf)
        {
            squashed += seconds;
            var t = squashed / squashHalf;
            t = t < 1 ? MathF.Sin(t * MathF.PI / 2) : 1 - MathF.Sin(MathF.Min(t - 1, 1) * MathF.PI / 2);
            Object.LocalScale = new(normalSize * (1 - 0.2f * t));
        }
        if (recolour > 0)
        {
            var share = MathF.Min(seconds / recolour, 1);
            recolour -= seconds;
            tint = Vector3.Lerp(tint, tintTo, share);
            glow = Vector3.Lerp(glow, glowTo, share);
        }
        attackIn -= seconds;
        Paint();
    }

    void Paint()
    {
        var swollen = attackIn is > 0 and < SwellTime ? 1 - attackIn / SwellTime : 0;
        anim.Tint = IsFrozen ? Horde.Instance.Frozen : tint;
        anim.Glow = glow + swellGlow * swollen;
        anim.Swell = swell * swollen;
    }

    // The marks are drawn along with the enemy, so they need no objects of their own.
    public override void Show(Stage stage)
    {
        if (IsHide)
            return;
        var moment = Moment.At(InSight(towardsHero: 0), Radius * 2 + 0.8f, Clock.SwingTime);
        if (isDizzy)
            Book.Effects.Get("stunned").Show(stage, moment);
        moment.Size = Radius;
        if (IsBeeding())
            Book.Effects.Get(Player.beedEffect).Show(stage, moment);
        moment.Place = Object.Position;
        if (m_Type == Enums.EnemyType.Special && deadFor < 0)
            Book.Effects.Get("elite_ring").Show(stage, moment);
        if (iceBlockEffect != null)
            Book.Effects.Get(iceBlockEffect).Show(stage, moment);
    }
}
