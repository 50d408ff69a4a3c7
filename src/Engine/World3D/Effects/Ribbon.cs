using System.Numerics;

namespace Engine;

/// <summary>A trail of the last places, widest and brightest at its head.</summary>
public sealed class Ribbon(int length = 12)
{
    readonly Vector3[] places = new Vector3[length];
    readonly float[] ages = new float[length];
    int count;

    /// <summary>
    /// Its width in units, the seconds for which a place stays in it, its opacity, and how much it adds light.
    /// </summary>
    public float Width = .5f,
        Life = .25f,
        Alpha = .9f,
        Light = .3f;

    /// <summary>Its colour.</summary>
    public Vector3 Colour = Vector3.One;

    /// <summary>Forgets all its places.</summary>
    public void Clear() => count = 0;

    /// <summary>Takes the head's new place and drops the places that are too old. Call it once a frame.</summary>
    public void Advance(Vector3 head, float seconds)
    {
        while (count > 0 && ages[count - 1] + seconds > Life)
            count--;
        for (int i = 0; i < count; i++)
            ages[i] += seconds;
        if (count > 0 && ages[0] < Life / places.Length)
            return;
        if (count == places.Length)
            count--;
        Array.Copy(places, 0, places, 1, count);
        Array.Copy(ages, 0, ages, 1, count);
        places[0] = head;
        ages[0] = 0;
        count++;
    }

    /// <summary>Adds it to the stage, from the head backwards.</summary>
    public void Show(Stage stage, Vector3 head)
    {
        if (count == 0)
            return;
        var from = head;
        float fromWidth = Width,
            fromSide = Side(head, places[Math.Min(1, count - 1)], 0);
        for (int i = 0; i < count; i++)
        {
            var to = places[i];
            if ((to - from).LengthSquared() < 1e-4f)
                continue;
            float share = 1 - ages[i] / Life,
                side = Side(from, i + 1 < count ? places[i + 1] : to, fromSide);
            stage.AddRibbon(
                from,
                fromWidth,
                fromSide,
                to,
                Width * share,
                side,
                Colour,
                Alpha * (.3f + .7f * share),
                Light
            );
            from = to;
            fromWidth = Width * share;
            fromSide = side;
        }
    }

    // The angle across the way as the picture sees it; a standing piece keeps the last one.
    static float Side(Vector3 from, Vector3 to, float last)
    {
        var way = to - from;
        float x = way.X,
            y = way.Z * .86f + way.Y * .5f;
        return x * x + y * y < 1e-6f ? last : MathF.Atan2(y, x) + MathF.PI / 2;
    }
}
