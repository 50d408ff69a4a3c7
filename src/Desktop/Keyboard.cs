using System.Numerics;
using Engine;
using Raylib_cs;

namespace Desktop;

// Keys and pad: text for the field that has the caret, else a way to walk, to scroll and to close things.
sealed class Keyboard
{
    static readonly (KeyboardKey Key, EditKey Edit)[] editing =
    [
        (KeyboardKey.Left, EditKey.Left), (KeyboardKey.Right, EditKey.Right), (KeyboardKey.Home, EditKey.Home), (KeyboardKey.End, EditKey.End),
        (KeyboardKey.Backspace, EditKey.Back), (KeyboardKey.Delete, EditKey.Delete), (KeyboardKey.Enter, EditKey.Enter),
        (KeyboardKey.KpEnter, EditKey.Enter), (KeyboardKey.A, EditKey.A), (KeyboardKey.C, EditKey.C), (KeyboardKey.V, EditKey.V), (KeyboardKey.X, EditKey.X),
    ];

    static bool IsDown(params ReadOnlySpan<KeyboardKey> keys)
    {
        foreach (var key in keys)
            if (Raylib.IsKeyDown(key)) return true;
        return false;
    }

    public void Hear(Ui ui)
    {
        if (Raylib.IsKeyPressed(KeyboardKey.Escape)) ui.Escape();
        if (ui.Focus is InputField field)
        {
            Write(ui, field);
            Controls.Instance.Direction = default;
            return;
        }
        Controls.Instance.Direction = Direction();
        if (Pressed(KeyboardKey.Up)) ui.Wheel(new(0, 1));
        if (Pressed(KeyboardKey.Down)) ui.Wheel(new(0, -1));
    }

    static bool Pressed(KeyboardKey key) => Raylib.IsKeyPressed(key) || Raylib.IsKeyPressedRepeat(key);

    static void Write(Ui ui, InputField field)
    {
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed()) field.Type(char.ConvertFromUtf32(letter));
        var command = IsDown(KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        foreach (var (key, edit) in editing)
        {
            if (!Pressed(key)) continue;
            if (edit == EditKey.V) ui.Clipboard = Raylib.GetClipboardText_();
            field.Press(edit, IsDown(KeyboardKey.LeftShift, KeyboardKey.RightShift), command);
            if (command && edit is EditKey.C or EditKey.X) Raylib.SetClipboardText(ui.Clipboard);
        }
    }

    static Vector2 Direction()
    {
        var way = Vector2.Zero;
        if (IsDown(KeyboardKey.W, KeyboardKey.Up)) way.Y++;
        if (IsDown(KeyboardKey.S, KeyboardKey.Down)) way.Y--;
        if (IsDown(KeyboardKey.D, KeyboardKey.Right)) way.X++;
        if (IsDown(KeyboardKey.A, KeyboardKey.Left)) way.X--;
        if (Raylib.IsGamepadAvailable(0))
        {
            var stick = new Vector2(Raylib.GetGamepadAxisMovement(0, GamepadAxis.LeftX), -Raylib.GetGamepadAxisMovement(0, GamepadAxis.LeftY));
            if (stick.Length() > .3f) way += stick;
        }
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }
}
