using System.Numerics;

namespace Engine;

// How a tween reads and writes what it changes.
sealed record Access(Func<object, Vector4> Get, Action<object, Vector4> Set);

// One running tween or sequence. Pooled; what is over keeps its record until the walk has ended.
sealed class TweenRecord
{
    // Over this much early, else frames of fixed length lose one to rounding.
    const float Early = 1e-4f;

    public int Life;
    public bool Over;
    public TimeKind Clock;
    public float Delay,
        Length;
    public float Start,
        LastStart; // inside its sequence; of the part that was added last
    public int Loops; // 0 = without end
    public bool Yoyo;
    public Ease Ease;
    public Action? Then;

    public SceneObject? Host;
    public object? Target;
    public Access? Access;
    public Vector4 From,
        To;
    public bool HasFrom,
        IsTurn;
    public TweenPath? Path;
    public bool UsesPath;

    public TweenRecord? Parent;
    public readonly List<TweenRecord> Children = [];

    int hostLife;
    float time;
    bool begun;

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

    public void Bind(SceneObject? host)
    {
        Host = host;
        hostLife = host?.life ?? 0;
    }

    public bool IsLost => Host != null && (!Host.Exists || Host.life != hostLife);

    // With its delay and all its loops.
    public float Total => Loops == 0 ? float.PositiveInfinity : Delay + Length * Loops;

    public void End()
    {
        Over = true;
        foreach (var child in Children)
            child.End();
    }

    // One frame on the list.
    public void Step(float seconds)
    {
        // Without end, time would grow until it had no room for fractions.
        var round = 2 * Length;
        if (Loops == 0 && round > 0 && time >= Delay + round)
            time -= MathF.Floor((time - Delay) / round) * round;
        var before = time;
        time = MathF.Max(time, 0) + seconds;
        Run(before, time);
    }

    // From one moment of its own time to another; -1 is before the start. Backwards inside a sequence that swings.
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
