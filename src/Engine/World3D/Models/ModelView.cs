using System.Numerics;

namespace Engine;

/// <summary>One or a few models with their own camera and light, drawn to a picture for the screens.</summary>
public sealed class ModelView : Stage
{
    /// <summary>A view that outlines its figures in ink, as everything else on the screens is.</summary>
    public ModelView(ModelLibrary models, SpriteSheet sprites)
        : base(models, sprites) => Ink = models.Colour("ink");

    /// <summary>Its own camera.</summary>
    public readonly WorldCamera Camera = new()
    {
        Height = 3.4f,
        Distance = 11,
        FieldOfView = 26,
        Aspect = 1,
    };

    /// <summary>Its own light.</summary>
    public Land Light = new()
    {
        Sun = new(1.3f, 1.2f, 1.02f),
        Sky = new(.78f, .82f, .98f),
        Bounce = new(.5f, .46f, .5f),
        Rim = new(.7f, .72f, .7f),
        ToSun = new(-.5f, .9f, -.6f),
    };

    /// <summary>The size of its picture in pixels. Twice as many as on the screen give smooth edges.</summary>
    public int Width = 768,
        Height = 768;

    /// <summary>
    /// True lets the camera frame the figure that is shown; false leaves the camera to the view's owner.
    /// </summary>
    public bool FramesItself = true;

    /// <summary>The factor by which that frame is larger than the figure.</summary>
    public float Air = 1.25f;

    /// <summary>
    /// The outline's width as a share of the picture's height, so a small pet and a boss get the same line.
    /// </summary>
    public float InkShare = .01f;

    /// <summary>The outline's width in the world's units, at the camera's focus.</summary>
    internal float InkWidth => InkShare * Camera.CanvasUnitAt(Camera.Focus) * Ui.Height;

    /// <summary>The texture that the painter draws it into.</summary>
    internal Raylib_cs.RenderTexture2D Target;

    /// <summary>
    /// The picture of the last drawing, with its rows from the bottom up. Without a window its id is 0.
    /// </summary>
    public Raylib_cs.Texture2D Picture => Target.Texture;

    /// <summary>Moves the camera so that the whole model is seen, with some air around it.</summary>
    public void Frame(Model model, float air = 1.25f)
    {
        var size = model.Extent * model.Size * air;
        float wide = MathF.Max(size.Y, MathF.Max(size.X, size.Z * .6f) * Height / Width);
        float away = wide / 2 / MathF.Tan(float.DegreesToRadians(Camera.FieldOfView) / 2) + size.Z / 2;
        Camera.Focus = new Vector3(0, (model.Extent.Y / 2 + model.Hover) * model.Size, 0);
        Camera.Height = away * .3f;
        Camera.Distance = away * .95f;
    }
}
