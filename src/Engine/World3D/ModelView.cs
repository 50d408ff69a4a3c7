using System.Numerics;

namespace Engine;

// One or a few models with their own camera and light, drawn to a picture for the screens.
public sealed class ModelView(ModelLibrary models, SpriteSheet sprites) : Stage(models, sprites)
{
    public readonly WorldCamera Camera = new() { Height = 3.4f, Distance = 11, FieldOfView = 26, Aspect = 1 };
    public Land Light = new() { Sun = new(1, .9f, .72f), Sky = new(.52f, .58f, .78f), Bounce = new(.32f, .3f, .34f), Rim = new(.6f, .62f, .56f), ToSun = new(-.55f, 1, .5f) };
    public int Width = 768, Height = 768;      // pixels of the picture; twice those on the screen give smooth edges

    internal Raylib_cs.RenderTexture2D Target;

    // The picture of the last drawing; its rows run from below. Id 0 without a window.
    public Raylib_cs.Texture2D Picture => Target.Texture;

    // Moves the camera so that the whole model is seen, with some air around it.
    public void Frame(Model model, float air = 1.15f)
    {
        var size = model.Extent * model.Size * air;
        float wide = MathF.Max(size.Y, MathF.Max(size.X, size.Z) * Height / Width);
        float away = wide / 2 / MathF.Tan(float.DegreesToRadians(Camera.FieldOfView) / 2) + size.Z / 2;
        Camera.Focus = new Vector3(0, model.Extent.Y * model.Size / 2, 0);
        (Camera.Height, Camera.Distance) = (away * .3f, away * .95f);
    }
}
