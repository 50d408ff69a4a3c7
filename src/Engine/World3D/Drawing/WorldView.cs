using System.Numerics;

namespace Engine;

/// <summary>The battle as it is seen: camera, land, fog, and what this frame shows.</summary>
public sealed class WorldView(ModelLibrary models, SpriteSheet sprites, Land land) : Stage(models, sprites)
{
    /// <summary>The camera that is drawn with, shakes included.</summary>
    public readonly WorldCamera Camera = new();

    /// <summary>The land whose ground, scenery and light are shown.</summary>
    public Land Land = land;

    /// <summary>The colour of the fog, as it looks on the screen.</summary>
    public Vector3 FogColour = land.Fog;

    /// <summary>How many units ahead of the focus the fog starts, and where it is thickest.</summary>
    public float FogStart = 16,
        FogEnd = 46;

    /// <summary>
    /// How far figures lean away from the camera, and how much more for each unit that they are nearer. That keeps
    /// faces in sight all over the picture.
    /// </summary>
    public float Lean = .34f,
        LeanByDepth = .017f;

    Scenery? scenery;

    /// <summary>True when this frame has no figure, so that the battle need not be drawn.</summary>
    public bool IsEmpty { get; private set; } = true;

    /// <summary>Adds the land's grass, flowers and stones. Call it when everything else has been added.</summary>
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

/// <summary>
/// The trapezium of ground that a camera sees: half its width at the near edge, and what that grows by with each unit.
/// </summary>
internal readonly record struct GroundInView(float Middle, float HalfWidth, float Widening, float Near, float Far)
{
    /// <summary>A view that holds everything.</summary>
    public static readonly GroundInView All = new(Middle: 0, HalfWidth: 1e9f, Widening: 0, Near: -1e9f, Far: 1e9f);

    /// <summary>Whether something at this place, which reaches so many units around it, can be seen.</summary>
    public bool Holds(Vector3 place, float reach) =>
        place.Z > Near - reach - place.Y
        && place.Z < Far + reach
        && MathF.Abs(place.X - Middle) < HalfWidth + (place.Z - Near) * Widening + reach + place.Y * .5f;
}
