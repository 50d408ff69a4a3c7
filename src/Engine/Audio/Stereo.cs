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

    // Takes out what only moves the loudspeaker. A loop is run through twice, so that its seam stays whole.
    public void CutRumble(bool loop)
    {
        float share = (float)(1 - Math.Exp(-2 * Math.PI * 28 / Tone.Rate));
        foreach (var channel in Channels)
        {
            float low = 0;
            if (loop)
                foreach (float s in channel)
                    low += (s - low) * share;
            foreach (ref float s in channel.AsSpan())
            {
                low += (s - low) * share;
                s -= low;
            }
        }
    }
}
