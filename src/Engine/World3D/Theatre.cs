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

    // With a window, after the world's frame: the battle into this part of it, and the pictures for the screens.
    public void Draw(WorldPainter painter, int x, int y, int width, int height)
    {
        painter.KeepOnly(Showcases);
        foreach (var showcase in Showcases)
            painter.Draw(showcase.View);
        if (!View.IsEmpty)
            painter.Draw(View, x, y, width, height);
    }
}
