using System.Numerics;

namespace Engine;

/// <summary>A picture by name, fitted into its box.</summary>
public class Picture : Element
{
    float fill = 1;

    string sprite = "",
        drawn = "";
    float round;

    /// <summary>The name of the picture that it shows.</summary>
    public string Sprite
    {
        get => sprite;
        set
        {
            sprite = value ?? "";
            Compose();
        }
    }

    /// <summary>The radius by which the picture's corners are rounded; 0 leaves them square.</summary>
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

    /// <summary>The colour that the picture is multiplied by.</summary>
    public Tint Tint { get; set; } = Tint.White;

    /// <summary>How much of it shows, from 0 to 1.</summary>
    public float Fill
    {
        get => fill;
        set => fill = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    /// <summary>The direction in which <see cref="Fill"/> uncovers it.</summary>
    public FillWay FillWay { get; set; }

    /// <summary>One flat colour to draw it in, as the signs on buttons are; null keeps its own colours.</summary>
    public Tint? Mark { get; set; }

    /// <summary>The colour of the outline around a <see cref="Mark"/>; null draws none.</summary>
    public Tint? Ink { get; set; }

    /// <summary>The opacity of the picture alone, from 0 to 1.</summary>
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

/// <summary>A bar in a dark track, which <see cref="Picture.Fill"/> runs from empty to full.</summary>
public class Bar : Picture
{
    /// <summary>The ground behind the bar; null draws none.</summary>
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
        // The bar is never shorter than it is high, so that its round ends keep their shape.
        canvas.Skin(Skin, rim, rim, Math.Max(height, width * Fill), height, tint: Tint);
    }
}
