namespace Engine;

/// <summary>
/// A value that moves: "300&gt;1500@130&gt;900@700" starts at 300, is 1500 after 130 ms and 900 after 700 ms. "*1.5" is
/// 1.5 times the unit that the value is read with: the played pitch, or the length of the note.
/// </summary>
readonly struct Glide
{
    readonly record struct Point(double Value, bool Relative, double At);

    readonly Point[] points;
    readonly double factor,
        unit;

    Glide(Point[] points, double unit, double factor)
    {
        this.points = points;
        this.unit = unit;
        this.factor = factor;
    }

    /// <summary>Whether it changes over time.</summary>
    public bool Moves => points.Length > 1;

    /// <summary>Reads a value as recipes write it. A note's name stands for its pitch in Hz.</summary>
    public static Glide Parse(string text) =>
        new(
            Array.ConvertAll(
                text.Split('>'),
                part =>
                {
                    int at = part.IndexOf('@');
                    string value = at < 0 ? part : part[..at];
                    double time = at < 0 ? 0 : Tone.Number(part[(at + 1)..]);
                    return value switch
                    {
                        ['*', .. var factor] => new Point(Tone.Number(factor), Relative: true, time),
                        [var first, ..] when char.IsLetter(first) => new Point(
                            Tone.Hertz(Tone.Key(value)),
                            Relative: false,
                            time
                        ),
                        _ => new Point(Tone.Number(value), Relative: false, time),
                    };
                }
            ),
            unit: 1,
            factor: 1
        );

    /// <summary>The same glide with the unit for its "*" values, and with all values multiplied by a factor.</summary>
    public Glide With(double unit, double factor = 1) => new(points, unit, factor);

    /// <summary>Its first value.</summary>
    public double Start => Value(0);

    /// <summary>
    /// Its value after so many ms. Between two positive values it moves evenly in pitch, otherwise in a straight line.
    /// </summary>
    public double At(double ms)
    {
        if (ms <= points[0].At)
            return Value(0);
        for (int i = 1; i < points.Length; i++)
        {
            if (ms >= points[i].At)
                continue;
            double from = Value(i - 1),
                to = Value(i),
                share = (ms - points[i - 1].At) / (points[i].At - points[i - 1].At);
            return from > 0 && to > 0 ? from * Math.Pow(to / from, share) : from + (to - from) * share;
        }
        return Value(points.Length - 1);
    }

    double Value(int i) => points[i].Value * (points[i].Relative ? unit : 1) * factor;
}
