/*
 * Polls raylib once per call of Read and hands what it finds to the given Ui, keeping no state of
 * its own. The mouse goes first, then the keys, whose meaning depends on the focus: with an
 * InputField they edit text through Type, otherwise the arrows and page keys scroll and Steer
 * turns held keys and the pad into a direction.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

// Tells the screen what the window's mouse and keys did since the last frame. Call it before the world's step.
public static class WindowInput
{
    static readonly (KeyboardKey Key, EditKey Edit)[] edits =
    [
        (KeyboardKey.Left, EditKey.Left), (KeyboardKey.Right, EditKey.Right), (KeyboardKey.Home, EditKey.Home), (KeyboardKey.End, EditKey.End),
        (KeyboardKey.Backspace, EditKey.Back), (KeyboardKey.Delete, EditKey.Delete), (KeyboardKey.Enter, EditKey.Enter), (KeyboardKey.KpEnter, EditKey.Enter),
        (KeyboardKey.A, EditKey.A), (KeyboardKey.C, EditKey.C), (KeyboardKey.X, EditKey.X), (KeyboardKey.V, EditKey.V),
    ];

    static readonly (KeyboardKey Key, Vector2 Notches)[] scrolls =
    [
        (KeyboardKey.Up, new(0, 1)), (KeyboardKey.Down, new(0, -1)), (KeyboardKey.Left, new(-1, 0)), (KeyboardKey.Right, new(1, 0)),
        (KeyboardKey.PageUp, new(0, 6)), (KeyboardKey.PageDown, new(0, -6)),
    ];

    /// <summary>
    /// Either key or the pad's button adds its step just once, so W and Up together count as one.
    /// </summary>
    static readonly (KeyboardKey Key, KeyboardKey Other, GamepadButton Button, Vector2 Way)[] steers =
    [
        (KeyboardKey.W, KeyboardKey.Up, GamepadButton.LeftFaceUp, new(0, 1)), (KeyboardKey.S, KeyboardKey.Down, GamepadButton.LeftFaceDown, new(0, -1)),
        (KeyboardKey.A, KeyboardKey.Left, GamepadButton.LeftFaceLeft, new(-1, 0)), (KeyboardKey.D, KeyboardKey.Right, GamepadButton.LeftFaceRight, new(1, 0)),
    ];

    public static void Read(Ui ui)
    {
        var point = Ui.FromPixel(Raylib.GetMousePosition(), new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));
        if (point != ui.Point) ui.MoveTo(point);
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) ui.Press(point);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) ui.Release(point);
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) ui.Wheel(wheel);

        // Focus is looked up after the mouse events, so a press that changes it already decides
        // where this frame's keys go.
        if (ui.Focus is InputField field) Type(ui, field);
        else
            foreach (var (key, notches) in scrolls)
                if (Raylib.IsKeyPressed(key) || Raylib.IsKeyPressedRepeat(key)) ui.Wheel(notches);
        if (Raylib.IsKeyPressed(KeyboardKey.Escape)) ui.Escape();
        // Zero while a field has the focus, or typing W, A, S or D would also steer.
        ui.Steering = ui.Focus is InputField ? default : Steer();
    }

    // A pad's stick counts once it is pushed clearly.
    static Vector2 Steer()
    {
        const float clear = 0.3f;
        // The stick's Y grows downwards, while up is +1 in steers, hence the minus.
        var way = new Vector2(Raylib.GetGamepadAxisMovement(0, GamepadAxis.LeftX), -Raylib.GetGamepadAxisMovement(0, GamepadAxis.LeftY));
        if (way.Length() < clear) way = default;
        foreach (var (key, other, button, step) in steers)
            if (Raylib.IsKeyDown(key) || Raylib.IsKeyDown(other) || Raylib.IsGamepadButtonDown(0, button)) way += step;
        // The result has length 1 or 0: W with D gives (1, 1), then about (0.71, 0.71). W with S
        // cancels out, and normalizing that zero would give NaN.
        return way.Length() < clear ? default : Vector2.Normalize(way);
    }

    static unsafe void Type(Ui ui, InputField field)
    {
        var command = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl)
            || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        var extend = Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift);
        // Must come before the edits below, so that V finds the system's current text.
        if (command && Raylib.IsKeyPressed(KeyboardKey.V)) ui.Clipboard = Raylib.GetClipboardText_();
        // Reads the queue until it returns 0 even with command held, which drops those letters.
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            if (!command) field.Type(char.ConvertFromUtf32(letter));
        foreach (var (key, edit) in edits)
            if (Raylib.IsKeyPressed(key) || Raylib.IsKeyPressedRepeat(key)) field.Press(edit, extend, command);
        // Runs after the edits, so the system receives what ui.Clipboard holds once the field has
        // handled C or X.
        if (command && (Raylib.IsKeyPressed(KeyboardKey.C) || Raylib.IsKeyPressed(KeyboardKey.X))) Raylib.SetClipboardText(ui.Clipboard);
    }
}
