using System.Numerics;
using Engine;

namespace Game;

/// <summary>Burning ground that something leaves behind on its way.</summary>
public class BurningTrail : ShownComponent
{
    struct TrailPoint
    {
        public Vector3 pos;

        /// <summary>The seconds that the fire still burns.</summary>
        public float time;

        /// <summary>The seconds that it had when it was laid.</summary>
        public float all;

        public float radius;
    }

    [NonSerialized]
    readonly List<TrailPoint> trailPoints = [];

    /// <summary>The name of the effect that shows one fire.</summary>
    public string look = "fire";
    float curTrailTime;

    /// <summary>Puts out all fires.</summary>
    public virtual void Clear()
    {
        trailPoints.Clear();
        curTrailTime = 0;
    }

    /// <summary>
    /// Lays a new fire whenever its owner, at this speed, has crossed the last one. Call it in every frame.
    /// </summary>
    public void Lay(float radius, float speed, float time)
    {
        if ((curTrailTime += Clock.Delta) < radius * 2 / speed)
            return;
        curTrailTime = 0;
        trailPoints.Add(
            new()
            {
                pos = Object.Position,
                time = time,
                all = time,
                radius = radius,
            }
        );
    }

    /// <summary>
    /// Ages the fires and burns who stands in them: once in each interval for a name, however many fires there are.
    /// </summary>
    public void Burn(string name, string? effect, float interval, int damage)
    {
        var (near, _) = LiveBullets.Instance.Lists;
        for (var i = trailPoints.Count - 1; i >= 0; i--)
        {
            var point = trailPoints[i];
            point.time -= Clock.Delta;
            trailPoints[i] = point;
            if (point.time <= 0)
            {
                trailPoints.RemoveAt(i);
                continue;
            }
            Space.Instance.Find(Area.Disc(point.pos, point.radius), Layer.Enemy, near);
            foreach (var target in near)
                target
                    .Object.GetInParents<Enemy>()
                    ?.StartFireHurt(name, effect, interval, damage, repel: 0, level: 1, downF: 1);
        }
    }

    public override void Show(Stage stage)
    {
        var fire = Book.Effects.Get(look);
        foreach (var point in trailPoints)
            fire.Show(
                stage,
                new()
                {
                    Place = point.pos,
                    Size = point.radius * MathF.Min(1, point.time),
                    Age = point.all - point.time,
                    Seed = (int)(point.pos.X * 7) & 255,
                }
            );
    }
}
