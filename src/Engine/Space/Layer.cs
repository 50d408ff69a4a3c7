namespace Engine;

/// <summary>The collision layers: they decide which objects can meet each other.</summary>
public static class Layer
{
    public const int Default = 0;
    public const int UI = 5; // models that a screen shows; they meet nothing
    public const int bullet = 8; // the hero side's damage objects
    public const int Player = 9,
        Enemy = 10;
    public const int Scene = 11; // the ground
    public const int Wall = 12; // holds the hero back
    public const int Box = 13; // crates
    public const int EnemyBullet = 14;
    internal const int Count = 32;

    // Whom a body on this layer is told about, one bit a layer.
    internal static int Meets(int layer) =>
        layer switch
        {
            bullet => 1 << Enemy | 1 << Box,
            EnemyBullet or Wall => 1 << Player,
            _ => 0,
        };
}
