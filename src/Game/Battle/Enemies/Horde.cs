using System.Numerics;
using Engine;

namespace Game;

/// <summary>What all enemies share: colours, and sounds that must not pile up when hundreds are hit at once.</summary>
public sealed class Horde : Single<Horde>
{
    const float Gap = 0.1f; // seconds

    /// <summary>The colours of the outlines of elites and of bosses.</summary>
    public readonly Vector3 Elite = LookBook.Shared.Models.Colour("amber"),
        Boss = LookBook.Shared.Models.Colour("ember");

    /// <summary>The tint of a frozen enemy.</summary>
    public readonly Vector3 Frozen = new(0.75f, 1.1f, 1.6f);

    double hitAt = double.MinValue,
        diedAt = double.MinValue;

    /// <summary>Plays the sound of a hit, at most ten times a second.</summary>
    public void SoundOfHit() => Play(SoundType.EnemyHit, ref hitAt);

    /// <summary>Plays the sound of a death, at most ten times a second.</summary>
    public void SoundOfDeath() => Play(SoundType.EnemyDie, ref diedAt);

    static void Play(SoundType type, ref double last)
    {
        var now = World.Current.Clock.GameTime;
        if (now - last < Gap)
            return;
        last = now;
        Sounds.PlaySoundByType(type);
    }
}
