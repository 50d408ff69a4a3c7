namespace Engine;

/// <summary>
/// Random numbers without a generator: the same input always gives the same result. They are for looks only.
/// </summary>
internal static class Hash
{
    public static uint Bits(uint x)
    {
        x ^= x >> 16;
        x *= 0x7feb352d;
        x ^= x >> 15;
        x *= 0x846ca68b;
        return x ^ x >> 16;
    }

    /// <summary>A number from 0 to 1 for an index.</summary>
    public static float Unit(int i) => Bits((uint)i * 2654435761u + 12345) / 4294967296f;

    /// <summary>A number from 0 to 1 for a point of a grid, in one of several layers.</summary>
    public static float Unit(int x, int y, int layer) =>
        Bits((uint)(x * 7919 + y * 104729) + (uint)layer * 7777777u) / 4294967296f;
}
