using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A test of the painter: shows many copies of a figure, each in a colour of its own, either as objects or drawn
/// directly.
/// </summary>
public sealed class PropertyBlockTest : ShownComponent
{
    /// <summary>How many copies are shown.</summary>
    public int count = 100;

    /// <summary>The object whose figure is copied.</summary>
    public SceneObject? template;
    public bool isDrawnDirectly;

    [NonSerialized]
    readonly List<Pose> poses = [];

    protected override void FirstFrame()
    {
        if (template == null)
            return;
        for (var i = 0; i < count; i++)
        {
            var place = new Vector3(LookDice.Between(-8f, 8f), LookDice.Between(-4f, 4f), 3);
            var colour = new Vector3(LookDice.Between(0f, 1f), LookDice.Between(0f, 1f), LookDice.Between(0f, 1f));
            if (isDrawnDirectly)
            {
                poses.Add(Pose.At(place) with { Tint = colour });
                continue;
            }
            var copy = template.Clone(Object);
            copy.Position = place;
            copy.Get<Figure>()!.Tint = colour;
            copy.Show();
        }
    }

    public override void Show(Stage stage)
    {
        foreach (var pose in poses)
            stage.Add(template!.Get<Figure>()!.Model, pose);
    }
}
