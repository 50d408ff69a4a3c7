/*
 * Turns the lines of a recipe into a Model. Build passes each line through Read to ReadWords,
 * whose first word decides whether it is a head, a part, a clip, a track or a shape. Lines depend
 * on those before them: shapes go to the part named last, and after a clip line other words are
 * tracks until the next '@' line. Parts must therefore stand above whatever names them. The
 * recipe's own lines come first, then the common clips. Wrong input ends the build with a
 * RecipeError that tells the line.
 */
using System.Numerics;

namespace Engine;

// Builds one model from the lines of its recipe.
internal sealed class ModelBuilder(Dictionary<string, Vector3> colours)
{
    /// <summary>
    /// Build fills and returns this one object and clears nothing, so a builder serves for a single
    /// model.
    /// </summary>
    readonly Model model = new();
    readonly List<Clip> clips = [];
    /// <summary>
    /// Replaces colour names for the line being read; Build sets it anew for each recipe line.
    /// </summary>
    Dictionary<string, string> exchange = [];
    /// <summary>
    /// An index into model.Parts. It starts at 0, where ReadShape puts "body" if no part was named.
    /// </summary>
    int part;                          // the one that takes the next shapes
    bool mirrored;                     // it has a twin on the left, next in the list
    /// <summary>
    /// Null while lines are shapes. It is also set for a clip that was not kept, so that its tracks
    /// are still read and then dropped with it.
    /// </summary>
    Clip? clip;
    /// <summary>
    /// True while the common clips are read: they replace no clip and may name parts that this
    /// model lacks.
    /// </summary>
    bool common;

    // The clips that all models share fill the gaps that the recipe leaves.
    public Model Build(string name, IEnumerable<(RecipeLine, Dictionary<string, string>)> lines, List<RecipeLine> commonClips)
    {
        model.Name = name;
        foreach (var (line, colourExchange) in lines)
        {
            exchange = colourExchange;
            Read(line);
        }
        common = true;
        foreach (var line in commonClips) Read(line);
        // A figure that was told nothing stands idle.
        model.Clips = [.. clips.OrderBy(c => c.Name == "Idle" ? 0 : c.Name == "Walk" ? 1 : 2)];
        return model;
    }

    /// <summary>
    /// The line is restarted because common clips are read again for other models. An error gets
    /// the line's place added here, so the methods below need not know it.
    /// </summary>
    void Read(RecipeLine line)
    {
        try { ReadWords(line.Restart()); }
        catch (RecipeError error) { throw new RecipeError(line.Problem(error.Message)); }
    }

    void ReadWords(RecipeLine line)
    {
        // The order of these tests matters: inside a clip "b" is the name of a part to move,
        // elsewhere it is a ball.
        string word = line.Word();
        if (word == "model") ReadHead(line);
        else if (word == "clip") ReadClip(line);
        else if (word[0] == '@') ReadPart(word[1..], line);
        else if (clip != null) ReadTrack(word, line);
        else ReadShape(word, line);
        if (!line.Ended) throw new RecipeError($"'{line.Rest()}' is too much");
    }

    void ReadHead(RecipeLine line)
    {
        // Numbers are taken by position, and a missing one keeps the value so far. Hover, the
        // fourth, can only be given after the other three.
        model.Hop = line.NumberOr(model.Hop);
        model.Squash = line.NumberOr(model.Squash);
        // The recipe gives degrees but the model holds radians, so the old value must not go
        // through the conversion again.
        model.Sway = line.IsNumber ? Radians(line.Number()) : model.Sway;
        model.Hover = line.NumberOr(model.Hover);
        while (!line.Ended)
        {
            string word = line.Word();
            switch (word)
            {
                case "front": model.Front = true; break;
                case "fine": model.Fine = true; break;
                case "upright": model.Upright = true; break;
                case "shadowless": model.Shadow = false; break;
                default:
                    if (word.StartsWith("size=")) model.Size = RecipeLine.Parse(word[5..]);
                    else if (word.StartsWith("cycle=")) model.Cycle = RecipeLine.Parse(word[6..]);
                    else throw new RecipeError($"'{word}' says nothing about a model");
                    break;
            }
        }
    }

    void ReadPart(string name, RecipeLine line)
    {
        clip = null;
        if (line.Ended && model.Parts.FindIndex(p => p.Name == name) is >= 0 and var known)
        {
            (part, mirrored) = (known, model.Parts[known].Side != 0);   // goes on with a part of the model that this one is like
            return;
        }
        var added = new Part { Name = name };
        if (line.IsNumber) added.Pivot = line.Vector();
        mirrored = false;
        while (!line.Ended)
        {
            string word = line.Word();
            if (word == "m") mirrored = true;
            else if (word.StartsWith("on=")) added.Parent = FindPart(word[3..], 0);
            else
                switch (word[0])
                {
                    case 'x': added.Swing.X = Radians(word); break;
                    case 'y': added.Swing.Y = Radians(word); break;
                    case 'z': added.Swing.Z = Radians(word); break;
                    case 'f': added.Frequency = RecipeLine.Parse(word[1..]); break;
                    case 'p': added.Delay = RecipeLine.Parse(word[1..]); break;
                    default: throw new RecipeError($"'{word}' says nothing about a part");
                }
        }
        // Taken before the part is added, so it is the new part's index.
        part = model.Parts.Count;
        model.Parts.Add(added);
        if (!mirrored) return;
        added.Side = 1;
        // The left twin must directly follow the right one: Add relies on part + 1 and ReadTrack
        // on found + 2. Its parent is the left twin if the parent is a pair too, otherwise the
        // same single part.
        model.Parts.Add(new Part
        {
            Name = name, Side = -1,
            Pivot = added.Pivot with { X = -added.Pivot.X },
            // Legs and arms that swing to and fro take turns; wings and ears move together.
            Swing = new Vector3(added.Swing.X, -added.Swing.Y, -added.Swing.Z),
            Delay = added.Delay + (added.Swing.X != 0 ? .5f : 0),
            Frequency = added.Frequency,
            Parent = added.Parent < 0 ? -1 : FindPart(model.Parts[added.Parent].Name, -1),
        });
    }

    /// <summary>
    /// Side 1 is right, -1 left and 0 whichever comes first. With a pair at 3 and 4, sides 0 and 1
    /// give 3 and side -1 gives 4. A part without a twin fits either side.
    /// </summary>
    int FindPart(string name, int side)
    {
        int found = model.Parts.FindIndex(p => p.Name == name && (side == 0 || p.Side == 0 || p.Side == side));
        return found >= 0 ? found : throw new RecipeError($"no part '{name}' above");
    }

    static float Radians(float degrees) => float.DegreesToRadians(degrees);
    static float Radians(string word) => Radians(RecipeLine.Parse(word[1..]));

    // ---- clips

    void ReadClip(RecipeLine line)
    {
        clip = new Clip { Name = line.Word(), Length = line.Number() };
        bool forFine = false;
        while (!line.Ended)
        {
            string word = line.Word();
            if (word == "loop") clip.Loops = true;
            else if (word == "fine") forFine = true;
            else if (word.StartsWith("walk")) clip.Walk = word == "walk" ? 1 : RecipeLine.Parse(word[5..]);
            else throw new RecipeError($"'{word}' says nothing about a clip");
        }
        // A length of 0 means one cycle of the model, as its head has set it by now.
        if (clip.Length == 0) clip.Length = model.Cycle;
        if (!common) clips.RemoveAll(c => c.Name == clip.Name);   // an own clip replaces an inherited one
        // A common clip is added only if the model has none of that name, and a "fine" clip only
        // to a fine model.
        if (!clips.Exists(c => c.Name == clip.Name) && (model.Fine || !forFine)) clips.Add(clip);
    }

    void ReadTrack(string name, RecipeLine line)
    {
        // An event, not a track: a time and a word.
        if (name == "at")
        {
            clip!.Events.Add((line.Number(), line.Word()));
            return;
        }
        int side = name.EndsWith(".r") ? 1 : name.EndsWith(".l") ? -1 : 0;
        if (side != 0) name = name[..^2];
        var track = ReadKeys(line);
        // Track 0 moves the whole figure, so the part at index i has track i + 1. Resizing keeps
        // the tracks read so far.
        Array.Resize(ref clip!.Tracks, model.Joints);
        if (name == "all")
        {
            clip.Tracks[0] = track;
            return;
        }
        // Shared clips name arms and heads that not everybody has.
        if (common && !model.Parts.Exists(p => p.Name == name)) return;
        // In a recipe's own clip an unknown part is an error, found here.
        int found = FindPart(name, side);
        // Keys are written for the right side, so ".l" mirrors them. A plain name sets both of a
        // pair: parts 3 and 4 get tracks 4 and 5.
        clip.Tracks[found + 1] = side < 0 ? Mirror(track) : track;
        if (side == 0 && model.Parts[found].Side == 1) clip.Tracks[found + 2] = Mirror(track);
    }

    static Track ReadKeys(RecipeLine line)
    {
        var track = new Track();
        // Carried on from key to key, so a key names only what changes: in "0 x10 .5 y20" the
        // second key still has x at 10 degrees. A time alone holds the pose.
        var joint = Joint.Rest;
        while (!line.Ended)
        {
            float time = line.Number();
            while (!line.Ended && !line.IsNumber)
            {
                string word = line.Word();
                float value = RecipeLine.Parse(word[1..]);
                switch (word[0])
                {
                    case 'x': joint.Turn.X = Radians(value); break;
                    case 'y': joint.Turn.Y = Radians(value); break;
                    case 'z': joint.Turn.Z = Radians(value); break;
                    case 'X': joint.Shift.X = value; break;
                    case 'Y': joint.Shift.Y = value; break;
                    case 'Z': joint.Shift.Z = value; break;
                    case 's': joint.Size = new Vector3(value); break;
                    // Stretching makes it thinner and squashing wider: h.8 gives a width of 1.1,
                    // and h1 leaves all at 1. It sets the same Size as 's', so the later word
                    // wins.
                    case 'h': joint.Size = new Vector3(1.5f - value / 2, value, 1.5f - value / 2); break;
                    default: throw new RecipeError($"'{word}' moves nothing");
                }
            }
            track.Keys.Add((time, joint));
        }
        return track.Keys.Count > 0 ? track : throw new RecipeError("a track without times");
    }

    /// <summary>
    /// Reflects left and right: turns about y and z and shifts along x change sign, while a turn
    /// about x stays.
    /// </summary>
    static Track Mirror(Track track)
    {
        var twin = new Track();
        foreach (var (time, joint) in track.Keys)
            twin.Keys.Add((time, joint with
            {
                Turn = joint.Turn * new Vector3(1, -1, -1),
                Shift = joint.Shift * new Vector3(-1, 1, 1),
            }));
        return twin;
    }

    // ---- shapes

    // What may stand behind the numbers and the colour of a shape.
    sealed class Looks
    {
        public bool Mirror;
        public Vector3 Bend;
        public Vector2[]? Star;
        public readonly List<Vector2> Points = [];
        /// <summary>
        /// Collects settings while the words are read, since the shape does not exist yet. It
        /// starts as an empty action, so there is one to call when no word adds any.
        /// </summary>
        public Action<Shape> Apply = _ => { };
    }

    void ReadShape(string kind, RecipeLine line)
    {
        if (model.Parts.Count == 0) model.Parts.Add(new Part { Name = "body" });
        if (kind == "eye")
        {
            AddEye(line);
            return;
        }
        // The numbers end at the first word that is none, which must be the colour; the looks
        // follow it.
        var numbers = new List<float>();
        while (line.IsNumber) numbers.Add(line.Number());
        var (low, high) = Run(line.Word());
        var looks = ReadLooks(line);
        var shape = Shape(kind, numbers, looks);
        (shape.Low, shape.High) = (low, high);
        looks.Apply(shape);
        Add(shape, looks.Mirror);
    }

    static Shape Shape(string kind, List<float> n, Looks looks)
    {
        // Too few numbers are an error that names the shape.
        float At(int i) => i < n.Count ? n[i] : throw new RecipeError($"'{kind}' needs more numbers");
        Vector3 Triple(int i) => new(At(i), At(i + 1), At(i + 2));
        // A tube has two ends, each with a radius, and no centre, so it leaves before Centre is
        // set.
        if (kind == "t") return new Tube(Triple(0), At(3), Triple(4), At(7), looks.Bend);

        Shape shape = kind switch
        {
            "b" => new Ball(Triple(3)),
            "r" => new Box(Triple(3), At(6)),
            "l" => new Lathe(Points(2)),
            "p" => new Puff(At(3), looks.Star ?? Outline.CounterClockwise(Outline.Smooth(Points(3), closed: true, 3))),
            "o" => new Ring(At(3), At(4), At(5), At(6), tapered: n.Count > 7),
            _ => throw new RecipeError($"no shape '{kind}'"),
        };
        // The first three numbers of the other shapes are the centre, which is why their own begin
        // at index 3.
        shape.Centre = Triple(0);
        return shape;

        Vector2[] Points(int least) =>
            looks.Points.Count >= least ? [.. looks.Points] : throw new RecipeError($"'{kind}' needs {least} points or more");
    }

    Looks ReadLooks(RecipeLine line)
    {
        // Shapes of a paired part are copied to its twin unless the word "1" forbids it. On a
        // single part, "m" puts the copy on the same part.
        var looks = new Looks { Mirror = mirrored };
        while (!line.Ended)
        {
            // Order matters here too: "star" must be tested before the letter 's', and '~' and '/'
            // before the comma, because their numbers hold commas as well.
            string word = line.Word();
            if (word == "m") looks.Mirror = true;
            else if (word == "1") looks.Mirror = false;
            else if (word == "d") looks.Apply += s => s.Detail = true;
            else if (word == "f") looks.Apply += s => s.Faceted = true;
            else if (word.StartsWith("star"))
            {
                // "star5,1,.4" has five rays, an outer radius of 1 and an inner one of .4. A
                // fourth number smooths the outline.
                var n = RecipeLine.Numbers(word[4..]);
                if (n.Length < 3) throw new RecipeError($"'{word}' needs rays, outer and inner radius");
                var star = Outline.Star((int)n[0], n[1], n[2]);
                looks.Star = n.Length > 3 ? Outline.Smooth(star, closed: true, (int)n[3]) : star;
            }
            else if (word[0] == '~') looks.Bend = RecipeLine.Triple(word[1..]);
            else if (word[0] == '/')
            {
                var turn = RecipeLine.Triple(word[1..]);
                looks.Apply += s => s.Turn = Quaternion.CreateFromYawPitchRoll(Radians(turn.Y), Radians(turn.X), Radians(turn.Z));
            }
            else if (word.Contains(','))
                looks.Points.Add(RecipeLine.Numbers(word) is [var x, var y] ? new Vector2(x, y) : throw new RecipeError($"'{word}' is no point"));
            else
            {
                // Declared within the loop, so each setting keeps its own value.
                float value = word.Length > 1 ? RecipeLine.Parse(word[1..]) : throw new RecipeError($"'{word}' says nothing about a shape");
                looks.Apply += word[0] switch
                {
                    's' => s => s.Sides = (int)value,
                    'g' => s => s.Gloss = value,
                    'e' => s => s.Glow = value,
                    _ => throw new RecipeError($"'{word}' says nothing about a shape"),
                };
            }
        }
        return looks;
    }

    /// <summary>
    /// The shape must be finished before this call, because the mirrored copy is made here. The
    /// copy goes to the next part if the current one is paired, else to the same part.
    /// </summary>
    void Add(Shape shape, bool mirror)
    {
        shape.Part = part;
        model.Shapes.Add(shape);
        if (mirror) model.Shapes.Add(shape.Mirror(shape.Part + (mirrored ? 1 : 0)));
    }

    /// <summary>
    /// A name is exchanged once at most: its replacement is looked up as it stands.
    /// </summary>
    Vector3 Colour(string name) =>
        colours.TryGetValue(exchange.GetValueOrDefault(name, name), out var colour) ? colour : throw new RecipeError($"no colour '{name}'");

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
        // Eyes further from the middle look further outwards, and all look somewhat up.
        var forward = Vector3.Normalize(new Vector3(place.X * .45f, .62f, 1));
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward));
        var up = Vector3.Cross(forward, side);
        // The rows are the disc's own axes, so its flat z direction points forward.
        var turn = Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
        // An eye off the middle gets a twin even on a single part, while one at x = 0 stands
        // alone. An eye of "ink" has neither glow nor pupil.
        bool pair = place.X != 0, dark = colour == "ink";

        void Disc(Vector3 at, float wide, float high, float deep, string of, float glow) =>
            Add(new Ball(new Vector3(wide, high, deep) * radius) { Centre = at, Turn = turn, Low = Colour(of), High = Colour(of), Glow = glow, Detail = true }, pair);

        Disc(place, 1, 1.12f, .5f, colour, dark ? 0 : .5f);
        // The pupil moves .14 of the radius towards the middle of the face; Sign gives 0 for a
        // single eye, which looks straight.
        if (!dark) Disc(place + (forward * .32f - side * .14f * MathF.Sign(place.X)) * radius, pupil, pupil * 1.15f, .3f, "ink", 0);
        Disc(place + (forward * .5f + up * .42f + side * .25f) * radius, .26f, .26f, .14f, "white", 1);
        if (line.Ended) return;
        string brow = line.Word();
        // The inner end is .55 of the radius up and the outer 1.12, so the brow falls towards the
        // middle. This holds for a place with positive x; the twin is its mirror image.
        var inner = place + (up * .55f - side + forward * .36f) * radius;
        var outer = place + (up * 1.12f + side * .95f + forward * .1f) * radius;
        Add(new Tube(inner, radius * .3f, outer, radius * .22f, Vector3.Zero) { Low = Colour(brow), High = Colour(brow), Detail = true }, pair);
    }
}
