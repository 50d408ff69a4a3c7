using System.Numerics;

namespace Engine;

/// <summary>How a tween reads and writes what it changes.</summary>
sealed record Access(Func<object, Vector4> Get, Action<object, Vector4> Set);

/// <summary>
/// One running tween or sequence. Records are pooled; one that is over is freed only after the frame's walk.
/// </summary>
sealed class TweenRecord
{
    // A tween is over so many seconds early, or rounding would make it one frame too long.
    const float Early = 1e-4f;

    /// <summary>Goes up with each new use, so that an old handle finds nothing.</summary>
    public int Life;

    /// <summary>True once it has ended or was killed.</summary>
    public bool Over;

    /// <summary>The clock that it runs on.</summary>
    public TimeKind Clock;

    /// <summary>The seconds before it begins, and the seconds of one loop.</summary>
    public float Delay,
        Length;

    /// <summary>The second of its sequence at which it begins.</summary>
    public float Start;

    /// <summary>For a sequence, the second at which the part that was added last begins.</summary>
    public float LastStart;

    /// <summary>How many times it plays; 0 is without end.</summary>
    public int Loops;

    /// <summary>Whether every second loop runs backwards.</summary>
    public bool Yoyo;

    /// <summary>How it speeds up and slows down.</summary>
    public Ease Ease;

    /// <summary>What is called when it ends.</summary>
    public Action? Then { get; set; }

    /// <summary>The object with whose end it ends.</summary>
    public SceneObject? Host;

    /// <summary>What it changes: an object, or the action that sets a number.</summary>
    public object? Target;

    /// <summary>How the target is read and written; null for a sequence or a mere call.</summary>
    public Access? Access;

    /// <summary>The values at its start and at its end.</summary>
    public Vector4 From,
        To;

    /// <summary>
    /// Whether <see cref="From"/> was given and not read at the start, and whether the value is an angle that goes the
    /// shorter way.
    /// </summary>
    public bool HasFrom,
        IsTurn;

    /// <summary>
    /// The way of a path tween. It is kept between uses, so only <see cref="UsesPath"/> says whether it counts.
    /// </summary>
    public TweenPath? Path;

    /// <summary>Whether it follows <see cref="Path"/>.</summary>
    public bool UsesPath;

    /// <summary>The sequence that it is a part of.</summary>
    public TweenRecord? Parent;

    /// <summary>The parts of a sequence, by their start.</summary>
    public readonly List<TweenRecord> Children = [];

    int hostLife;
    float time;
    bool begun;

    /// <summary>Clears the record for its next use.</summary>
    public void Reset()
    {
        Life++;
        Over = false;
        begun = false;
        HasFrom = false;
        IsTurn = false;
        UsesPath = false;
        Yoyo = false;
        Clock = TimeKind.Game;
        Ease = Ease.OutQuad;
        Loops = 1;
        Delay = 0;
        Length = 0;
        Start = 0;
        LastStart = 0;
        time = -1;
        Then = null;
        Host = null;
        Target = null;
        Access = null;
        Parent = null;
        Children.Clear();
    }

    /// <summary>Ties it to the present life of an object.</summary>
    public void Bind(SceneObject? host)
    {
        Host = host;
        hostLife = host?.life ?? 0;
    }

    public bool IsLost => Host != null && (!Host.Exists || Host.life != hostLife);

    /// <summary>Its whole length in seconds, with its delay and all its loops.</summary>
    public float Total => Loops == 0 ? float.PositiveInfinity : Delay + Length * Loops;

    /// <summary>Ends it and all its parts, without any callback.</summary>
    public void End()
    {
        Over = true;
        foreach (var child in Children)
            child.End();
    }

    /// <summary>Plays one frame of so many seconds.</summary>
    public void Step(float seconds)
    {
        // The time of an endless tween is wrapped round, or it would grow until a float had no room for fractions.
        var round = 2 * Length;
        if (Loops == 0 && round > 0 && time >= Delay + round)
            time -= MathF.Floor((time - Delay) / round) * round;
        var before = time;
        time = MathF.Max(time, 0) + seconds;
        Run(before, time);
    }

    // Plays from one moment of its own time to another; -1 is before the start. In a yoyo sequence that may be
    // backwards.
    void Run(float from, float to)
    {
        if (IsLost)
        {
            End();
            return;
        }
        if (to >= from && from >= Total - Early)
            return;
        if (to >= Total - Early)
            to = Total;
        if (to >= Delay || begun)
            Seek(from < Delay ? -1 : from - Delay, MathF.Max(to - Delay, 0));
        if (Over || to < Total || to < from)
            return;
        if (Parent == null)
            Over = true;
        Call(Then);
    }

    void Seek(float from, float to)
    {
        var (turn, at) = Place(to);
        if (Children.Count == 0)
        {
            if (!begun)
                Begin();
            if (Length > 0)
                Show(at / Length);
            else
                Show(Yoyo && turn % 2 == 1 ? 0 : 1);
            return;
        }
        begun = true;
        var (last, before) = from < 0 ? (0, -1) : Place(from);
        for (; last < turn && !Over; last++)
        {
            var isBack = Yoyo && last % 2 == 1;
            Walk(before, isBack ? 0 : Length);
            before = isBack ? 0 : Length;
            if (Yoyo)
                continue;
            Walk(Length, 0);
            before = -1;
        }
        Walk(before, at);
    }

    // Which loop a moment belongs to, and where in it.
    (int Turn, float At) Place(float time)
    {
        var turn = Length > 0 ? (int)(time / Length) : Loops - 1;
        if (Loops > 0)
            turn = Math.Min(turn, Loops - 1);
        var at = MathF.Min(time - turn * Length, Length);
        return (turn, Yoyo && turn % 2 == 1 ? Length - at : at);
    }

    void Walk(float from, float to)
    {
        if (to >= from)
            for (var i = 0; i < Children.Count && !Over; i++)
            {
                var child = Children[i];
                if (to < child.Start)
                    return;
                if (!child.Over && from < child.Start + child.Total)
                    child.Run(from < child.Start ? -1 : from - child.Start, to - child.Start);
            }
        else
            for (var i = Children.Count - 1; i >= 0 && !Over; i--)
            {
                var child = Children[i];
                if (!child.Over && child.begun && from >= child.Start && to < child.Start + child.Total)
                    child.Run(from - child.Start, MathF.Max(to - child.Start, 0));
            }
    }

    void Begin()
    {
        begun = true;
        if (Access == null)
            return;
        if (!HasFrom)
            From = Access.Get(Target!);
        // The shorter way round.
        if (IsTurn)
            To.X = From.X + MathF.IEEERemainder(To.X - From.X, 360);
        if (UsesPath)
            Path!.Start(new(From.X, From.Y, From.Z));
    }

    void Show(float share)
    {
        if (Access == null)
            return;
        if (share is not (0 or 1))
            share = Ease.At(share);
        var value = share == 1 ? To : From + (To - From) * share;
        try
        {
            if (UsesPath)
                value = new(Path!.At(share), 0);
            Access.Set(Target!, value);
        }
        catch (Exception problem)
        {
            Fail(problem);
        }
    }

    void Call(Action? action)
    {
        if (action == null)
            return;
        try
        {
            action();
        }
        catch (Exception problem)
        {
            Fail(problem);
        }
    }

    void Fail(Exception problem) => World.Current.Log.Error($"tween of {Host?.Name ?? "no object"}", problem);
}
