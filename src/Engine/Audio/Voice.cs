namespace Engine;

/// <summary>One sound in the mix. A stopped voice keeps its clip but does not count as playing.</summary>
public sealed class Voice
{
    /// <summary>What it plays.</summary>
    public AudioClip? Clip;

    /// <summary>Its volume from 0 to 1, and the factor on its speed.</summary>
    public float Volume = 1,
        Pitch = 1;

    /// <summary>Whether it begins again at its end.</summary>
    public bool Loop;

    /// <summary>True silences it; it goes on from the same place afterwards.</summary>
    public bool Paused;

    /// <summary>True from <see cref="Play"/> until it is stopped or has played out.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>True from <see cref="Play"/> until the end of that frame, when it really starts.</summary>
    internal bool Asked;

    /// <summary>Whether an owner holds it; see <see cref="Audio.Borrow"/>.</summary>
    internal bool Borrowed;

    /// <summary>How many times it has started. The mixer sees a new start by this.</summary>
    internal int Starts;

    /// <summary>The seconds that are left of it, and the random factor on this play's volume.</summary>
    internal float Left,
        Level = 1;

    /// <summary>The semitones by which this play is shifted.</summary>
    internal double Shift;

    /// <summary>When it started, in ms.</summary>
    internal double Started;

    /// <summary>The samples of this play; null while they are not rendered.</summary>
    internal Samples? Samples;

    /// <summary>
    /// Plays its clip from the start. It counts as playing at once, so that the limits hold within one frame.
    /// </summary>
    public void Play()
    {
        Asked = Clip != null;
        IsPlaying = Asked;
    }

    /// <summary>Stops it.</summary>
    public void Stop()
    {
        Asked = false;
        IsPlaying = false;
    }

    /// <summary>Whether it is playing this clip.</summary>
    public bool Plays(AudioClip clip) => IsPlaying && Clip == clip;
}
