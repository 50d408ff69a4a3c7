namespace Engine;

/// <summary>The echo of a room: eight delay lines that feed each other and lose their highs.</summary>
sealed class Reverb
{
    static readonly int[] lengths = [1031, 1327, 1523, 1871, 2053, 2311, 2539, 2801];

    readonly float[][] lines = new float[8][];
    readonly int[] at = new int[8];
    readonly float[] fade = new float[8],
        dull = new float[8];
    readonly float[] beforeLeft,
        beforeRight;
    readonly float softness = (float)(1 - Math.Exp(-2 * Math.PI * 5000 / Tone.Rate));
    int before;

    /// <summary>A room whose echo takes <paramref name="tail"/> ms to fall by 60 dB.</summary>
    public Reverb(double tail)
    {
        double size = Math.Clamp(tail / 900, .35, 1);
        for (int i = 0; i < 8; i++)
        {
            int length = (int)(lengths[i] * size);
            lines[i] = new float[length];
            fade[i] = (float)Math.Pow(10, -3.0 * length / (tail / 1000 * Tone.Rate));
        }
        beforeLeft = new float[(int)(.008 * Tone.Rate * size)];
        beforeRight = new float[beforeLeft.Length];
    }

    /// <summary>Takes the next sample and returns only its echo.</summary>
    public (float Left, float Right) Pass(float left, float right)
    {
        (left, beforeLeft[before]) = (beforeLeft[before], left);
        (right, beforeRight[before]) = (beforeRight[before], right);
        if (++before == beforeLeft.Length)
            before = 0;

        Span<float> heard = stackalloc float[8];
        float shared = 0;
        for (int i = 0; i < 8; i++)
        {
            heard[i] = lines[i][at[i]];
            dull[i] += (heard[i] - dull[i]) * softness;
            shared += dull[i] * fade[i];
        }
        for (int i = 0; i < 8; i++)
        {
            lines[i][at[i]] = (i % 2 == 0 ? left : right) + dull[i] * fade[i] - shared / 4;
            if (++at[i] == lines[i].Length)
                at[i] = 0;
        }
        return ((heard[0] - heard[2] + heard[4] - heard[6]) / 2, (heard[1] - heard[3] + heard[5] - heard[7]) / 2);
    }

    /// <summary>
    /// Adds an echo of <paramref name="tail"/> ms to a whole sound, at the level <paramref name="mix"/> from 0 to 1.
    /// </summary>
    public static void Add(Stereo sound, double mix, double tail)
    {
        sound.Resize(sound.Length + (int)(tail / 1000 * Tone.Rate));
        var room = new Reverb(tail);
        for (int i = 0; i < sound.Length; i++)
        {
            var (left, right) = room.Pass(sound.Left[i], sound.Right[i]);
            sound.Left[i] += (float)mix * left;
            sound.Right[i] += (float)mix * right;
        }
    }
}
