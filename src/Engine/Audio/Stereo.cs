namespace Engine;

// Two channels while a sound is being made.
sealed class Stereo(float[] left, float[] right)
{
    public float[] Left = left,
        Right = right;

    public Stereo(int length)
        : this(new float[length], new float[length]) { }

    public int Length => Left.Length;
    public ReadOnlySpan<float[]> Channels => new[] { Left, Right };

    public void Resize(int length)
    {
        Array.Resize(ref Left, length);
        Array.Resize(ref Right, length);
    }

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    public void Add(Stereo other, float gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] += gain * other.Left[i];
            Right[i] += gain * other.Right[i];
        }
    }

    public void Scale(double gain)
    {
        foreach (var channel in Channels)
        foreach (ref float s in channel.AsSpan())
            s *= (float)gain;
    }

    // Leaves all below -9 dB alone and lets nothing pass -3 dB.
    public void Soften()
    {
        const float knee = .355f,
            top = .708f;
        foreach (var channel in Channels)
        foreach (ref float s in channel.AsSpan())
            if (Math.Abs(s) > knee)
                s = MathF.Sign(s) * (knee + (top - knee) * MathF.Tanh((Math.Abs(s) - knee) / (top - knee)));
    }

    // A loop is run through twice, so that its seam stays whole.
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

    public float Pass(float sample)
    {
        low += (sample - low) * share;
        return sample - low;
    }
}
