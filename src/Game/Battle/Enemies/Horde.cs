using System.Numerics;
using Engine;

namespace Game;

/// <summary>What all enemies share: colours, and sounds that must not pile up when hundreds are hit at once.</summary>
public sealed class Horde : Single<Horde>
{
    const float LeastGap = 0.08f,
        MostGap = 0.15f; // seconds

    /// <summary>The colours of the outlines of elites and of bosses.</summary>
    public readonly Vector3 Elite = LookBook.Shared.Models.Colour("amber"),
        Boss = LookBook.Shared.Models.Colour("ember");

    /// <summary>The tint of a frozen enemy.</summary>
    public readonly Vector3 Frozen = new(0.75f, 1.1f, 1.6f);

    double nextHit,
        nextDeath;

    /// <summary>Plays the sound of a hit, unless one has just sounded.</summary>
    public void SoundOfHit() => Play(SoundType.EnemyHit, ref nextHit);

    /// <summary>Plays the sound of a death, unless one has just sounded.</summary>
    public void SoundOfDeath() => Play(SoundType.EnemyDie, ref nextDeath);

    static void Play(SoundType type, ref double next)
    {
        var now = World.Current.Clock.GameTime;
        if (now < next)
            return;
        // With a fixed gap a crowd's hits would fall into an even beat.
        next = now + LookDice.Between(LeastGap, MostGap);
        Sounds.PlaySoundByType(type);
    }
}
