using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pictures of effects and damage numbers on one sheet. Places are known at once, the painting is done when a
/// window asks. Everything is white or pale and gets its colour when drawn, except flame and bolt.
/// </summary>
public sealed class SpriteSheet
{
    /// <summary>
    /// One picture: its place on the sheet from 0 to 1 (<c>Area</c>) and in pixels, and its width by its height
    /// (<c>Shape</c>).
    /// </summary>
    public readonly record struct Picture(
        string Name,
        Vector4 Area,
        float Shape,
        int X,
        int Y,
        int Width,
        int Height,
        Action<SKCanvas, float, float> Paint
    );

    public const int Width = 1024;
    public readonly int Height;
    const string letters = "0123456789!+-.%xkmbMis";

    readonly List<Picture> pictures = [];
    readonly int firstLetter;
    int x,
        y,
        row;

    /// <summary>Gives every picture its place. Nothing is painted yet.</summary>
    public SpriteSheet()
    {
        foreach (var (name, width, height, paint) in SpriteArt.Pictures)
            Place(name, width, height, paint);
        firstLetter = pictures.Count;
        foreach (char letter in letters)
            Place("letter " + letter, width: 64, height: 84, (canvas, w, h) => SpriteArt.Letter(canvas, w, h, letter));
        Height = y + row;
        for (int i = 0; i < pictures.Count; i++)
        {
            var p = pictures[i];
            pictures[i] = p with
            {
                Area = new Vector4(
                    (p.X + 2f) / Width,
                    (p.Y + 2f) / Height,
                    (p.Width - 4f) / Width,
                    (p.Height - 4f) / Height
                ),
            };
        }
    }

    public ref readonly Picture this[int index] => ref CollectionsMarshal.AsSpan(pictures)[index];

    /// <summary>The index of the picture of that name; -1 when there is none.</summary>
    public int Find(string name) => pictures.FindIndex(p => p.Name == name);

    /// <summary>The index of a letter's picture; that of "0" for a letter that the sheet lacks.</summary>
    public int Letter(char letter) =>
        firstLetter + (char.IsAsciiDigit(letter) ? letter - '0' : Math.Max(0, letters.IndexOf(letter)));

    void Place(string name, int width, int height, Action<SKCanvas, float, float> paint)
    {
        if (x + width > Width)
        {
            x = 0;
            y = y + row;
            row = 0;
        }
        pictures.Add(new Picture(name, default, width / (float)height, x, y, width, height, paint));
        x += width;
        row = Math.Max(row, height);
    }

    SKBitmap? painted;

    /// <summary>Paints the sheet ahead of the window. Any thread may call it.</summary>
    public void Prepare() => painted = Paint();

    /// <summary>Hands over the prepared sheet, or paints one now. The caller disposes of it.</summary>
    internal SKBitmap Take() => Interlocked.Exchange(ref painted, null) ?? Paint();

    public SKBitmap Paint()
    {
        var sheet = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Transparent);
        foreach (var p in pictures)
        {
            canvas.Save();
            canvas.ClipRect(new SKRect(p.X + 1, p.Y + 1, p.X + p.Width - 1, p.Y + p.Height - 1));
            canvas.Translate(p.X + p.Width / 2f, p.Y + p.Height / 2f);
            p.Paint(canvas, p.Width / 2f - 4, p.Height / 2f - 4);
            canvas.Restore();
        }
        return sheet;
    }
}
