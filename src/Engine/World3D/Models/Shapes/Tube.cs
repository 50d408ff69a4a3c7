/*
 * Measures and meshes a cone or tube with ball ends, along a quadratic Bézier curve if it is bent.
 * Build lays rings from the pole of one end to the pole of the other, and a single Grid joins them
 * into one skin. The local Ring changes side and rows, which it shares with Build, so its calls
 * must keep that order.
 */
using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>A tube with a round end of its own radius at each side, which may be bent along a curve.</summary>
internal sealed class Tube(Vector3 from, float fromRadius, Vector3 to, float toRadius, Vector3 bend) : Shape
{
    /// <summary>
    /// A control point has half the weight at t = .5, so the doubled bend moves the middle of the
    /// curve by exactly bend.
    /// </summary>
    readonly Vector3 middle = (from + to) / 2 + bend * 2;
    bool Straight => bend == Vector3.Zero;

    Vector3 At(float t) => (1 - t) * (1 - t) * from + 2 * t * (1 - t) * middle + t * t * to;

    Vector3 Along(float t) =>
        Vector3.Normalize((1 - t) * (middle - from) + t * (to - middle) + new Vector3(1e-6f, 1e-6f, 0));

    protected override float Away(Vector3 p)
    {
        float best = float.MaxValue;
        int pieces = Straight ? 1 : 5;
        for (int i = 0; i < pieces; i++)
        {
            float start = i / (float)pieces,
                end = (i + 1) / (float)pieces;
            Vector3 a = At(start),
                piece = At(end) - a;
            float share = Math.Clamp(Vector3.Dot(p - a, piece) / Max(1e-6f, piece.LengthSquared()), 0, 1);
            // The radius follows the whole length, not the piece: half way through the third of
            // five pieces, radii of .2 and .1 give .15.
            float radius = fromRadius + (toRadius - fromRadius) * (start + (end - start) * share);
            best = Min(best, (p - a - piece * share).Length() - radius);
        }
        return best;
    }

    protected override void Build(Surface surface, float detail)
    {
        float thick = Max(fromRadius, toRadius);
        int columns = Around(thick, 5, 14, detail),
            length = Straight ? 1 : Math.Max(3, (int)(6 * detail));
        // The first match wins, so detail .5 gives 1 even to a thick tube.
        int cap = (detail, thick) switch
        {
            (< .6f, _) => 1,
            (> .85f, > .12f) => 3,
            (> .85f, _) or (_, > .12f) => 2,
            _ => 1,
        };
        // A cone meets its round ends at this angle, not at the widest ring.
        float slope = Math.Clamp((fromRadius - toRadius) / Max((to - from).Length(), 1e-4f), -.95f, .95f),
            tilt = Asin(slope);

        int first = surface.Count,
            rows = 0;
        // The cross product with Y would come close to zero for a steep tube, so X takes its
        // place.
        var side = Vector3.Cross(Abs(Along(0).Y) > .9f ? Vector3.UnitX : Vector3.UnitY, Along(0));
        void Ring(float t, float radius, float angle)
        {
            var way = Along(t);
            // Starting from the side of the ring before, made square to the new direction, keeps
            // the columns from twisting along a bend.
            side = Vector3.Normalize(side - way * Vector3.Dot(side, way));
            var other = Vector3.Cross(way, side);
            var centre = At(t) + way * radius * Sin(angle);
            for (int i = 0; i <= columns; i++)
            {
                float round = Tau * i / columns;
                var outward = side * Cos(round) + other * Sin(round);
                surface.Add(
                    centre + outward * radius * Cos(angle),
                    Vector3.Normalize(outward * Cos(angle) + way * Sin(angle))
                );
            }
            rows++;
        }
        // Radii of .3 and .1 at a distance of .4 give a slope of .5 and a tilt of 30 degrees: this
        // end runs from -90 up to 30, the other from 30 to 90. It stops short of the tilt, as the
        // first ring of the body stands there.
        for (int i = 0; i < cap; i++)
            Ring(0, fromRadius, -PI / 2 + (PI / 2 + tilt) * i / cap);
        for (int i = 0; i <= length; i++)
            Ring(i / (float)length, fromRadius + (toRadius - fromRadius) * i / length, tilt);
        for (int i = 1; i <= cap; i++)
            Ring(1, toRadius, tilt + (PI / 2 - tilt) * i / cap);
        surface.Grid(first, rows - 1, columns);
    }
}
