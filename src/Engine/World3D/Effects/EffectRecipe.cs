using System.Numerics;

namespace Engine;

/// <summary>A moment of an effect: where, how large, how old. Nothing else is remembered.</summary>
public struct Moment
{
    /// <summary>Where it is.</summary>
    public Vector3 Place;

    /// <summary>Where it points, in degrees.</summary>
    public float Yaw;

    /// <summary>Its size, which recipes call r: mostly a radius in units.</summary>
    public float Size;

    /// <summary>The seconds since it began.</summary>
    public float Age;

    /// <summary>Replaces the colour that its recipe calls "own".</summary>
    public Vector3? Colour;

    /// <summary>Makes it look different from others of its kind.</summary>
    public int Seed;

    /// <summary>An effect of this size and age at a place, in its recipe's own colours.</summary>
    public static Moment At(Vector3 place, float size, float age) =>
        new()
        {
            Place = place,
            Size = size,
            Age = age,
        };
}

/// <summary>
/// An effect from a text recipe: layers of sprites, ground shapes and models, each a function of place and life.
/// </summary>
public sealed class EffectRecipe
{
    /// <summary>The name by which code asks for it.</summary>
    public string Name = "";

    /// <summary>Its length in seconds; with 0 it goes on until somebody ends it.</summary>
    public float Length;

    /// <summary>True for the enemies' effects, which are drawn above the hero's.</summary>
    public bool Harms;

    /// <summary>Its layers, in the order of the recipe.</summary>
    internal readonly List<Layer> Layers = [];

    LayerProgram.Compiled[]? programs;

    /// <summary>One line of an effect: a sprite, a zone or a model, in so many copies.</summary>
    internal sealed class Layer(LayerProgram program)
    {
        /// <summary>Its formulas.</summary>
        public readonly LayerProgram Program = program;

        /// <summary>What it shows.</summary>
        public LayerKind Kind;

        /// <summary>For a sprite, its index in the sheet.</summary>
        public int Picture;

        /// <summary>For a model, which one.</summary>
        public Model? Model;

        /// <summary>For a model, the index of its clip.</summary>
        public int Clip;

        /// <summary>For a zone, its shape.</summary>
        public ZoneShape Shape;

        /// <summary>For a sprite, how it is turned.</summary>
        public Facing Facing;

        /// <summary>How many pieces it shows.</summary>
        public int Copies = 1;

        /// <summary>The colours through which it runs during its life.</summary>
        public Vector3[] Colours = [Vector3.One];

        /// <summary>Whether a <see cref="Moment.Colour"/> replaces those.</summary>
        public bool OwnColour;
    }

    /// <summary>The compiled formulas of all layers. Two threads may compile them at once; both get the same.</summary>
    internal LayerProgram.Compiled[] Compile() => programs ??= [.. Layers.Select(layer => layer.Program.Compile())];

    /// <summary>Adds the effect to the stage as it looks at this moment.</summary>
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

/// <summary>What a layer of an effect shows.</summary>
internal enum LayerKind
{
    Sprite,
    Zone,
    Model,
}
