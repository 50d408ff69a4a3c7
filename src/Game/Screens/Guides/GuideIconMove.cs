using System.Numerics;
using Engine;

namespace Game;

/// <summary>The picture of a new feature: it flies to the button behind which the feature lies.</summary>
public sealed class GuideIconMove : Component
{
    public string targetIcon = ""; // a place of the menu bar, or the button's name

    [NonSerialized]
    Vector2? startPos;

    protected override void Enabled()
    {
        var icon = (Element)Object;
        startPos ??= icon.AnchoredPosition;
        icon.Zoom = 1;
        icon.AnchoredPosition = startPos.Value;
        icon.Alpha = 1;
    }

    Element? Target =>
        Ui.Current.Root.GetInChildren<UIMenuItem>().FirstOrDefault(item => item.m_Type.ToString() == targetIcon)?.Object
            as Element
        ?? Ui.Current.Root.FindShown(targetIcon);

    /// <summary>
    /// Flies to the button in so many seconds of real time; while that is hidden, the icon fades instead.
    /// </summary>
    public void StartMove(float time)
    {
        var icon = (Element)Object;
        Tween.Scale(icon, .6f, time).Real();
        if (Target is { } target)
            Tween.Position(icon, new(Overlay.UIAnchoredPositionChange(target), 0), time).Ease(Ease.InOutSine).Real();
        else
            Tween.Alpha(icon, 0, time).Real();
    }
}
