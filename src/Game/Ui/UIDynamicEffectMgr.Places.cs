using System.Numerics;
using Engine;

namespace Game;

// Places on the overlay, in its units and from its middle.
public sealed partial class UIDynamicEffectMgr
{
    /// <summary>The overlay's own rectangle, as large as the screen.</summary>
    public Element CanvasRect => (Element)Object;

    /// <summary>Where a toast starts that belongs to no element.</summary>
    public Element centerTrans;

    /// <summary>
    /// Where an element's middle lies on the overlay. Without an element it is the overlay's own middle.
    /// </summary>
    public Vector2 UIAnchoredPositionChange(Element? trans) =>
        trans.IsThere() ? CalPositionAt(trans, CanvasRect) : default;

    /// <summary>Where an element's middle lies inside another element, or on the overlay if none is given.</summary>
    public Vector2 UIAnchoredPositionChange_2(Element trans, Element? targetRect) =>
        CalPositionAt(trans, targetRect ?? CanvasRect);

    public Vector2 ScreenPointToAnchoredPosition(Vector2 screenPoint) => CanvasRect.FromScreen(screenPoint);

    /// <summary>The middle of one element as a local point of another.</summary>
    public Vector2 CalPositionAt(Element from, Element at) => at.FromScreen(from.Center);

    /// <summary>Whether an element's middle lies inside the overlay, enlarged by that size.</summary>
    public bool CheckInsideScreen(Element trans, Vector2 sizeDlta)
    {
        var distance = Vector2.Abs(UIAnchoredPositionChange(trans));
        var limit = (CanvasRect.Size + sizeDlta) / 2;
        return distance.X < limit.X && distance.Y < limit.Y;
    }
}
