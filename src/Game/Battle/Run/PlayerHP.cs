using System.Numerics;
using Engine;

namespace Game;

/// <summary>The HP bar over the hero's head. It turns from green to berry when little is left.</summary>
public sealed class PlayerHP
{
    const float FillSeconds = .3f,
        LowShare = .3f;
    const float Width = 100,
        Height = 15; // thousandths of the picture's width

    // Clears the tallest hood; ears lean back, which the camera sees as higher still.
    static readonly Vector3 headTop = new(0, 5.2f, 1.8f);
    const float AboveHead = 30;

    readonly Vector3 healthy = Theatre.Instance.Book.Models.Colour("health"),
        low = Theatre.Instance.Book.Models.Colour("red");

    float from = 1,
        to = 1,
        elapsed = FillSeconds;

    /// <summary>The share that the bar shows now.</summary>
    public float Fill => float.Lerp(from, to, Math.Min(elapsed / FillSeconds, 1));

    /// <summary>Runs the bar to a share from 0 to 1, in 0.3 s of real time.</summary>
    public void FillInfoShow(float percent)
    {
        percent = Math.Clamp(percent, 0, 1);
        from = Fill;
        to = percent;
        elapsed = 0;
    }

    /// <summary>Lets the bar run on towards its share.</summary>
    public void Move(float realSeconds) => elapsed += realSeconds;

    /// <summary>Where the bar hangs for a hero who stands at this place.</summary>
    public static Vector3 PlaceOver(Vector3 hero, WorldCamera camera) =>
        camera.Beside(hero + headTop, new(0, AboveHead));

    /// <summary>Draws the bar over the hero.</summary>
    public void Show(WorldView view) =>
        view.Bar(PlaceOver(HeroPlace, view.Camera), Width, Height, Fill, Fill <= LowShare ? low : healthy);
}
