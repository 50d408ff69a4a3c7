using Engine;

namespace Game;

/// <summary>Something that shines on the ground from the moment in which its object is shown.</summary>
public abstract class GroundMark : ShownComponent
{
    double since;

    protected override void Enabled()
    {
        base.Enabled();
        since = Clock.GameTime;
    }

    public sealed override void Show(Stage stage)
    {
        // An owner that has gone back to its pool lies far below the ground.
        if (Object.Position.Y >= 0)
            Show(stage, (float)(Clock.GameTime - since));
    }

    protected abstract void Show(Stage stage, float age);
}
