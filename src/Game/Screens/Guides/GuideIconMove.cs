using System.Numerics;
using Engine;

namespace Game;

// The picture of a new feature: it flies to the button behind which the feature lies.
public sealed class GuideIconMove : Component
{
    public string targetIcon = "";                           // the button's name on the main window

    [NonSerialized] Vector2? startPos;

    protected override void Enabled()
    {
        var icon = (Element)Object;
        startPos ??= icon.AnchoredPosition;
        (icon.Zoom, icon.AnchoredPosition, icon.Alpha) = (1, startPos.Value, 1);
    }

    public void StartMove(float time)
    {
        var icon = (Element)Object;
        Tween.Scale(icon, .6f, time).Real();
        if (Ui.Current.Root.FindShown(targetIcon) is { } target) Tween.Position(icon, new(target.Center, 0), time).Ease(Ease.InOutSine).Real();
        else Tween.Alpha(icon, 0, time).Real();
    }
}
