using System.Numerics;

namespace Engine;

// Something that shows itself anew in every picture.
public interface IShown
{
    void Show(Stage stage);
}

// What the running game shows of its world: the view, all that wants to be seen, and the one-shot effects.
public sealed class Theatre : Single<Theatre>
{
    readonly List<IShown> shown = [];
    WorldPainter? painter;

    public readonly LookBook Book = LookBook.Shared;
    public readonly WorldView View;
    public readonly EffectPlayer Effects = new();
    public readonly List<Showcase> Showcases = [];

    // Nobody looks, as in most tests: only the rules go on.
    public bool IsClosed;

    public Theatre()
    {
        View = new WorldView(Book.Models, Book.Sprites, Book.Lands.Values.First());
        foreach (var problem in Book.Problems)
            World.Current.Log.Once(problem);
        World.Current.On(Phase.Draw, Collect);
    }

    public void Enter(IShown thing) => shown.Add(thing);

    public void Leave(IShown thing) => shown.Remove(thing);

    // An effect that ends by itself. The caps on them touch pictures only.
    public bool Play(
        string effect,
        Vector3 place,
        float size = 1,
        float yaw = 0,
        Vector3? colour = null,
        bool important = false
    ) => Effects.Start(Book.Effects.Get(effect), place, size, yaw, colour, important);

    void Collect()
    {
        Effects.Advance(World.Current.Clock.Delta);
        if (IsClosed)
            return;
        View.Clear();
        for (int i = 0; i < shown.Count; i++)
            shown[i].Show(View);
        Effects.Show(View);
        View.ShowScenery();
        foreach (var showcase in Showcases)
            showcase.Collect();
    }

    /// <summary>
    /// Draws the battle into this part of the window, after the world's frame and before the screens, whose models the
    /// same painter will draw.
    /// </summary>
    public void Draw(WorldPainter painter, int x, int y, int width, int height)
    {
        this.painter = painter;
        painter.KeepOnly(Showcases);
        if (!View.IsEmpty)
            painter.Draw(View, x, y, width, height);
    }

    /// <summary>Draws the picture of a view that a screen is about to show; false without a window.</summary>
    internal bool Paint(ModelView view)
    {
        if (painter == null || view.Width <= 0 || view.Height <= 0)
            return false;
        painter.Draw(view);
        return true;
    }
}
