namespace Engine;

// Figures below this object are shown in a picture of their own, with their own camera and light, for the screens.
public sealed class Showcase : Component
{
    [NonSerialized]
    readonly List<IShown> shown = [];

    [NonSerialized]
    Model? framed;

    [field: NonSerialized]
    public ModelView View { get; } = new(Theatre.Instance.Book.Models, Theatre.Instance.Book.Sprites);

    internal void Enter(IShown thing) => shown.Add(thing);

    internal void Leave(IShown thing) => shown.Remove(thing);

    protected override void Enabled() => Theatre.Instance.Showcases.Add(this);

    protected override void Disabled() => Theatre.Instance.Showcases.Remove(this);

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
