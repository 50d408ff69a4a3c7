using System.Numerics;

namespace Engine;

/// <summary>
/// The small things of a land: grass, flowers, stones. Every piece of ground holds the same ones, off the path.
/// </summary>
internal sealed class Scenery
{
    readonly List<(Model Model, Pose Pose)> things = [];

    /// <summary>The land that it belongs to.</summary>
    public readonly Land Land;

    /// <summary>Scatters the land's decoration over one tile, alike every time.</summary>
    public Scenery(Land land, ModelLibrary models)
    {
        Land = land;
        var chance = new Random(11);
        var ground = GroundArt.Of(land);
        foreach (var (name, count) in land.Decoration)
            for (int i = 0; i < count; i++)
            {
                Vector2 place;
                do place = new Vector2(chance.NextSingle(), chance.NextSingle()) * GroundArt.Tile;
                while (ground.Room(place.X, place.Y) < 1);
                var pose = Pose.At(new Vector3(place.X, 0, -place.Y), 140 + 80 * chance.NextSingle());
                pose.Scale = .8f + .45f * chance.NextSingle();
                pose.Ink = 0;
                things.Add((models.Get(name), pose));
            }
    }

    /// <summary>Adds the things of every tile that reaches into this rectangle of ground.</summary>
    public void Show(Stage stage, float left, float right, float near, float far)
    {
        for (float x = MathF.Floor(left / GroundArt.Tile) * GroundArt.Tile; x < right; x += GroundArt.Tile)
        for (
            float z = MathF.Ceiling(near / GroundArt.Tile) * GroundArt.Tile;
            z < far + GroundArt.Tile;
            z += GroundArt.Tile
        )
            foreach (var (model, pose) in things)
                stage.Decorate(model, pose with { Place = pose.Place + new Vector3(x, 0, z) });
    }
}
