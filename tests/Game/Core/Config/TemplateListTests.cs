/*
 * Tests how VirtualModeListConfig finds enemy templates by name, both those given to it and those
 * it makes from a model on demand.
 */
using Engine;
using Game;

namespace Tests;

public sealed class TemplateListTests : IDisposable
{
    readonly World world = World.Start();
    readonly VirtualModeListConfig list = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_later_of_two_templates_counts_and_destroyed_ones_go()
    {
        SceneObject first = new("Enemy_1"),
            second = new("Enemy_1"),
            gone = new("Enemy_2");
        // The first template is listed again after the second, yet the second counts, so a repeat
        // does not move an entry to the end.
        list.Reset([first, second, first, gone], isClear: false);
        gone.Destroy();

        Assert.Same(second, list.GetObject("Enemy_1"));
        Assert.Null(list.GetObject("Enemy_2"));
        Assert.Equal("Cannot find mode with name Enemy_2", world.Log.Lines[^1].Text);

        // SetObject puts another template under a known name. Enemy_3 is not known, so setting it
        // has no effect.
        list.SetObject(first);
        list.SetObject(new SceneObject("Enemy_3"));
        Assert.Same(first, list.GetObject("Enemy_1"));
        Assert.Null(list.GetObject("Enemy_3"));
    }

    [Fact]
    public void A_model_alone_makes_a_template()
    {
        var template = list.GetObject("Enemy_0101");

        Assert.Equal("Enemy_0101", template!.Get<Figure>()!.Name);
        // The template is made once and then kept, so a second request returns the same object.
        Assert.Same(template, list.GetObject("Enemy_0101"));
    }
}
