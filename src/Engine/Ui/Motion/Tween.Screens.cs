using System.Numerics;

namespace Engine;

// What screens change over time.
public readonly partial struct Tween
{
    static readonly Access anchored = new(
        o => new(((Element)o).AnchoredPosition, 0, 0),
        (o, v) => ((Element)o).AnchoredPosition = new(v.X, v.Y)
    );
    static readonly Access turn = new(o => new(((Element)o).Turn), (o, v) => ((Element)o).Turn = v.X);
    static readonly Access alpha = new(o => new(((Element)o).Alpha), (o, v) => ((Element)o).Alpha = v.X);
    static readonly Access fill = new(o => new(((Picture)o).Fill), (o, v) => ((Picture)o).Fill = v.X);
    static readonly Access opacity = new(o => new(((Picture)o).Opacity), (o, v) => ((Picture)o).Opacity = v.X);

    public static Tween Anchored(Element target, Vector2 to, float seconds) =>
        Make(target, anchored, new(to, 0, 0), seconds);

    // Degrees about the view axis, as a plain number.
    public static Tween Turn(Element target, float degrees, float seconds) => Make(target, turn, new(degrees), seconds);

    // Of the whole sub-tree; Opacity is the picture's own.
    public static Tween Alpha(Element target, float to, float seconds) => Make(target, alpha, new(to), seconds);

    public static Tween Opacity(Picture target, float to, float seconds) => Make(target, opacity, new(to), seconds);

    public static Tween Fill(Picture target, float to, float seconds) => Make(target, fill, new(to), seconds);
}
