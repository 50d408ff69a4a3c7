using System.Numerics;

namespace Engine;

/// <summary>Something that adds itself to the stage anew in every frame.</summary>
public interface IShown
{
    /// <summary>Adds what is to be seen of it in this frame.</summary>
    void Show(Stage stage);
}

/// <summary>
/// What the running game shows of its world: the view, all that wants to be seen, and the one-shot effects.
/// </summary>
public sealed class Theatre : Single<Theatre>
{
    readonly List<IShown> shown = [];
    WorldPainter? painter;

    /// <summary>The models, effects and lands.</summary>
    public readonly LookBook Book = LookBook.Shared;

    /// <summary>The battle's camera, and what it sees in this frame.</summary>
    public readonly WorldView View;

    /// <summary>The one-shot effects that are running.</summary>
    public readonly EffectPlayer Effects = new();

    /// <summary>The model views of the screens that are shown.</summary>
    public readonly List<Showcase> Showcases = [];

    /// <summary>
    /// Whether all models on the screens can be drawn. Their fine meshes take a while to build, and asking begins that.
    /// </summary>
    public bool AreShowcasesReady => Showcases.Count(static showcase => !showcase.IsReady) == 0;

    /// <summary>True when nobody looks, as in most tests: nothing is collected for drawing.</summary>
    public bool IsClosed;

    /// <summary>True while a screen hides all of the battle. What the last one left is not drawn behind it.</summary>
    public bool IsCurtained;

    /// <summary>Where the next battle will probably be, so that its ground can be painted ahead.</summary>
    public Land? LikelyLand { get; set; }

    public Theatre()
    {
        View = new WorldView(Book.Models, Book.Sprites, Book.Lands.Values.First());
        foreach (var problem in Book.Problems)
            World.Current.Log.Once(problem);
        World.Current.On(Phase.Draw, Collect);
    }

    /// <summary>Shows something in the battle's view, in every frame until it leaves.</summary>
    public void Enter(IShown thing) => shown.Add(thing);

    /// <summary>Stops showing something.</summary>
    public void Leave(IShown thing) => shown.Remove(thing);

    /// <summary>
    /// Starts an effect that ends by itself. False when too many are running; no rule may depend on that.
    /// </summary>
    /// <param name="size">Mostly its radius in units.</param>
    /// <param name="yaw">Where it points, in degrees.</param>
    /// <param name="colour">Replaces the colour that its recipe calls "own".</param>
    /// <param name="important">True starts it even when too many are running.</param>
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
        if (!IsCurtained)
        {
            for (int i = 0; i < shown.Count; i++)
                shown[i].Show(View);
            Effects.Show(View);
        }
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

    /// <summary>
    /// Draws the picture of a view that a screen is about to show, and tells whether there is one. Without a window
    /// there is only what a snapshot has painted beforehand.
    /// </summary>
    internal bool Paint(ModelView view)
    {
        if (view.Width <= 0 || view.Height <= 0)
            return false;
        painter?.Draw(view);
        return view.Target.Id != 0;
    }
}
