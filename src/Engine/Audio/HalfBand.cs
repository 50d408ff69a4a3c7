using System.Numerics;

namespace Engine;

/// <summary>Brings samples from the double rate of a <see cref="Strike"/> down to the rate of a clip.</summary>
static class HalfBand
{
    const int Taps = 64,
        Middle = 31; // 63 and a zero, for whole vectors
    static readonly float[] weights = Weights();

    /// <summary>Samples of silence that <see cref="Halve"/> needs around the sound.</summary>
    public const int Before = Middle,
        After = 2 * Taps;

    /// <summary>
    /// Filters and halves a sound of <paramref name="length"/> samples that has the silence of <see cref="Before"/> and
    /// <see cref="After"/> around it.
    /// </summary>
    public static float[] Halve(ReadOnlySpan<float> padded, int length)
    {
        var halved = new float[length / 2 + 20];
        for (int i = 0; i < halved.Length; i++)
        {
            var window = padded.Slice(2 * i, Taps);
            var sum = Vector<float>.Zero;
            for (int tap = 0; tap < Taps; tap += Vector<float>.Count)
                sum += new Vector<float>(window[tap..]) * new Vector<float>(weights, tap);
            halved[i] = Vector.Sum(sum);
        }
        return halved;
    }

    static float[] Weights()
    {
        const double cutoff = .23,
            steepness = 8;
        var taps = new double[Taps];
        for (int i = 0; i < Taps - 1; i++)
        {
            double x = i - Middle,
                share = x / (Middle + 1);
            double window = Bessel(steepness * Math.Sqrt(1 - share * share)) / Bessel(steepness);
            taps[i] = window * (x == 0 ? 2 * cutoff : Math.Sin(2 * Math.PI * cutoff * x) / (Math.PI * x));
        }
        double sum = taps.Sum();
        return Array.ConvertAll(taps, tap => (float)(tap / sum));
    }

    static double Bessel(double x)
    {
        double sum = 1,
            term = 1;
        for (int i = 1; i < 30; i++)
        {
            term *= x / 2 / i;
            sum += term * term;
        }
        return sum;
    }
}
