namespace Engine;

/// <summary>
/// Shows the figures below its object in a picture of their own for the screens, with their own camera and light.
/// </summary>
public sealed class Showcase : Component
{
    [NonSerialized]
    readonly List<IShown> shown = [];

    [NonSerialized]
    Model? framed;

    /// <summary>The picture's camera, light and contents.</summary>
    [field: NonSerialized]
    public ModelView View { get; } = new(Theatre.Instance.Book.Models, Theatre.Instance.Book.Sprites);

    // Counting asks all of them, so that their meshes are built side by side.
    internal bool IsReady =>
        shown.Count(static thing => thing is Figure figure && !figure.Model.PrepareCloseUp().IsCompleted) == 0;

    /// <summary>Shows something in its view, in every frame until it leaves.</summary>
    internal void Enter(IShown thing) => shown.Add(thing);

    /// <summary>Stops showing something.</summary>
    internal void Leave(IShown thing) => shown.Remove(thing);

    protected override void Enabled() => Theatre.Instance.Showcases.Add(this);

    protected override void Disabled() => Theatre.Instance.Showcases.Remove(this);

    /// <summary>Fills its view for this frame, and frames a figure whose model is new.</summary>
    internal void Collect()
    {
        View.Clear();
        for (int i = 0; i < shown.Count; i++)
        {
            if (shown[i] is Figure figure && View.FramesItself && figure.Model != framed)
                View.Frame(framed = figure.Model, View.Air);
            shown[i].Show(View);
        }
    }
}
