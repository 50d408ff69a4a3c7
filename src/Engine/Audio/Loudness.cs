namespace Engine;

/// <summary>Measures how loud people find a sound, in LUFS (ITU-R BS.1770).</summary>
static class Loudness
{
    const int Block = Tone.Rate / 100,
        Window = 40;

    /// <summary>The loudness of the loudest 400 ms. The silence around a shorter sound counts.</summary>
    public static double Loudest(Stereo sound)
    {
        var energy = Energy(sound);
        double sum = 0,
            most = 1e-12;
        for (int i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= Window ? energy[i - Window] : 0);
            most = Math.Max(most, sum);
        }
        return Level(most);
    }

    /// <summary>The loudness of the whole piece without its pauses.</summary>
    public static double Whole(Stereo sound)
    {
        var energy = Energy(sound);
        var windows = new List<double>();
        for (int i = 0; i + Window <= energy.Length; i += 10)
            windows.Add(energy.AsSpan(i, Window).ToArray().Sum());
        windows.RemoveAll(w => Level(w) < -70);
        if (windows.Count == 0)
            return -99;
        double gate = Level(windows.Average()) - 10;
        return Level(windows.Where(w => Level(w) > gate).Average());
    }

    static double Level(double energy) => -.691 + 10 * Math.Log10(energy / (Block * Window) + 1e-15);

    static double[] Energy(Stereo sound)
    {
        var energy = new double[(sound.Length + Block - 1) / Block];
        foreach (var channel in sound.Channels)
        {
            // The ear's weighting at 44.1 kHz: a shelf for the head, then a high-pass.
            var shelf = new Biquad(
                1.5308412300503478,
                -2.6509799951547297,
                1.169079079921587,
                -1.6636551132560204,
                .7125954280732254
            );
            var high = new Biquad(1, -2, 1, -1.989169673629796, .9891990357870393);
            for (int i = 0; i < channel.Length; i++)
            {
                double s = high.Pass(shelf.Pass(channel[i]));
                energy[i / Block] += s * s;
            }
        }
        return energy;
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double first,
            second;

        public double Pass(double x)
        {
            double y = b0 * x + first;
            first = b1 * x - a1 * y + second;
            second = b2 * x - a2 * y;
            return y;
        }
    }
}
