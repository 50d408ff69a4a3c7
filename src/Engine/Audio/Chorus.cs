namespace Engine;

// A second player beside the first: a tap that wanders around 9 ms back, left and right a quarter turn apart.
static class Chorus
{
    public static void Add(Stereo sound, double depth, double hertz, bool loop)
    {
        int length = sound.Length;
        if (loop)
            hertz = Math.Max(1, Math.Round(hertz * length / Tone.Rate)) * Tone.Rate / length; // whole turns
        sound.Left = Channel(sound.Left, 0);
        sound.Right = Channel(sound.Right, Math.PI / 2);

        float[] Channel(float[] x, double phase)
        {
            var y = new float[length];
            float Past(int i) =>
                i >= 0 ? x[i]
                : loop ? x[i + length]
                : 0;
            for (int i = 0; i < length; i++)
            {
                double back = i - (9 + 2.2 * Math.Sin(2 * Math.PI * hertz * i / Tone.Rate + phase)) * Tone.Rate / 1000;
                int whole = (int)Math.Floor(back);
                float between = (float)(back - whole);
                float tap = Past(whole) * (1 - between) + Past(whole + 1) * between;
                y[i] = (float)(x[i] * (1 - .35 * depth) + .8 * depth * tap);
            }
            return y;
        }
    }
}
