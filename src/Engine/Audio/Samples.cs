namespace Engine;

/// <summary>A sound as the mixer reads it: one channel, or left and right in turn.</summary>
sealed class Samples
{
    volatile int ready;

    /// <summary>The samples; with two channels, left and right in turn.</summary>
    public readonly short[] Data;

    /// <summary>1 or 2.</summary>
    public readonly int Channels;

    /// <summary>The sample at which a loop goes on after its end.</summary>
    public readonly int LoopStart;

    /// <summary>How many samples each channel has when the sound is whole.</summary>
    public int Length => Data.Length / Channels;

    /// <summary>How long it is when it is whole.</summary>
    public float Seconds => (float)Length / Tone.Rate;

    /// <summary>How many samples have been made: a song grows on another thread while it plays.</summary>
    public int Ready => ready;

    /// <summary>The farthest sample that the mixer has come to.</summary>
    public volatile int Heard;

    /// <summary>
    /// Makes room for so many samples in each channel; <paramref name="wide"/> gives it two channels.
    /// </summary>
    public Samples(int length, int loopStart = 0, bool wide = true)
    {
        Channels = wide ? 2 : 1;
        // Neither cleared nor ever moved, so that a song takes up room only as far as it has been played.
        Data = GC.AllocateUninitializedArray<short>(length * Channels, pinned: true);
        LoopStart = loopStart;
    }

    /// <summary>Takes a finished sound; without <paramref name="wide"/>, only its left channel.</summary>
    public Samples(Stereo sound, bool wide)
        : this(sound.Length, wide: wide) => Append(sound);

    /// <summary>Takes as much of the sound as there is room for.</summary>
    public void Append(Stereo sound)
    {
        int from = ready;
        int count = Math.Min(sound.Length, Length - from);
        for (int i = 0; i < count; i++)
        {
            Data[(from + i) * Channels] = Short(sound.Left[i]);
            if (Channels == 2)
                Data[(from + i) * 2 + 1] = Short(sound.Right[i]);
        }
        ready = from + count;
    }

    static short Short(float s) => (short)Math.Clamp(MathF.Round(s * 32767), -32767, 32767);
}
