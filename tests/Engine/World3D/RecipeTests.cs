using System.Linq.Expressions;
using Engine;

namespace Tests;

public class RecipeTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, true);

    ModelLibrary Read(string text)
    {
        File.WriteAllText(Path.Combine(folder, "some.txt"), "colour red FF0000 blue 0000FF\nclip Idle 1 loop\n" + text);
        return new ModelLibrary(folder);
    }

    [Theory]
    [InlineData("model a\nb 0 1 0 1 1 1 rod", ":4: no colour 'rod'")]
    [InlineData("model a\nb 0 1 0 1 1 red", ":4: 'b' needs more numbers")]
    [InlineData("model a\nb 0 1 0 1 1 1 red quick", ":4: 'uick' is no number")]
    [InlineData("model a\nq 0 1 0 red", ":4: no shape 'q'")]
    [InlineData("model a like b", ":3: no model 'b' to be like")]
    [InlineData("model a\nb 0 1 0 1 1 1 red\nclip Walk 1\nlegs 0 x1", ":6: no part 'legs' above")]
    public void A_typo_costs_one_line_and_gives_a_stand_in(string text, string problem)
    {
        var models = Read(text + "\nmodel fine\nb 0 1 0 1 1 1 blue");
        Assert.EndsWith("some.txt" + problem, Assert.Single(models.Problems));
        Assert.NotEmpty(models.Get("a").Mesh(MeshLevel.Full).Positions);
        Assert.Equal("fine", models.Get("fine").Name);
    }

    [Fact]
    public void A_model_like_another_changes_colours_and_keeps_the_rest()
    {
        var models = Read(
            "model a size=2 as=x,y\nb 0 1 0 1 1 1 red>red\nmodel b like a red=blue\nb 0 3 0 1 1 1 red>red"
        );
        Assert.Same(models.Get("x"), models.Get("a"));
        Assert.Equal(2, models.Get("b").Size);
        Assert.Equal(
            2 * models.Get("a").Mesh(MeshLevel.Full).Positions.Length,
            models.Get("b").Mesh(MeshLevel.Full).Positions.Length
        );
        Assert.All(models.Get("b").Mesh(MeshLevel.Full).Colours, c => Assert.Equal(0xFF0000u, c & 0xFFFFFF));
    }

    [Fact]
    public void Clips_blend_pass_their_events_and_follow_one_another()
    {
        var models = Read(
            "model a fine\n@arm 0 1 0 m\nb 1 1 0 1 1 1 red\nclip Hit 1\narm 0 x0 1 x90\nat .5 Blow\nclip Rest 1 loop"
        );
        var model = models.Get("a");
        var events = new List<string>();
        var motion = new Motion(model) { Event = events.Add };
        motion.Play(model.Clips[model.ClipIndex("Hit")], fade: 0);
        motion.Queue(model.Clips[model.ClipIndex("Rest")], fade: .5f);

        var joints = new Joint[3];

        motion.Advance(.75f);
        motion.Sample(joints);
        Assert.Equal(["Blow"], events);
        Assert.InRange(joints[1].Turn.X, 1.2f, 1.5f);
        Assert.Equal(joints[1].Turn.X, joints[2].Turn.X); // the left arm does the same

        motion.Advance(.3f);
        motion.Advance(.25f);
        motion.Sample(joints);
        Assert.Equal("Rest", motion.Clip.Name);
        Assert.InRange(joints[1].Turn.X, .6f, .9f); // half way back
    }

    [Theory]
    [InlineData("1+2*3-4/2", 5)]
    [InlineData("-(k+1)%1", -.5)]
    [InlineData("(k>.4)*(k<.6)+max(k,i)", 8)]
    [InlineData("mix(10,20,smooth(0,1,k))", 15)]
    public void Formulas_count_as_written(string text, float result) =>
        Assert.Equal(
            result,
            Expression
                .Lambda<Func<float>>(Formula.Parse(text, name => Expression.Constant(name == "k" ? .5f : 7f)))
                .Compile()(),
            4
        );
}
