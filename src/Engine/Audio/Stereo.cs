namespace Engine;

/// <summary>The two channels of a sound while it is being made.</summary>
sealed class Stereo(float[] left, float[] right)
{
    /// <summary>The samples, from -1 to 1.</summary>
    public float[] Left = left,
        Right = right;

    /// <summary>Silence of so many samples.</summary>
    public Stereo(int length)
        : this(new float[length], new float[length]) { }

    /// <summary>How many samples each channel has.</summary>
    public int Length => Left.Length;

    /// <summary>Both channels, for loops over them.</summary>
    public ReadOnlySpan<float[]> Channels => new[] { Left, Right };

    /// <summary>Cuts it off, or lengthens it with silence.</summary>
    public void Resize(int length)
    {
        Array.Resize(ref Left, length);
        Array.Resize(ref Right, length);
    }

    /// <summary>Makes it silent.</summary>
    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    /// <summary>Mixes in another sound that is at least as long, times a factor.</summary>
    public void Add(Stereo other, float gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] += gain * other.Left[i];
            Right[i] += gain * other.Right[i];
        }
    }

    /// <summary>Multiplies all samples by a factor.</summary>
    public void Scale(double gain)
    {
        foreach (var channel in Channels)
        foreach (ref float s in channel.AsSpan())
            s *= (float)gain;
    }

    /// <summary>Rounds off its peaks: what is below -9 dB stays as it is, and nothing passes -3 dB.</summary>
    public void Soften()
    {
        const float knee = .355f,
            top = .708f;
        foreach (var channel in Channels)
        foreach (ref float s in channel.AsSpan())
            if (Math.Abs(s) > knee)
                s = MathF.Sign(s) * (knee + (top - knee) * MathF.Tanh((Math.Abs(s) - knee) / (top - knee)));
    }

    /// <summary>
    /// Takes out all below 28 Hz. A loop is run through the filter twice, so that it has no click at its seam.
    /// </summary>
    public void CutRumble(bool loop)
    {
        foreach (var channel in Channels)
        {
            var filter = new RumbleFilter();
            if (loop)
                foreach (float s in channel)
                    filter.Pass(s);
            foreach (ref float s in channel.AsSpan())
                s = filter.Pass(s);
        }
    }
}

/// <summary>Takes out what only moves the loudspeaker: all below 28 Hz.</summary>
struct RumbleFilter
{
    static readonly float share = (float)(1 - Math.Exp(-2 * Math.PI * 28 / Tone.Rate));

    float low;

    /// <summary>Filters the next sample.</summary>
    public float Pass(float sample)
    {
        low += (sample - low) * share;
        return sample - low;
    }
}
