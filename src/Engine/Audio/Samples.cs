namespace Engine;

// A finished sound as the mixer reads it: one channel, or left and right in turn.
sealed class Samples
{
    public readonly short[] Data;
    public readonly int Channels;
    public int Length => Data.Length / Channels;
    public float Seconds => (float)Length / Tone.Rate;

    public Samples(Stereo sound, bool wide)
    {
        Channels = wide ? 2 : 1;
        Data = new short[sound.Length * Channels];
        for (int i = 0; i < sound.Length; i++)
        {
            Data[i * Channels] = Short(sound.Left[i]);
            if (wide)
                Data[i * 2 + 1] = Short(sound.Right[i]);
        }
    }

    static short Short(float s) => (short)Math.Clamp(MathF.Round(s * 32767), -32767, 32767);
}
