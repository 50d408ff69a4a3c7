using System.Numerics;

namespace Engine;

// One or a few models with their own camera and light, drawn to a picture for the screens.
public sealed class ModelView(ModelLibrary models, SpriteSheet sprites) : Stage(models, sprites)
{
    public readonly WorldCamera Camera = new() { Height = 3.4f, Distance = 11, FieldOfView = 26, Aspect = 1 };
    public Land Light = new() { Sun = new(1, .9f, .72f), Sky = new(.52f, .58f, .78f), Bounce = new(.32f, .3f, .34f), Rim = new(.6f, .62f, .56f), ToSun = new(-.55f, 1, .5f) };
    public int Width = 512, Height = 512;      // pixels of the picture

    internal Raylib_cs.RenderTexture2D Target;

    // The picture of the last drawing; its rows run from below. Id 0 without a window.
    public Raylib_cs.Texture2D Picture => Target.Texture;
}
