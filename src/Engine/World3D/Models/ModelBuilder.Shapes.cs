/*
 * Turns one shape line of a recipe into bodies in the model's list of shapes. ReadShape takes the
 * leading numbers, the colour word and then, through ReadLooks, all words that follow; the shape
 * is made only after that, since a bend, a star or points go into its constructor, while the other
 * looks are applied to it once it exists. Eyes branch off to AddEye, which composes them from
 * several shapes, but both paths end in Add. The builder's fields carry state from line to line:
 * the model, the current part, whether it is mirrored, and the colours with their exchanges.
 */
using System.Numerics;

namespace Engine;

// The lines of a recipe that are shapes.
internal sealed partial class ModelBuilder
{
    /// <summary>What may stand behind the numbers and the colour of a shape.</summary>
    sealed class Looks
    {
        public bool Mirror;
        /// <summary>
        /// Only a tube reads this; other kinds ignore it, as they do a star or points that they
        /// have no use for.
        /// </summary>
        public Vector3 Bend;
        public Vector2[]? Star;
        public readonly List<Vector2> Points = [];
        /// <summary>
        /// Run in the order of their words, so of two that set the same thing the later wins.
        /// </summary>
        public readonly List<Action<Shape>> Changes = [];
    }

    void ReadShape(string kind, RecipeLine line)
    {
        // Shapes refer to their part by index, so a recipe that has named none yet gets one here.
        if (model.Parts.Count == 0)
            model.Parts.Add(new Part { Name = "body" });
        if (kind == "eye")
        {
            AddEye(line);
            return;
        }
        // Their count is not checked here: At rejects too few when the shape is made, and surplus
        // ones are ignored.
        var numbers = new List<float>();
        while (line.IsNumber)
            numbers.Add(line.Number());
        var (low, high) = Run(line.Word());
        var looks = ReadLooks(line);
        var shape = Shape(kind, numbers, looks);
        shape.Low = low;
        shape.High = high;
        // Colours and changes come before Add, which makes the mirror image from the shape as it
        // then stands.
        looks.Changes.ForEach(change => change(shape));
        Add(shape, looks.Mirror);
    }

    static Shape Shape(string kind, List<float> n, Looks looks)
    {
        float At(int i) => i < n.Count ? n[i] : throw new RecipeError($"'{kind}' needs more numbers");
        Vector3 Triple(int i) => new(At(i), At(i + 1), At(i + 2));
        // A tube is given by its two ends, each a point and a radius, so it returns before the
        // common rule that the first three numbers are the centre.
        if (kind == "t")
            return new Tube(Triple(0), At(3), Triple(4), At(7), looks.Bend);

        // Sizes begin at the fourth number. For a ring the mere presence of an eighth number makes
        // it tapered; its value is not read. A puff needs points only when it has no star.
        Shape shape = kind switch
        {
            "b" => new Ball(Triple(3)),
            "r" => new Box(Triple(3), At(6)),
            "l" => new Lathe(Points(2)),
            "p" => new Puff(At(3), looks.Star ?? Outline.CounterClockwise(Outline.Smooth(Points(3), closed: true, 3))),
            "o" => new Ring(At(3), At(4), At(5), At(6), tapered: n.Count > 7),
            _ => throw new RecipeError($"no shape '{kind}'"),
        };
        shape.Centre = Triple(0);
        return shape;

        Vector2[] Points(int least) =>
            looks.Points.Count >= least
                ? [.. looks.Points]
                : throw new RecipeError($"'{kind}' needs {least} points or more");
    }

    Looks ReadLooks(RecipeLine line)
    {
        var looks = new Looks { Mirror = mirrored };
        while (!line.Ended)
        {
            // The order of these tests matters: "star" must precede the single letter s, and words
            // with "star", '~' or '/' may hold commas themselves, so they precede the test for a
            // point.
            string word = line.Word();
            if (word == "m")
                looks.Mirror = true;
            else if (word == "1")
                looks.Mirror = false;
            else if (word == "d")
                looks.Changes.Add(s => s.Detail = true);
            else if (word == "f")
                looks.Changes.Add(s => s.Faceted = true);
            else if (word.StartsWith("star"))
            {
                var n = RecipeLine.Numbers(word[4..]);
                if (n.Length < 3)
                    throw new RecipeError($"'{word}' needs rays, outer and inner radius");
                var star = Outline.Star((int)n[0], n[1], n[2]);
                looks.Star = n.Length > 3 ? Outline.Smooth(star, closed: true, (int)n[3]) : star;
            }
            else if (word[0] == '~')
                looks.Bend = RecipeLine.Triple(word[1..]);
            else if (word[0] == '/')
            {
                // The word gives the turns about X, Y and Z, but the call wants yaw, pitch, roll,
                // hence Y before X.
                var turn = RecipeLine.Triple(word[1..]);
                looks.Changes.Add(s =>
                    s.Turn = Quaternion.CreateFromYawPitchRoll(Radians(turn.Y), Radians(turn.X), Radians(turn.Z))
                );
            }
            else if (word.Contains(','))
                looks.Points.Add(
                    RecipeLine.Numbers(word) is [var x, var y]
                        ? new Vector2(x, y)
                        : throw new RecipeError($"'{word}' is no point")
                );
            else
            {
                float value =
                    word.Length > 1
                        ? RecipeLine.Parse(word[1..])
                        : throw new RecipeError($"'{word}' says nothing about a shape");
                // The letter is checked now, not when the change runs. Sides are cut to a whole
                // number, so "s6.9" gives 6.
                looks.Changes.Add(
                    word[0] switch
                    {
                        's' => s => s.Sides = (int)value,
                        'g' => s => s.Gloss = value,
                        'e' => s => s.Glow = value,
                        _ => throw new RecipeError($"'{word}' says nothing about a shape"),
                    }
                );
            }
        }
        return looks;
    }

    void Add(Shape shape, bool mirror)
    {
        shape.Part = part;
        model.Shapes.Add(shape);
        // In a mirrored part the image belongs to the next index: a shape of part 3 has its image
        // in part 4, so the two parts must be neighbours. Otherwise both stay in the same part.
        if (mirror)
            model.Shapes.Add(shape.Mirror(shape.Part + (mirrored ? 1 : 0)));
    }

    /// <summary>
    /// A name is exchanged once at most, not in a chain, before it is looked up.
    /// </summary>
    Vector3 Colour(string name) =>
        colours.TryGetValue(exchange.GetValueOrDefault(name, name), out var colour)
            ? colour
            : throw new RecipeError($"no colour '{name}'");

    // "low>high" runs upwards; a single colour is a little darker at its foot.
    (Vector3 Low, Vector3 High) Run(string word) =>
        word.Split('>') is [var low, var high] ? (Colour(low), Colour(high)) : (Colour(word) * .84f, Colour(word));

    // An eye: a flat disc that looks up and forward, pupil, a dot of light, and an angry brow if it has a colour.
    void AddEye(RecipeLine line)
    {
        var place = line.Vector();
        float radius = line.Number();
        string colour = line.Word();
        float pupil = line.NumberOr(.55f);
        // An eye at X 0 looks along about (0, .53, .85), some 32 degrees upwards; one further out
        // also turns outwards. Z is 1 before scaling, so the cross product below cannot vanish.
        var forward = Vector3.Normalize(new Vector3(place.X * .45f, .62f, 1));
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, side);
        var turn = Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(
                side.X,
                side.Y,
                side.Z,
                0,
                up.X,
                up.Y,
                up.Z,
                0,
                forward.X,
                forward.Y,
                forward.Z,
                0,
                0,
                0,
                0,
                1
            )
        );
        // An eye exactly on the middle line stays single; any other gets a mirror image, whatever
        // the part's own setting.
        bool pair = place.X != 0,
            dark = colour == "ink";

        // Sizes are factors on the eye's radius. As a detail, a disc is left out of the meshes for
        // shadows and outlines.
        void Disc(Vector3 at, float wide, float high, float deep, string of, float glow) =>
            Add(
                new Ball(new Vector3(wide, high, deep) * radius)
                {
                    Centre = at,
                    Turn = turn,
                    Low = Colour(of),
                    High = Colour(of),
                    Glow = glow,
                    Detail = true,
                },
                pair
            );

        Disc(place, wide: 1, high: 1.12f, deep: .5f, colour, dark ? 0 : .5f);
        // The sign moves the pupil towards the middle from either side, and not at all at X 0.
        if (!dark)
            Disc(
                place + (forward * .32f - side * .14f * MathF.Sign(place.X)) * radius,
                pupil,
                pupil * 1.15f,
                deep: .3f,
                "ink",
                glow: 0
            );
        // Lies further forward than the pupil, .5 against .32 of the radius, so that it is not
        // buried in it.
        Disc(
            place + (forward * .5f + up * .42f + side * .25f) * radius,
            wide: .26f,
            high: .26f,
            deep: .14f,
            "white",
            glow: 1
        );
        if (line.Ended)
            return;
        string brow = line.Word();
        // For an eye at positive X this end is nearer the middle and lower, .55 against 1.12 of
        // the radius, which gives the frown.
        var inner = place + (up * .55f - side + forward * .36f) * radius;
        var outer = place + (up * 1.12f + side * .95f + forward * .1f) * radius;
        Add(
            new Tube(inner, radius * .3f, outer, radius * .22f, Vector3.Zero)
            {
                Low = Colour(brow),
                High = Colour(brow),
                Detail = true,
            },
            pair
        );
    }
}
