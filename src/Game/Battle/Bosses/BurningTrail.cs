/*
 * Keeps a list of burning discs on the ground. Lay drops them at the object's position, Burn ages
 * them and hurts the enemies inside, and Show draws what is left. Time runs out only in Burn, and
 * both Lay and Burn count Clock.Delta, so each belongs once in a frame.
 */
using System.Numerics;
using Engine;

namespace Game;

// Burning ground that something leaves behind on its way.
public class BurningTrail : ShownComponent
{
    struct TrailPoint
    {
        public Vector3 pos;
        public float time,
            all; // seconds left, and at first
        public float radius;
    }

    [NonSerialized]
    readonly List<TrailPoint> trailPoints = [];
    public string look = "fire";
    float curTrailTime;

    public virtual void Clear()
    {
        trailPoints.Clear();
        curTrailTime = 0;
    }

    // A new fire begins where the last one ends.
    public void Lay(float radius, float speed, float time)
    {
        // The gap is the time to cross one diameter: radius 1 at speed 4 gives a fire every 0.5
        // seconds.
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

    // Fires of one name burn an enemy once in each interval, however many there are.
    public void Burn(string name, string? effect, float interval, int damage)
    {
        var (near, _) = LiveBullets.Instance.Lists;
        // Runs backwards so that RemoveAt skips no fire.
        for (var i = trailPoints.Count - 1; i >= 0; i--)
        {
            // A struct comes out as a copy, so the new time must be written back.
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
                target.Object.GetInParents<Enemy>()?.StartFireHurt(name, effect, interval, damage, 0, 1, 1);
        }
    }

    public override void Show(Stage stage)
    {
        var fire = Book.Effects.Get(look);
        // Flames shrink in their last second, but Burn still uses the full radius.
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
