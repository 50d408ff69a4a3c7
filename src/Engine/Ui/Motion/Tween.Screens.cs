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

    /// <summary>Moves an element to a distance from its anchor.</summary>
    public static Tween Anchored(Element target, Vector2 to, float seconds) =>
        Make(target, anchored, new(to, 0, 0), seconds);

    /// <summary>Turns an element to so many degrees, counted as a plain number.</summary>
    public static Tween Turn(Element target, float degrees, float seconds) => Make(target, turn, new(degrees), seconds);

    /// <summary>Fades an element with all below it.</summary>
    public static Tween Alpha(Element target, float to, float seconds) => Make(target, alpha, new(to), seconds);

    /// <summary>Fades a picture alone, not its children.</summary>
    public static Tween Opacity(Picture target, float to, float seconds) => Make(target, opacity, new(to), seconds);

    /// <summary>Fills or empties a picture or a bar to a share from 0 to 1.</summary>
    public static Tween Fill(Picture target, float to, float seconds) => Make(target, fill, new(to), seconds);
}
