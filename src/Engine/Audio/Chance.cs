namespace Engine;

/// <summary>The synthesiser's dice: the same recipe always gives the same sound.</summary>
sealed class Chance
{
    uint state;

    /// <summary>Dice that are seeded by a sound's name and the number of its take.</summary>
    public Chance(string name, int variant)
    {
        uint hash = 2166136261;
        foreach (char c in name)
            hash = (hash ^ c) * 16777619;
        state = (hash + (uint)variant * 7919) * 2654435761u + 0x9E3779B9u;
        if (state == 0)
            state = 1;
        for (int i = 0; i < 4; i++)
            Next();
    }

    uint Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        return state ^= state << 5;
    }

    /// <summary>A number from 0 to 1.</summary>
    public double Share() => Next() / 4294967296.0;

    /// <summary>A number from -1 to 1.</summary>
    public double Spread() => Next() / 2147483648.0 - 1;
}
