namespace Engine;

// State-variable filter, 12 dB an octave; stays calm when its cut-off moves.
struct StateFilter
{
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

    public void Tune(double hertz, double quality)
    {
        double g = Math.Tan(Math.PI * Math.Min(hertz / Strike.Rate, .45));
        damping = 1 / quality;
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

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
