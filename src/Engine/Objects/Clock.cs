namespace Engine;

/// <summary>Which clock something runs on: game time, which stands in a pause, or real time.</summary>
public enum TimeKind
{
    Game,
    Real,
}

/// <summary>
/// Every clock that the game may ask. Its values stay the same through a frame, and nothing else asks the machine for
/// the time.
/// </summary>
public sealed class Clock
{
    /// <summary>The seconds of one fixed tick.</summary>
    public const float TickLength = 0.02f;

    /// <summary>The longest frame that the game plays, in seconds; a longer one is cut to this.</summary>
    public const float FrameLimit = 0.1f;

    double ticks;

    /// <summary>Game seconds since the start. They stand still while <see cref="TimeScale"/> is 0.</summary>
    public double GameTime { get; private set; }

    /// <summary>Real seconds since the start, without the time in which the game was covered.</summary>
    public double RealTime { get; private set; }

    /// <summary>
    /// Game seconds for looks that swing or turn for ever. After a thousand turns, long before a <c>float</c> gets too
    /// coarse for them, they begin anew.
    /// </summary>
    public float SwingTime => (float)(GameTime % (1000 * Math.Tau));

    /// <summary>The length of this frame in game seconds.</summary>
    public float Delta { get; private set; }

    /// <summary>The length of this frame in real seconds, at most <see cref="FrameLimit"/>.</summary>
    public float RealDelta { get; private set; }

    /// <summary>The length of this frame as the machine measured it: a stall of 2 s counts as 2 s.</summary>
    public float RawDelta { get; private set; }

    /// <summary>
    /// How many sixtieths of a real second ended in this frame, for rules that count frames at 60 a second.
    /// </summary>
    public int Ticks { get; private set; }

    /// <summary>How many frames have begun.</summary>
    public long FrameNumber { get; private set; }

    /// <summary>Game seconds for each real second. A change acts from the next frame on.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>True while an ad or a purchase sheet covers the game. Both clocks stand then.</summary>
    public bool Covered { get; set; }

    /// <summary>Where the date comes from: the machine, unless a test puts its own in.</summary>
    public Func<DateTimeOffset> Device { get; set; } = () => DateTimeOffset.Now;

    /// <summary>The device's local date and time.</summary>
    public DateTime Now => Device().DateTime;

    /// <summary>The device's date and time in UTC.</summary>
    public DateTime UtcNow => Device().UtcDateTime;

    /// <summary>The device's time in milliseconds since 1970.</summary>
    public long UnixMilliseconds => Device().ToUnixTimeMilliseconds();

    /// <summary>The length of this frame on one of the clocks, in seconds.</summary>
    public float DeltaOf(TimeKind kind) => kind == TimeKind.Game ? Delta : RealDelta;

    /// <summary>The seconds since the start on one of the clocks.</summary>
    public double TimeOf(TimeKind kind) => kind == TimeKind.Game ? GameTime : RealTime;

    /// <summary>Converts a share that is meant for each frame at 60 a second into the share for this frame.</summary>
    public float PerFrame(float share) => 1 - MathF.Pow(1 - share, 60 * Delta);

    /// <summary>
    /// Begins a frame of <paramref name="real"/> seconds, which the machine measured as <paramref name="raw"/>.
    /// </summary>
    internal void Advance(float real, float raw)
    {
        FrameNumber++;
        RawDelta = raw;
        RealDelta = Covered ? 0 : real;
        Delta = RealDelta * TimeScale;
        RealTime += RealDelta;
        GameTime += Delta;
        ticks += RealDelta * 60;
        Ticks = (int)(ticks + 1e-4);
        ticks -= Ticks;
    }

    /// <summary>
    /// Sets the frame's length and the game time for a fixed tick, and returns the values to put back afterwards.
    /// </summary>
    internal (float Delta, double Time) Enter(float delta, double time)
    {
        var outside = (Delta, GameTime);
        Delta = delta;
        GameTime = time;
        return outside;
    }
}
