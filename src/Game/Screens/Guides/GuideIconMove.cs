using System.Numerics;
using Engine;

namespace Game;

/// <summary>The picture of a new feature: it flies to the button behind which the feature lies.</summary>
public sealed class GuideIconMove : Component
{
    const float Shrunk = .6f;

    public string targetIcon = ""; // a place of the menu bar, or the button's name
    public Element picture;

    [NonSerialized]
    Vector2? startPos;

    [NonSerialized]
    Element? unseen; // the button that waits for the icon

    protected override void Enabled()
    {
        var icon = (Element)Object;
        startPos ??= icon.AnchoredPosition;
        icon.Zoom = 1;
        icon.AnchoredPosition = startPos.Value;
        icon.Alpha = 1;
        picture.Zoom = 1;
    }

    Element? Target =>
        Ui.Current.Root.GetInChildren<UIMenuItem>()
            .FirstOrDefault(item => item.m_Type.ToString() == targetIcon)
            ?.iconTrans
        ?? Ui.Current.Root.FindDeep(targetIcon) as Element;

    /// <summary>
    /// Flies to the button in so many seconds of real time. One that is still hidden takes its place unseen, and the
    /// others make room for it.
    /// </summary>
    public void StartMove(float time)
    {
        var icon = (Element)Object;
        Tween.Scale(icon, Shrunk, time).Real();
        if (Target is not { Outer.IsActive: true } target)
        {
            Tween.Alpha(icon, 0, time).Real();
            return;
        }
        if (!target.Shown)
        {
            unseen = target;
            target.Alpha = 0;
            target.Show();
        }
        // It arrives as large as what stands there.
        var fit = Math.Min(target.Width / icon.Width, target.Height / icon.Height);
        Tween.Scale(picture, fit / Shrunk, time).Real();
        Tween.Position(icon, new(Overlay.UIAnchoredPositionChange(target), 0), time).Ease(Ease.InOutSine).Real();
    }

    // The page has shown or hidden the button by now, as the account has it.
    protected override void Disabled()
    {
        unseen?.Alpha = 1;
        unseen = null;
    }
}
