using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A treasure out of sight: it shows itself small at the edge of the picture, with an arrow that leads to it.
/// </summary>
public sealed class TreasureHint : ShownComponent
{
    const float Aside = 0.1f,
        Below = 0.06f,
        Above = 0.14f; // shares of the picture; the HUD lies above

    public override void Show(Stage stage)
    {
        if (stage is not WorldView { Camera: var camera } || !GameState.IsPlaying)
            return;
        var hero = HeroPlace;
        var way = Object.Position - HeroPlace;
        var view = camera.ToView(Object.Position);
        if (view is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 })
            return;
        // From the hero towards it, as far as the picture goes.
        var (near, far) = (0f, 1f);
        for (var i = 0; i < 12; i++)
            if ((near + far) / 2 is var middle && IsInside(camera.ToView(hero + way * middle)))
                near = middle;
            else
                far = middle;
        var (place, yaw) = (hero + way * near, Vector3.UnitZ.AngleTo(way));
        var gold = Book.Models.Colour("gold");
        var beat = MathF.Sin((float)Clock.GameTime * 5);
        stage.Add(
            new Zone
            {
                Shape = ZoneShape.Sector,
                Place = place + Vectors.Direction(yaw) * (2.4f + 0.3f * beat),
                Yaw = yaw + 180,
                Width = 2,
                Spread = 32,
                Colour = gold,
                Alpha = 1,
                Progress = 1,
            }
        );
        var pose = Pose.At(place with { Y = 0.3f }, 165);
        pose.Scale = 0.75f + 0.05f * beat;
        pose.Outline = Book.Models.Colour("white");
        pose.Ink = 0.4f;
        stage.Add(Get<Figure>()!.Model, pose);
    }

    static bool IsInside(Vector3 view) => view is { X: > Aside and < 1 - Aside, Y: > Below and < 1 - Above, Z: > 0 };
}
