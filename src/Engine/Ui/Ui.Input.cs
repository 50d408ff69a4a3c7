using System.Numerics;

namespace Engine;

// Presses, drags, keys. Whoever owns the window tells what happened; tests call the same.
public sealed partial class Ui
{
    // A press that moves further becomes a drag.
    const float DragFrom = 10;

    readonly Queue<(Vector2 Point, bool? Down)> waiting = [];
    Element? pressed;
    SceneObject? pressTarget,
        dragTarget;
    bool dragging,
        clickLost,
        inside,
        hasMouse;
    Vector2 pressedAt;

    // Where the pointer is, in canvas units about the screen's middle, y up.
    public Vector2 Point { get; private set; }
    public bool IsDown { get; private set; }

    // True through the whole frame in which it happened.
    public bool WentDown { get; private set; }
    public bool WentUp { get; private set; }

    // The direction that keys or a pad give, of length 1 or none. Whoever owns the window writes it.
    public Vector2 Steering { get; set; }

    // What the press hit; null when no control lies there, so that the stick may start.
    public Element? Pressed => pressed;
    public Element? Hovered { get; private set; }

    /// <summary>The shape that the mouse pointer should have where it is.</summary>
    public CursorShape Cursor =>
        Hovered switch
        {
            InputField => CursorShape.Beam,
            Button { Invites: false } or null => CursorShape.Arrow,
            _ => CursorShape.Hand,
        };

    public Element? Focus { get; set; }
    public string Clipboard { get; set; } = "";

    // No button took Escape: a run pauses.
    public readonly Signal Escaped = new();

    // Canvas units of a window's pixel.
    public static Vector2 FromPixel(Vector2 pixel, Vector2 window)
    {
        var scale = Math.Min(window.X / Width, window.Y / Height);
        return new((pixel.X - window.X / 2) / scale, (window.Y / 2 - pixel.Y) / scale);
    }

    public void MoveTo(Vector2 point) => waiting.Enqueue((point, null));

    public void Press(Vector2 point) => waiting.Enqueue((point, true));

    public void Release(Vector2 point) => waiting.Enqueue((point, false));

    // One change of the button a frame: a tap quicker than a frame is spread over two.
    void HandleInput()
    {
        WentDown = false;
        WentUp = false;
        while (waiting.TryPeek(out var next))
        {
            if (next.Down != null && (WentDown || WentUp))
                break;
            waiting.Dequeue();
            Handle(next.Point, next.Down);
        }
    }

    void Handle(Vector2 point, bool? down)
    {
        var moved = point - Point;
        Point = point;
        switch (down)
        {
            case true:
                IsDown = true;
                WentDown = true;
                Down();
                break;
            case false:
                IsDown = false;
                WentUp = true;
                Up();
                break;
            default:
                Move(moved);
                break;
        }
    }

    Pointer At(Vector2 moved) => new(Point, moved, pressedAt, pressed!);

    void Down()
    {
        if (pressed != null)
            Lose();
        pressedAt = Point;
        pressed = TopAt(Point);
        dragging = false;
        clickLost = false;
        inside = true;
        if (pressed == null || pressed.GetInParents<InputField>() != Focus)
            Focus = null;
        pressTarget = Handler<IPointed>(pressed);
        dragTarget = Handler<IDragged>(pressed);
        Tell<IPointed>(pressTarget, At(default), static (to, p) => to.Down(p));
    }

    void Move(Vector2 moved)
    {
        if (!IsDown)
        {
            hasMouse = true;
            Hovered = Handler<IPointed>(TopAt(Point)) as Element;
            return;
        }
        if (pressed == null || moved == default)
            return;
        if (!dragging && dragTarget != null && Vector2.Distance(Point, pressedAt) > DragFrom)
        {
            dragging = true;
            // A list that takes the drag takes the click too.
            if (dragTarget != pressTarget)
            {
                clickLost = true;
                Leave();
            }
            Tell<IDragged>(dragTarget, At(moved), static (to, p) => to.BeginDrag(p));
        }
        if (dragging)
            Tell<IDragged>(dragTarget, At(moved), static (to, p) => to.Drag(p));
        if (inside && !clickLost && Handler<IPointed>(TopAt(Point)) != pressTarget)
            Leave();
    }

    void Leave()
    {
        if (!inside)
            return;
        inside = false;
        Tell<IPointed>(pressTarget, At(default), static (to, p) => to.Exit(p));
    }

    void Up()
    {
        var (was, target) = (pressed, pressTarget);
        if (was == null)
            return;
        Tell<IPointed>(target, At(default), static (to, p) => to.Up(p));
        if (dragging)
            Tell<IDragged>(dragTarget, At(default), static (to, p) => to.EndDrag(p));
        var click = !clickLost && target != null && pressed == was && Handler<IPointed>(TopAt(Point)) == target;
        var pointer = new Pointer(Point, default, pressedAt, was);
        pressTarget = null;
        dragTarget = null;
        pressed = null;
        dragging = false;
        if (click)
            Tell<IPointed>(target, pointer, static (to, p) => to.Click(p));
    }

    // Something is hidden: a press on it ends without a click.
    internal void Lost(Element hidden)
    {
        if (Hovered == hidden)
            Hovered = null;
        if (Focus == hidden)
            Focus = null;
        if (pressed == null || hidden != pressed && hidden != pressTarget && hidden != dragTarget)
            return;
        Lose();
    }

    void Lose()
    {
        var target = pressTarget;
        var drag = dragging ? dragTarget : null;
        var pointer = At(default);
        pressTarget = null;
        dragTarget = null;
        pressed = null;
        dragging = false;
        Tell<IPointed>(target, pointer, static (to, p) => to.Up(p));
        Tell<IDragged>(drag, pointer, static (to, p) => to.EndDrag(p));
    }

    static SceneObject? Handler<T>(SceneObject? from)
        where T : class
    {
        while (from != null && from.Get<T>() == null)
            from = Above(from);
        return from;
    }

    // A raised control hands nothing on: the list in which it stands lies under a mask and must keep still.
    static SceneObject? Above(SceneObject from) => from is Element { Order: not null } ? null : from.Parent;

    // The element itself and all its components that listen. Makes no garbage: the stick is dragged all through a run.
    static void Tell<T>(SceneObject? target, in Pointer pointer, Action<T, Pointer> what)
        where T : class
    {
        if (target == null)
            return;
        if (target is T self)
            Tell(self, pointer, what, target);
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is T part)
                Tell(part, pointer, what, target);
    }

    static void Tell<T>(T listener, in Pointer pointer, Action<T, Pointer> what, SceneObject target)
    {
        try
        {
            what(listener, pointer);
        }
        catch (Exception problem)
        {
            World.Current.Log.Error(target.Name, problem);
        }
    }

    // The topmost element at a place that takes the pointer, as the screen is drawn right now.
    public Element? TopAt(Vector2 point)
    {
        Root.Arrange();
        Collect();
        return TopDrawnAt(point);
    }

    Element? TopDrawnAt(Vector2 point)
    {
        for (var i = drawn.Count - 1; i >= 0; i--)
        {
            var element = drawn[i];
            if (!element.ReceivesRays || element.seen.OnlySeen)
                continue;
            var seen = element.seen;
            if (point.X < seen.Clip.X || point.Y < seen.Clip.Y || point.X > seen.Clip.Z || point.Y > seen.Clip.W)
                continue;
            if (!Matrix3x2.Invert(seen.Place, out var back))
                continue;
            var at = Vector2.Transform(point, back);
            if (at.X >= 0 && at.Y >= 0 && at.X <= element.DrawnSize.X && at.Y <= element.DrawnSize.Y)
                return element;
        }
        return null;
    }

    // Whether the pointer is on this element or something inside it: bubbles close on a press elsewhere.
    public bool IsOver(SceneObject element) => element.Holds(TopAt(Point));

    public void Wheel(Vector2 notches)
    {
        // The pointer may have moved since the last frame.
        var point = waiting.Count > 0 ? waiting.Last().Point : Point;
        for (SceneObject? at = TopAt(point); at != null; at = Above(at))
            if (at.Get<IWheeled>() is { } view && view.Wheel(notches))
                return;
    }

    // The close button of the topmost screen, when nothing covers it; else whoever listens.
    public void Escape()
    {
        if (Focus is InputField)
            Focus = null;
        Root.Arrange();
        Collect();
        for (var i = drawn.Count - 1; i >= 0; i--)
            if (drawn[i] is Button { ClosesScreen: true, Enabled: true } button)
            {
                // The ground behind a message closes it too, though the message lies over it.
                if (TopAt(button.Center) is { } top && button.Parent is { } screen && screen.Holds(top))
                    button.Press();
                return;
            }
        Escaped.Raise();
    }

    // Presses and releases a widget by name, in its middle. False when it is hidden or covered.
    public bool Click(string name) => Root.FindShown(name) is { } element && Click(element);

    public bool Click(Element element)
    {
        if (
            !element.IsActive
            || TopAt(element.Center) is not { } top
            || !element.Holds(top) && Handler<IPointed>(top) != element
        )
            return false;
        Handle(element.Center, true);
        Handle(element.Center, false);
        return true;
    }
}
