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

    float left,
        leftByDepth,
        near,
        far;
    Scenery? scenery;

    // Nothing of the battle is to be seen: a screen covers it, and it need not be drawn.
    public bool IsEmpty { get; private set; }

    // Call when everybody else has been added.
    public void ShowScenery()
    {
        IsEmpty = Figures == 0;
        if (IsEmpty)
            return;
        if (scenery?.Land != Land)
            scenery = new Scenery(Land, Models);
        float widest = left + (far - near) * leftByDepth;
        scenery.Show(this, Camera.Focus.X - widest, Camera.Focus.X + widest, near, far);
    }

    // Call after the camera has its place for this frame.
    public override void Clear()
    {
        base.Clear();
        Camera.ToGround(new Vector2(0, 0), out var nearCorner);
        Camera.ToGround(new Vector2(0, 1), out var farCorner);
        near = nearCorner.Z;
        far = farCorner.Z;
        leftByDepth = (Camera.Focus.X - farCorner.X - (Camera.Focus.X - nearCorner.X)) / (far - near);
        left = Camera.Focus.X - nearCorner.X;
    }

    protected override bool Sees(Vector3 place, float reach) =>
        place.Z > near - reach - place.Y
        && place.Z < far + reach
        && MathF.Abs(place.X - Camera.Focus.X) < left + (place.Z - near) * leftByDepth + reach + place.Y * .5f;
}
