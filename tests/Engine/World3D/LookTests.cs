using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using SkiaSharp;

namespace Tests;

public class LookTests
{
    static readonly LookBook book = LookBook.Shared;

    [Fact]
    public void All_recipes_are_read_without_a_mistake()
    {
        Assert.Empty(book.Problems);
        book.Effects.Prepare();
        foreach (var land in book.Lands.Values)
            Assert.All(
                [.. land.Decoration.Select(d => d.Model), .. land.Obstacles, land.Fence],
                name => Assert.True(book.Models.Has(name), name)
            );
    }

    [Fact]
    public void Every_model_has_a_body_within_the_limits_of_its_kind() =>
        Parallel.ForEach(
            book.Models.All,
            model =>
            {
                var mesh = model.Mesh(model.Fine ? MeshLevel.Full : MeshLevel.Middle);
                Assert.InRange(mesh.Indices.Length / 3, 4, model.Fine ? 9000 : 2600);
                foreach (var level in Enum.GetValues<MeshLevel>())
                {
                    Assert.NotEmpty(model.Mesh(level).Indices);
                    Assert.All(model.Mesh(level).Positions, p => Assert.True(p.Length() < 12, $"{model.Name} {level}"));
                }
            }
        );

    [Theory]
    [InlineData("palm")]
    [InlineData("lantern")]
    [InlineData("ribs")]
    [InlineData("sword")]
    public void A_slender_model_keeps_most_of_its_shadow(string name)
    {
        var model = book.Models.Get(name);
        Assert.InRange(Shaded(MeshLevel.Shell) / (float)Shaded(MeshLevel.Middle), .5f, 1.5f);

        int Shaded(MeshLevel level)
        {
            var mesh = model.Mesh(level);
            using var ground = new SKBitmap(400, 400);
            using var canvas = new SKCanvas(ground);
            using var paint = Brush.Solid(Tint.White);
            canvas.Clear();
            canvas.Translate(200, 200);
            canvas.Scale(30);
            SKPoint[] corners = [.. mesh.Positions.Select(p => new SKPoint(p.X + .55f * p.Y, p.Z - .14f * p.Y))];
            canvas.DrawVertices(SKVertexMode.Triangles, corners, texs: null, colors: null, mesh.Indices, paint);
            return ground.Pixels.Count(pixel => pixel.Alpha > 0);
        }
    }

    [Fact]
    public void What_enemies_strike_with_is_drawn_above_all_that_is_the_heros()
    {
        var enemies = File.ReadAllText(Path.Combine(Device.ContentFolder, "enemies.txt"));
        Assert.All(
            Regex.Matches(enemies, @"\beffect=(\w+)").Select(found => found.Groups[1].Value),
            name =>
            {
                var stage = new Stage(book.Models, book.Sprites);
                book.Effects.Get(name).Show(stage, Moment.At(Vector3.Zero, size: 5, age: .1f));
                Assert.NotEqual(0, stage.Hostile.Zones.Count);
                Assert.Equal(0, stage.Own.Zones.Count + stage.Own.Flat.Count + stage.Own.Standing.Count);
            }
        );
    }

    [Fact]
    public void The_ground_under_a_point_of_the_picture_is_seen_at_that_point()
    {
        var camera = new WorldCamera { Focus = new(7, 0, -3) };
        Assert.True(camera.ToGround(new(.9f, .2f), out var ground));
        Assert.Equal(.9f, camera.ToView(ground).X, tolerance: .001f);
        Assert.Equal(.2f, camera.ToView(ground).Y, tolerance: .001f);
    }

    [Fact]
    public void Without_a_window_a_picture_is_only_counted_and_costs_no_memory()
    {
        using var world = World.Start();
        var view = Theatre.Instance.View;
        view.Land = book.LandOf("plain");
        for (int i = 0; i < 100; i++)
            new SceneObject("walker") { Position = new Vector3(i % 10 - 5, 0, i / 10 - 5) }
                .Add<Figure>()
                .Name = "capling";
        new SceneObject("far away") { Position = new Vector3(200, 0, 0) }
            .Add<Figure>()
            .Name = "capling";
        for (int i = 0; i < 20; i++)
        {
            Theatre.Instance.Play("explosion", Vector3.Zero);
            view.Camera.Focus = Vector3.Zero;
            world.Step(1f / 60);
        }
        Assert.Equal(100, view.Figures);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
            world.Step(1f / 60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
