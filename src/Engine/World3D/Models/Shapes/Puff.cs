using System.Numerics;
using static System.MathF;

namespace Engine;

/// <summary>An outline in x and y, blown up like a cushion to both sides.</summary>
internal sealed class Puff(float thickness, Vector2[] outline) : Shape
{
    public override bool Hides => false;
    public override bool Shades => false;

    protected override float Away(Vector3 p) => float.MaxValue;

    protected override void Build(Surface surface, float detail)
    {
        int count = outline.Length;
        var middle = outline.Aggregate((a, b) => a + b) / count;
        // For shadows one flat side will do.
        bool flat = detail < .5f;
        float[] rings = detail switch
        {
            _ when flat => [0, 1],
            < .85f => [0, .75f, 1],
            _ => [0, .55f, .85f, 1],
        };
        for (int side = flat ? 1 : -1; side <= 1; side += 2)
        {
            int first = surface.Count;
            foreach (float ring in rings)
                for (int i = 0; i <= count; i++)
                {
                    var beyond = outline[i % count] - middle;
                    var edge = Vector2.Normalize(outline[(i + 1) % count] - outline[(i + count - 1) % count]);
                    // At the rim both sides face the same way, or the outline that grows from them would split there.
                    float lean = ring >= 1 ? 1 : ring * ring * .75f;
                    surface.Add(
                        new Vector3(
                            middle + beyond * ring,
                            side * thickness * Sqrt(Max(0, 1 - ring * ring * ring * ring))
                        ),
                        Vector3.Normalize(new Vector3(edge.Y * lean, -edge.X * lean, side * Sqrt(1 - lean * lean)))
                    );
                }
            surface.Grid(first, rings.Length - 1, count);
        }
    }
}
