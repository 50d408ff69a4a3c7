namespace Engine;

/// <summary>
/// Makes a sound seem played by two: it adds an echo whose delay wanders around 9 ms, differently left and right.
/// </summary>
sealed class Chorus(double depth, double hertz)
{
    const int Memory = 1024; // samples, a power of two beyond the farthest tap

    readonly Stereo past = new(Memory);
    int now;

    /// <summary>Changes the next piece of the sound in place.</summary>
    public void Pass(Stereo sound)
    {
        for (int i = 0; i < sound.Length; i++, now++)
        {
            var (sin, cos) = Math.SinCos(2 * Math.PI * hertz * now / Tone.Rate);
            sound.Left[i] = Pass(sound.Left[i], past.Left, sin);
            sound.Right[i] = Pass(sound.Right[i], past.Right, cos);
        }
    }

    float Pass(float sample, float[] line, double wander)
    {
        line[now & (Memory - 1)] = sample;
        double back = now - (9 + 2.2 * wander) * Tone.Rate / 1000;
        int whole = (int)Math.Floor(back);
        float tap = float.Lerp(line[whole & (Memory - 1)], line[(whole + 1) & (Memory - 1)], (float)(back - whole));
        return (float)(sample * (1 - .35 * depth) + .8 * depth * tap);
    }
}
