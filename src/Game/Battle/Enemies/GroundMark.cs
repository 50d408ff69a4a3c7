using Engine;

namespace Game;

// Something that shines on the ground from the moment in which its object is shown.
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
        // Given back with its owner, it lies far below.
        if (Object.Position.Y >= 0)
            Show(stage, (float)(Clock.GameTime - since));
    }

    protected abstract void Show(Stage stage, float age);
}
