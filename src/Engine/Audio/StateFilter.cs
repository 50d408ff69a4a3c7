namespace Engine;

/// <summary>A state-variable filter of 12 dB an octave, which stays stable while its cut-off moves.</summary>
struct StateFilter
{
    /// <summary>What the filter lets through.</summary>
    public enum Kind
    {
        Low,
        Band,
        High,
    }

    double first,
        second,
        a1,
        a2,
        a3,
        damping;

    /// <summary>Sets the cut-off and the resonance.</summary>
    public void Tune(double hertz, double quality)
    {
        double g = Math.Tan(Math.PI * Math.Min(hertz / Strike.Rate, .45));
        damping = 1 / quality;
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    /// <summary>Filters the next sample.</summary>
    public double Pass(double x, Kind kind)
    {
        double v3 = x - second,
            band = a1 * first + a2 * v3,
            low = second + a2 * first + a3 * v3;
        first = 2 * band - first;
        second = 2 * low - second;
        return kind switch
        {
            Kind.Low => low,
            Kind.Band => damping * band,
            _ => x - damping * band - low,
        };
    }
}
