namespace Engine;

// Chance without a generator: the same number always gives the same result. For looks only.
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

    public static float Unit(int i) => Bits((uint)i * 2654435761u + 12345) / 4294967296f;

    public static float Unit(int x, int y, int layer) =>
        Bits((uint)(x * 7919 + y * 104729) + (uint)layer * 7777777u) / 4294967296f;
}
