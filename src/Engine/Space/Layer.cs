namespace Engine;

/// <summary>The collision layers: they decide which objects can meet each other.</summary>
public static class Layer
{
    /// <summary>Objects that meet nothing.</summary>
    public const int Default = 0;

    /// <summary>Models that a screen shows. They meet nothing.</summary>
    public const int UI = 5;

    /// <summary>The damage objects of the hero's side.</summary>
    public const int bullet = 8;

    /// <summary>The hero, and the enemies.</summary>
    public const int Player = 9,
        Enemy = 10;

    /// <summary>The ground.</summary>
    public const int Scene = 11;

    /// <summary>What holds the hero back.</summary>
    public const int Wall = 12;

    /// <summary>The supply crates.</summary>
    public const int Box = 13;

    /// <summary>What enemies throw.</summary>
    public const int EnemyBullet = 14;

    /// <summary>How many layers there can be.</summary>
    internal const int Count = 32;

    /// <summary>One bit for each layer that a body on this layer is told about.</summary>
    internal static int Meets(int layer) =>
        layer switch
        {
            bullet => 1 << Enemy | 1 << Box,
            EnemyBullet or Wall => 1 << Player,
            _ => 0,
        };
}
