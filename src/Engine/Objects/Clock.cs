namespace Engine;

public enum TimeKind
{
    Game,
    Real,
}

// Every clock the game may ask. Values stand still for the whole frame; nobody else asks the machine for the time.
public sealed class Clock
{
    public const float TickLength = 0.02f;
    public const float FrameLimit = 0.1f;

    double ticks;

    // Seconds since the start. Game time stands while the scale is 0.
    public double GameTime { get; private set; }
    public double RealTime { get; private set; }

    // Length of this frame: scaled, unscaled, and as the machine measured it (a 2 s stall counts as 2 s).
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }
    public float RawDelta { get; private set; }

    // Whole 1/60 s of real time that ended in this frame, for rules that count pictures.
    public int Ticks { get; private set; }
    public long FrameNumber { get; private set; }

    // Acts from the next frame on.
    public float TimeScale { get; set; } = 1;

    // While an ad or purchase sheet covers the game, both clocks stand.
    public bool Covered { get; set; }

    // The device's date. Tests set Now; the window follows the machine.
    public Func<DateTimeOffset> Device { get; set; } = () => DateTimeOffset.Now;
    public DateTime Now => Device().DateTime;
    public DateTime UtcNow => Device().UtcDateTime;
    public long UnixMilliseconds => Device().ToUnixTimeMilliseconds();

    public float DeltaOf(TimeKind kind) => kind == TimeKind.Game ? Delta : RealDelta;

    public double TimeOf(TimeKind kind) => kind == TimeKind.Game ? GameTime : RealTime;

    // A share given "per frame" at 60 frames a second, made true to the length of this one.
    public float PerFrame(float share) => 1 - MathF.Pow(1 - share, 60 * Delta);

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

    // Inside a fixed tick, length and time read as the tick's own.
    internal (float Delta, double Time) Enter(float delta, double time)
    {
        var outside = (Delta, GameTime);
        Delta = delta;
        GameTime = time;
        return outside;
    }
}
