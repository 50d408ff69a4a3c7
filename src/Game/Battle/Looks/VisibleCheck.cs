using Engine;

namespace Game;

/// <summary>Shows some objects while its own is in the picture, and hides them while it is not.</summary>
public sealed class VisibleCheck : Component
{
    /// <summary>The objects that are shown only while this one is in the picture.</summary>
    public List<SceneObject?> hideMode = [];

    bool? wasVisible;

    protected override void Enabled() => wasVisible = null;

    protected override void Late()
    {
        var view = Theatre.Instance.View.Camera.ToView(Object.Position);
        var isVisible = view is { X: >= 0 and <= 1, Y: >= 0 and <= 1, Z: > 0 };
        if (isVisible == wasVisible)
            return;
        wasVisible = isVisible;
        foreach (var thing in hideMode)
            if (thing.IsThere())
                thing.Shown = isVisible;
    }
}
