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
    public bool Harms; // it is the enemies', and is drawn above the hero's
    internal readonly List<Layer> Layers = [];

    LayerProgram.Compiled[]? programs;

    internal sealed class Layer(LayerProgram program)
    {
        public readonly LayerProgram Program = program;
        public LayerKind Kind;
        public int Picture;
        public Model? Model;
        public int Clip;
        public ZoneShape Shape;
        public Facing Facing;
        public int Copies = 1;
        public Vector3[] Colours = [Vector3.One];
        public bool OwnColour;
    }

    // Two threads may do this at once; both come to the same.
    internal LayerProgram.Compiled[] Compile() => programs ??= [.. Layers.Select(layer => layer.Program.Compile())];

    public void Show(Stage stage, in Moment moment)
    {
        var compiled = Compile();
        float life = Length > 0 ? moment.Age / Length : moment.Age;
        var (sin, cos) = moment.Yaw == 0 ? (0, 1) : MathF.SinCos(float.DegreesToRadians(moment.Yaw));
        for (int i = 0; i < compiled.Length; i++)
        {
            var layer = Layers[i];
            var piece = new Piece
            {
                When = 1,
                Width = 1,
                Alpha = 1,
                Spread = .15f,
                Time = moment.Age,
                Run = life * (layer.Colours.Length - 1),
            };
            for (int copy = 0; copy < layer.Copies; copy++)
            {
                compiled[i](ref piece, life, moment.Age, copy, layer.Copies, moment.Size, copy + moment.Seed * 64);
                if (piece.When <= 0 || piece.Width == 0 || piece.Alpha <= 0)
                    continue;
                var shift = new Vector3(piece.X * cos + piece.Z * sin, piece.Y, piece.Z * cos - piece.X * sin);
                Show(stage, layer, piece, moment.Place + shift, moment);
            }
        }
    }

    void Show(Stage stage, Layer layer, in Piece piece, Vector3 place, in Moment moment)
    {
        var colour = layer.OwnColour && moment.Colour is { } own ? own : Run(layer.Colours, piece.Run);
        switch (layer.Kind)
        {
            case LayerKind.Sprite:
                stage.Add(
                    new Sprite
                    {
                        Picture = layer.Picture,
                        Place = place,
                        Facing = layer.Facing,
                        Width = piece.Width,
                        Height = piece.Height,
                        Turn =
                            layer.Facing == Facing.Ground
                                ? piece.Turn - float.DegreesToRadians(moment.Yaw)
                                : piece.Turn,
                        Colour = colour,
                        Alpha = piece.Alpha,
                        Light = piece.Light,
                        Harms = Harms,
                    }
                );
                break;
            case LayerKind.Zone:
                stage.Add(
                    new Zone
                    {
                        Shape = layer.Shape,
                        Place = place,
                        Width = piece.Width,
                        Length = piece.Height,
                        Yaw = moment.Yaw + float.RadiansToDegrees(piece.Turn),
                        Progress = piece.Progress,
                        Spread = piece.Spread,
                        Dashes = piece.Dashes,
                        Time = piece.Time,
                        Colour = colour,
                        Alpha = piece.Alpha,
                        Light = piece.Light,
                        Harms = Harms,
                    }
                );
                break;
            case LayerKind.Model:
                var pose = Pose.At(place, moment.Yaw + float.RadiansToDegrees(piece.Turn));
                pose.Scale = piece.Width;
                pose.Clip = layer.Clip;
                pose.Time = piece.Time;
                pose.Dissolve = 1 - piece.Alpha;
                pose.Tint = colour;
                pose.Ink = piece.Ink;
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
