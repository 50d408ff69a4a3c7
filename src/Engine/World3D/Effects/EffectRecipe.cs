using System.Numerics;

namespace Engine;

// A moment of an effect: where, how large, how old. Nothing else is remembered.
public struct Moment
{
    public Vector3 Place;
    public float Yaw; // degrees, where it points
    public float Size; // what the recipe calls r, mostly a radius in units
    public float Age; // seconds
    public Vector3? Colour; // replaces the colour that the recipe calls own
    public int Seed; // tells several of a kind apart

    public static Moment At(Vector3 place, float size, float age) =>
        new()
        {
            Place = place,
            Size = size,
            Age = age,
        };
}

// An effect from a text recipe: layers of sprites, ground shapes and models, each a function of place and life.
public sealed class EffectRecipe
{
    public string Name = "";
    public float Length; // seconds; 0 goes on until somebody ends it
    internal readonly List<Layer> Layers = [];
    internal readonly List<Formula> Lets = [];

    // Fixed places among the variables; lets follow.
    internal const int Life = 0,
        Seconds = 1,
        Item = 2,
        Count = 3,
        Radius = 4,
        FirstLet = 5,
        MostLets = 16;

    internal sealed class Layer
    {
        public LayerKind Kind;
        public int Picture;
        public Model? Model;
        public int Clip;
        public ZoneShape Shape;
        public Facing Facing;
        public int Copies = 1;
        public Vector3[] Colours = [Vector3.One];
        public bool OwnColour;
        public readonly List<int> Lets = []; // those that its formulas need, in order
        public readonly Formula?[] Values = new Formula?[Enum.GetValues<LayerValue>().Length];

        public float Get(LayerValue value, ReadOnlySpan<float> variables, int item, float missing) =>
            Values[(int)value] is { } formula ? formula.At(variables, item) : missing;
    }

    public void Show(Stage stage, in Moment moment)
    {
        Span<float> variables = stackalloc float[FirstLet + MostLets];
        variables[Life] = Length > 0 ? moment.Age / Length : moment.Age;
        variables[Seconds] = moment.Age;
        variables[Radius] = moment.Size;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(moment.Yaw));
        foreach (var layer in Layers)
        {
            variables[Count] = layer.Copies;
            for (int copy = 0; copy < layer.Copies; copy++)
            {
                variables[Item] = copy;
                int item = copy + moment.Seed * 64;
                foreach (int let in layer.Lets)
                    variables[FirstLet + let] = Lets[let].At(variables, item);
                if (layer.Get(LayerValue.When, variables, item, 1) <= 0)
                    continue;
                float x = layer.Get(LayerValue.X, variables, item, 0),
                    z = layer.Get(LayerValue.Z, variables, item, 0);
                var place =
                    moment.Place
                    + new Vector3(x * cos + z * sin, layer.Get(LayerValue.Y, variables, item, 0), z * cos - x * sin);
                Show(stage, layer, variables, item, place, moment);
            }
        }
    }

    static void Show(Stage stage, Layer layer, ReadOnlySpan<float> v, int item, Vector3 place, in Moment moment)
    {
        float width = layer.Get(LayerValue.Width, v, item, 1);
        if (width == 0)
            return;
        var colour =
            layer.OwnColour && moment.Colour is { } own
                ? own
                : Run(layer.Colours, layer.Get(LayerValue.Run, v, item, v[Life] * (layer.Colours.Length - 1)));
        float alpha = layer.Get(LayerValue.Alpha, v, item, 1),
            turn = layer.Get(LayerValue.Turn, v, item, 0);
        if (alpha <= 0)
            return;
        switch (layer.Kind)
        {
            case LayerKind.Sprite:
                stage.Add(
                    new Sprite
                    {
                        Picture = layer.Picture,
                        Place = place,
                        Facing = layer.Facing,
                        Width = width,
                        Height = layer.Get(LayerValue.Height, v, item, 0),
                        Turn = layer.Facing == Facing.Ground ? turn - float.DegreesToRadians(moment.Yaw) : turn,
                        Colour = colour,
                        Alpha = alpha,
                        Light = layer.Get(LayerValue.Light, v, item, 0),
                    }
                );
                break;
            case LayerKind.Zone:
                stage.Add(
                    new Zone
                    {
                        Shape = layer.Shape,
                        Place = place,
                        Width = width,
                        Length = layer.Get(LayerValue.Height, v, item, 0),
                        Yaw = moment.Yaw + float.RadiansToDegrees(turn),
                        Progress = layer.Get(LayerValue.Progress, v, item, 0),
                        Spread = layer.Get(LayerValue.Spread, v, item, .15f),
                        Dashes = layer.Get(LayerValue.Dashes, v, item, 0),
                        Time = layer.Get(LayerValue.Time, v, item, v[Seconds]),
                        Colour = colour,
                        Alpha = alpha,
                        Light = layer.Get(LayerValue.Light, v, item, 0),
                    }
                );
                break;
            case LayerKind.Model:
                var pose = Pose.At(place, moment.Yaw + float.RadiansToDegrees(turn));
                pose.Scale = width;
                pose.Clip = layer.Clip;
                pose.Time = layer.Get(LayerValue.Time, v, item, v[Seconds]);
                pose.Dissolve = 1 - alpha;
                pose.Tint = colour;
                pose.Ink = layer.Get(LayerValue.Ink, v, item, 0);
                stage.Add(layer.Model!, pose);
                break;
        }
    }

    // A place along a list of colours: 0 is the first, 1.5 half way from the second to the third.
    static Vector3 Run(Vector3[] colours, float at)
    {
        if (colours.Length == 1)
            return colours[0];
        at = Math.Clamp(at, 0, colours.Length - 1.001f);
        return Vector3.Lerp(colours[(int)at], colours[(int)at + 1], at - (int)at);
    }
}

internal enum LayerKind
{
    Sprite,
    Zone,
    Model,
}

internal enum LayerValue
{
    When,
    X,
    Y,
    Z,
    Width,
    Height,
    Turn,
    Alpha,
    Light,
    Run,
    Progress,
    Spread,
    Dashes,
    Time,
    Ink,
}
