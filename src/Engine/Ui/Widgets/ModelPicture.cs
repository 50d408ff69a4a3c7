using System.Numerics;

namespace Engine;

/// <summary>
/// A window onto models with a camera and light of their own. Whatever figure stands below Stage is seen in it.
/// </summary>
public class ModelPicture : Element
{
    const float InkLine = 3.6f; // in the screen's units, a little finer than that of the drawn pictures

    [NonSerialized]
    SceneObject? stage;

    [NonSerialized]
    Showcase? showcase;

    /// <summary>
    /// The object on which to hang the models. It stands at the world's zero, apart from the screen, and is shown
    /// together with this element.
    /// </summary>
    public SceneObject Stage
    {
        get
        {
            if (stage.IsThere())
                return stage;
            stage = new(Name + " stage", parent: null, IsActive);
            showcase = stage.Add<Showcase>();
            return stage;
        }
    }

    /// <summary>The view that must be painted for it; null while it is hidden or has no stage.</summary>
    internal ModelView? Seen => IsActive ? showcase?.View : null;

    protected override void OnShown()
    {
        base.OnShown();
        stage?.Show();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        stage?.Hide();
    }

    protected internal override void Draw(Canvas canvas)
    {
        base.Draw(canvas);
        if (showcase is not { View: var view })
            return;
        // Exactly two by two for each pixel of the window: any other fit shows steps along the edges.
        var pixels = Vector2.Round(RawSize * canvas.Scale);
        view.Width = 2 * (int)pixels.X;
        view.Height = 2 * (int)pixels.Y;
        view.InkShare = InkLine / MathF.Max(RawSize.Y, 1);
        if (Theatre.Instance.Paint(view))
            canvas.Texture((int)view.Picture.Id, 0, 0, pixels.X / canvas.Scale, pixels.Y / canvas.Scale, Tint.White);
    }
}
