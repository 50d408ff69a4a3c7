using System.Numerics;

namespace Engine;

// A change over time, as a handle: Tween.Scale(card, 1, 0.2f).Ease(Ease.OutBack).Real().Then(Close).
// It runs on game time and slows down towards its end unless told otherwise, starts from what is there when its delay
// is over, goes on while its object is hidden, and ends in silence when the object is destroyed or given back.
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

    public bool IsRunning => Live != null;

    // Silent: no end value, no callback.
    public void Kill() => Live?.End();

    public static void KillAll(SceneObject target) => Tweens.Instance.Kill(target);

    // What is changed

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

    public static Tween Position(SceneObject target, Vector3 to, float seconds) =>
        Make(target, position, new(to, 0), seconds);

    public static Tween LocalPosition(SceneObject target, Vector3 to, float seconds) =>
        Make(target, localPosition, new(to, 0), seconds);

    public static Tween Scale(SceneObject target, Vector3 to, float seconds) =>
        Make(target, scale, new(to, 0), seconds);

    public static Tween Scale(SceneObject target, float to, float seconds) => Scale(target, new Vector3(to), seconds);

    // To a yaw as a plain number: 720 from 0 is two full turns.
    public static Tween Yaw(SceneObject target, float degrees, float seconds) =>
        Make(target, yaw, new(degrees, 0, 0, 0), seconds);

    // Towards a point on the ground plane, the shorter way.
    public static Tween LookAt(SceneObject target, Vector3 point, float seconds)
    {
        var way = point - target.Position;
        var tween = Yaw(target, way.X == 0 && way.Z == 0 ? target.Yaw : Vector3.UnitZ.AngleTo(way), seconds);
        if (tween.Live is { } live)
            live.IsTurn = true;
        return tween;
    }

    // From where it is through all points at even speed, rounded (Catmull-Rom) or straight.
    public static Tween Path(SceneObject target, ReadOnlySpan<Vector3> through, float seconds, bool smooth = true)
    {
        var tween = Make(target, position, default, seconds);
        if (tween.Live is not { } live)
            return tween;
        (live.Path ??= new()).Take(through, smooth);
        live.UsesPath = true;
        return tween;
    }

    // Any number or colour, by what sets it. Give it a host with On, or it outlives its screen.
    public static Tween Number(float from, float to, float seconds, Action<float> set) =>
        Make(number, set, new(from), new(to), seconds);

    public static Tween Value(Vector4 from, Vector4 to, float seconds, Action<Vector4> set) =>
        Make(vector, set, from, to, seconds);

    static readonly Access number = new(_ => default, (set, v) => ((Action<float>)set)(v.X));
    static readonly Access vector = new(_ => default, (set, v) => ((Action<Vector4>)set)(v));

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

    public Tween Ease(Ease ease)
    {
        if (Live is { } live)
            live.Ease = ease;
        return this;
    }

    // On real time: goes on in a pause.
    public Tween Real()
    {
        if (Live is { } live)
            live.Clock = TimeKind.Real;
        return this;
    }

    public Tween Delay(float seconds)
    {
        if (Live is { } live)
            live.Delay = seconds;
        return this;
    }

    // So many times, 0 = without end; each from the start again, or there and back.
    public Tween Loop(int times = 0)
    {
        if (Live is { } live)
            live.Loops = times;
        return this;
    }

    public Tween Yoyo(int times = 0)
    {
        if (Live is { } live)
        {
            live.Loops = times;
            live.Yoyo = true;
        }
        return this;
    }

    // Ends with this object.
    public Tween On(SceneObject host)
    {
        Live?.Bind(host);
        return this;
    }

    // In the frame that ends it. May start, kill or give back anything.
    public Tween Then(Action action)
    {
        if (Live is { } live)
            live.Then += action;
        return this;
    }

    // Sequences: parts keep their own easing, delay and loops; the clock is the sequence's. It ends with its host,
    // which is the first part's object unless On names another.

    public static Tween Sequence() => new(Tweens.Instance.Take(null));

    // After all that is there so far.
    public Tween Append(Tween part) => Insert(Live?.Length ?? 0, part);

    // Together with the part that was added last.
    public Tween Join(Tween part) => Insert(Live?.LastStart ?? 0, part);

    public Tween Wait(float seconds)
    {
        if (Live is { } live)
            live.Length += seconds;
        return this;
    }

    public Tween Call(Action action) => Append(new Tween(Tweens.Instance.Take(null)).Then(action));

    public Tween Insert(float at, Tween part)
    {
        if (part.Live is not { } child)
            return this;
        if (Live is not { } live)
        {
            child.End();
            return this;
        }
        // Without end it would have no place in a row.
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
