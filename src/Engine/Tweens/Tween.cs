using System.Numerics;

namespace Engine;

/// <summary>
/// A handle on a change over time: <c>Tween.Scale(card, 1, 0.2f).Ease(Ease.OutBack).Real().Then(Close)</c>. Unless told
/// otherwise it runs on game time and slows down towards its end. It starts from the value that is there when its delay
/// is over, goes on while its object is hidden, and ends without its callback when the object is destroyed or given
/// back to its pool.
/// </summary>
public readonly partial struct Tween
{
    readonly TweenRecord? record;
    readonly int life;

    Tween(TweenRecord record)
    {
        this.record = record;
        life = record.Life;
    }

    TweenRecord? Live => record != null && record.Life == life && !record.Over ? record : null;

    /// <summary>False once it has ended or was killed.</summary>
    public bool IsRunning => Live != null;

    /// <summary>Stops it where it is: the end value is not set and the callback is not called.</summary>
    public void Kill() => Live?.End();

    /// <summary>Kills every tween of this object.</summary>
    public static void KillAll(SceneObject target) => Tweens.Instance.Kill(target);

    // ---- what is changed

    static readonly Access position = new(
        o => new(o is Element e ? e.Position : ((SceneObject)o).Position, 0),
        (o, v) =>
        {
            if (o is Element e)
                e.Position = new(v.X, v.Y, v.Z);
            else
                ((SceneObject)o).MoveTo(new(v.X, v.Y, v.Z));
        }
    );
    static readonly Access localPosition = new(
        o => new(((SceneObject)o).LocalPosition, 0),
        (o, v) => ((SceneObject)o).LocalPosition = new(v.X, v.Y, v.Z)
    );
    static readonly Access scale = new(
        o => new(((SceneObject)o).LocalScale, 0),
        (o, v) => ((SceneObject)o).LocalScale = new(v.X, v.Y, v.Z)
    );
    static readonly Access yaw = new(o => new(((SceneObject)o).Yaw, 0, 0, 0), (o, v) => ((SceneObject)o).Yaw = v.X);

    /// <summary>Moves an object to a place in the world.</summary>
    public static Tween Position(SceneObject target, Vector3 to, float seconds) =>
        Make(target, position, new(to, 0), seconds);

    /// <summary>Moves an object to a place in its parent's space.</summary>
    public static Tween LocalPosition(SceneObject target, Vector3 to, float seconds) =>
        Make(target, localPosition, new(to, 0), seconds);

    /// <summary>Changes an object's scale.</summary>
    public static Tween Scale(SceneObject target, Vector3 to, float seconds) =>
        Make(target, scale, new(to, 0), seconds);

    /// <summary>Changes an object's scale, alike on all axes.</summary>
    public static Tween Scale(SceneObject target, float to, float seconds) => Scale(target, new Vector3(to), seconds);

    /// <summary>
    /// Turns an object to a yaw in degrees, counted as a plain number: from 0 to 720 is two full turns.
    /// </summary>
    public static Tween Yaw(SceneObject target, float degrees, float seconds) =>
        Make(target, yaw, new(degrees, 0, 0, 0), seconds);

    /// <summary>Turns an object to face a point on the ground, the shorter way round.</summary>
    public static Tween LookAt(SceneObject target, Vector3 point, float seconds)
    {
        var way = point - target.Position;
        var tween = Yaw(target, way.X == 0 && way.Z == 0 ? target.Yaw : Vector3.UnitZ.AngleTo(way), seconds);
        if (tween.Live is { } live)
            live.IsTurn = true;
        return tween;
    }

    /// <summary>
    /// Moves an object from where it is through all the points at an even speed, on a rounded or a straight line.
    /// </summary>
    public static Tween Path(SceneObject target, ReadOnlySpan<Vector3> through, float seconds, bool smooth = true)
    {
        var tween = Make(target, position, default, seconds);
        if (tween.Live is not { } live)
            return tween;
        (live.Path ??= new()).Take(through, smooth);
        live.UsesPath = true;
        return tween;
    }

    /// <summary>
    /// Changes any number through the action that sets it. Give it a host with <see cref="On"/>, or it outlives its
    /// screen.
    /// </summary>
    public static Tween Number(float from, float to, float seconds, Action<float> set) =>
        Make(number, set, new(from), new(to), seconds);

    static readonly Access number = new(_ => default, (set, v) => ((Action<float>)set)(v.X));

    static Tween Make(Access access, object set, Vector4 from, Vector4 to, float seconds)
    {
        var live = Tweens.Instance.Take(null);
        live.Target = set;
        live.Access = access;
        live.From = from;
        live.HasFrom = true;
        live.To = to;
        live.Length = seconds;
        return new(live);
    }

    static Tween Make(SceneObject target, Access access, Vector4 to, float seconds)
    {
        if (!target.IsThere())
            return default;
        var live = Tweens.Instance.Take(target);
        live.Target = target;
        live.Access = access;
        live.To = to;
        live.Length = seconds;
        return new(live);
    }

    // How

    /// <summary>Sets how it speeds up and slows down.</summary>
    public Tween Ease(Ease ease)
    {
        if (Live is { } live)
            live.Ease = ease;
        return this;
    }

    /// <summary>Lets it run on real time, so that it goes on in a pause.</summary>
    public Tween Real()
    {
        if (Live is { } live)
            live.Clock = TimeKind.Real;
        return this;
    }

    /// <summary>Lets it wait so many seconds before it begins.</summary>
    public Tween Delay(float seconds)
    {
        if (Live is { } live)
            live.Delay = seconds;
        return this;
    }

    /// <summary>Plays it so many times, each from the start; 0 is without end.</summary>
    public Tween Loop(int times = 0)
    {
        if (Live is { } live)
            live.Loops = times;
        return this;
    }

    /// <summary>Plays it so many times, by turns forwards and backwards; 0 is without end.</summary>
    public Tween Yoyo(int times = 0)
    {
        if (Live is { } live)
        {
            live.Loops = times;
            live.Yoyo = true;
        }
        return this;
    }

    /// <summary>Lets it end when this object is destroyed or given back to its pool.</summary>
    public Tween On(SceneObject host)
    {
        Live?.Bind(host);
        return this;
    }

    /// <summary>Adds what to call in the frame in which it ends. The callback may start or kill any tween.</summary>
    public Tween Then(Action action)
    {
        if (Live is { } live)
            live.Then += action;
        return this;
    }

    // Sequences: parts keep their own easing, delay and loops; the clock is the sequence's. It ends with its host,
    // which is the first part's object unless On names another.

    /// <summary>
    /// Begins an empty sequence. Its parts keep their own easing, delay and loops, but run on its clock. Its host is
    /// the first part's object, unless <see cref="On"/> names another.
    /// </summary>
    public static Tween Sequence() => new(Tweens.Instance.Take(null));

    /// <summary>Adds a part that begins when all so far have ended.</summary>
    public Tween Append(Tween part) => Insert(Live?.Length ?? 0, part);

    /// <summary>Adds a part that begins together with the one that was added last.</summary>
    public Tween Join(Tween part) => Insert(Live?.LastStart ?? 0, part);

    /// <summary>Adds a pause of so many seconds to the sequence.</summary>
    public Tween Wait(float seconds)
    {
        if (Live is { } live)
            live.Length += seconds;
        return this;
    }

    /// <summary>Adds a call that comes when all parts so far have ended.</summary>
    public Tween Call(Action action) => Append(new Tween(Tweens.Instance.Take(null)).Then(action));

    /// <summary>Adds a part that begins so many seconds into the sequence.</summary>
    public Tween Insert(float at, Tween part)
    {
        if (part.Live is not { } child)
            return this;
        if (Live is not { } live)
        {
            child.End();
            return this;
        }
        // A part without end would leave no time for those after it, so it plays once.
        if (child.Loops == 0)
            child.Loops = 1;
        child.Parent = live;
        child.Start = at;
        live.LastStart = at;
        if (live.Host == null)
            live.Bind(child.Host);
        var place = live.Children.Count;
        while (place > 0 && live.Children[place - 1].Start > at)
            place--;
        live.Children.Insert(place, child);
        live.Length = MathF.Max(live.Length, at + child.Total);
        return this;
    }
}
