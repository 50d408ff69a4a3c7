/*
 * Lays burning discs at the object's position on a timer and sets fire to enemies inside them.
 * Burn ages, drops and applies the discs; Show only draws that same list, so time passes for them
 * only through Burn.
 */
using System.Numerics;
using Engine;

namespace Game;

// The burning ground that a perk leaves behind the hero.
public sealed class FireTrail : ShownComponent
{
    struct TrailPoint
    {
        public Vector3 pos;
        public float time;                       // seconds left
    }

    const string Fire = "FireTrail";

    public bool isFireTrail, isDoubleFireHurt;
    public float trailKeepTime = 4, trailRadius = 3, ft_Interival = 0.5f;

    readonly List<TrailPoint> trailPoints = [];
    readonly List<Collider> near = [];
    float curTrailTime;

    public void Clear()
    {
        (isFireTrail, isDoubleFireHurt) = (false, false);
        trailPoints.Clear();
    }

    public void Burn()
    {
        // Waits as long as walking one disc's diameter takes, so discs on a straight walk just
        // touch: radius 3 at speed 6 gives 1 second.
        if (isFireTrail && (curTrailTime += Clock.Delta) >= trailRadius * 2 / Player.Instance.m_Struct.GetMoveSpeed())
        {
            curTrailTime = 0;
            trailPoints.Add(new() { pos = Object.Position, time = trailKeepTime });
        }
        // Runs backwards so that RemoveAt shifts only points already handled.
        for (var i = trailPoints.Count - 1; i >= 0; i--)
        {
            var point = trailPoints[i];
            point.time -= Clock.Delta;
            // The indexer returned a copy of the struct, so the new time must be stored back.
            trailPoints[i] = point;
            if (point.time <= 0)
            {
                trailPoints.RemoveAt(i);
                continue;
            }
            Space.Instance.Find(Area.Disc(point.pos, trailRadius), Layers.Enemy, near);
            foreach (var target in near) target.Object.GetInParents<Enemy>()?.StartFireHurt(Fire, "embers", ft_Interival, isDoubleFireHurt ? 160 : 80, 0, 1, 1);
        }
    }

    public override void Show(Stage stage)
    {
        var fire = Book.Effects.Get("fire");
        for (var i = 0; i < trailPoints.Count; i++)
        {
            var point = trailPoints[i];
            // Shrinks in the last second only: at 0.5 left it is drawn half as wide, though Burn
            // still uses the full radius.
            fire.Show(stage, new() { Place = point.pos, Size = trailRadius * MathF.Min(1, point.time), Age = trailKeepTime - point.time, Seed = (int)(point.pos.X * 7) & 255 });
        }
    }
}
