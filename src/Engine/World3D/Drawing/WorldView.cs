using System.Numerics;

namespace Engine;

// The battle as it is seen: camera, land, fog, and what the frame shows. Draw does nothing without a window.
public sealed class WorldView(ModelLibrary models, SpriteSheet sprites, Land land) : Stage(models, sprites)
{
    public readonly WorldCamera Camera = new();
    public Land Land = land;
    public Vector3 FogColour = land.Fog; // as it looks on the screen
    public float FogStart = 16,
        FogEnd = 46; // units ahead of the focus

    // Figures lean away from the camera, more so the nearer they are: faces stay in sight all over the picture.
    public float Lean = .34f,
        LeanByDepth = .017f;

    Scenery? scenery;

    // Nothing of the battle is to be seen: a screen covers it, and it need not be drawn.
    public bool IsEmpty { get; private set; } = true;

    // Call when everybody else has been added.
    public void ShowScenery()
    {
        IsEmpty = Figures == 0;
        if (IsEmpty)
            return;
        if (scenery?.Land != Land)
            scenery = new Scenery(Land, Models);
        float widest = InView.HalfWidth + (InView.Far - InView.Near) * InView.Widening;
        scenery.Show(this, InView.Middle - widest, InView.Middle + widest, InView.Near, InView.Far);
    }

    // Call after the camera has its place for this frame.
    public override void Clear()
    {
        base.Clear();
        Camera.ToGround(new Vector2(0, 0), out var nearCorner);
        Camera.ToGround(new Vector2(0, 1), out var farCorner);
        float widening = (nearCorner.X - farCorner.X) / (farCorner.Z - nearCorner.Z);
        InView = new(Camera.Focus.X, Camera.Focus.X - nearCorner.X, widening, nearCorner.Z, farCorner.Z);
    }
}

/// <summary>The trapezium of ground that a camera sees: half its width at the near edge, and what that grows by with each unit.</summary>
internal readonly record struct GroundInView(float Middle, float HalfWidth, float Widening, float Near, float Far)
{
    public static readonly GroundInView All = new(0, 1e9f, 0, -1e9f, 1e9f);

    public bool Holds(Vector3 place, float reach) =>
        place.Z > Near - reach - place.Y
        && place.Z < Far + reach
        && MathF.Abs(place.X - Middle) < HalfWidth + (place.Z - Near) * Widening + reach + place.Y * .5f;
}
