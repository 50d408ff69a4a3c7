using System.Numerics;

namespace Engine;

// A picture by name, fitted into its box.
public class Picture : Element
{
    float fill = 1;

    string sprite = "",
        drawn = "";
    float round;

    public string Sprite
    {
        get => sprite;
        set
        {
            sprite = value ?? "";
            Compose();
        }
    }

    // Rounds the corners of a scene.
    public float Round
    {
        get => round;
        set
        {
            round = value;
            Compose();
        }
    }

    void Compose() => drawn = round > 0 ? $"{sprite}#{round}" : sprite;

    public Tint Tint { get; set; } = Tint.White;

    // How much of it shows, 0 to 1.
    public float Fill
    {
        get => fill;
        set => fill = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }
    public FillWay FillWay { get; set; }

    // Drawn in one flat colour, with an outline when Ink is set: the signs on buttons.
    public Tint? Mark { get; set; }
    public Tint? Ink { get; set; }

    public float Opacity
    {
        get => Tint.A / 255f;
        set => Tint = Tint with { A = (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255) };
    }

    protected override Vector2 Content(float width) => new(64);

    protected internal override void Draw(Canvas canvas)
    {
        var size = RawSize;
        if (Skin != null)
        {
            if (fill >= 1)
                canvas.Skin(Skin, 0, 0, size.X, size.Y, tint: Tint);
            else
                canvas.SkinShare(Skin, 0, 0, size.X, size.Y, fill, FillWay, Tint);
        }
        if (Pictures.IsNone(sprite) || Tint.A == 0)
            return;
        if (Mark is { } mark)
            canvas.Picture(drawn, 0, 0, size.X, size.Y, Tint, mark, Ink);
        else
            canvas.Picture(drawn, 0, 0, size.X, size.Y, Tint, fill, FillWay);
    }
}

// A value from empty to full in a dark track. Fill moves it.
public class Bar : Picture
{
    public Skin? Track { get; set; }

    protected override Vector2 Content(float width) => new(width < Endless ? width : 200, 30);

    protected internal override void Draw(Canvas canvas)
    {
        var size = RawSize;
        var rim = 0f;
        if (Track != null)
        {
            canvas.Skin(Track, 0, 0, size.X, size.Y);
            rim = Track.Rim;
        }
        if (Skin == null || Fill <= 0)
            return;
        var (width, height) = (size.X - rim * 2, size.Y - rim * 2);
        // Never shorter than round.
        canvas.Skin(Skin, rim, rim, Math.Max(height, width * Fill), height, tint: Tint);
    }
}
