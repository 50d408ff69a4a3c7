/*
 * Turns the lines of one recipe into a model with parts, shapes and clips. Build hands each line
 * to Read, and ReadWords picks its reader by the first word. What a line means depends on those
 * before it, because the open part, the open clip and the colour exchange stay in fields. A part
 * must therefore stand above the parts and tracks that name it. The fields are not reset, so each
 * model needs a new builder.
 */
using System.Numerics;

namespace Engine;

/// <summary>Builds one model from the lines of its recipe.</summary>
internal sealed partial class ModelBuilder(Dictionary<string, Vector3> colours)
{
    readonly Model model = new();
    /// <summary>
    /// Build sorts these with OrderBy, which is stable, so clips other than Idle and Walk keep the
    /// order in which they were added.
    /// </summary>
    readonly List<Clip> clips = [];
    Dictionary<string, string> exchange = [];
    int part; // the one that takes the next shapes
    bool mirrored; // it has a twin on the left, next in the list
    /// <summary>
    /// While a clip is open, a line with any other first word is a track. ReadPart sets this to
    /// null, and such lines are shapes again.
    /// </summary>
    Clip? clip;
    bool common;

    /// <summary>
    /// Builds the model from its lines, each with the colours that it exchanges. The common clips are added where it
    /// has none of that name.
    /// </summary>
    public Model Build(
        string name,
        IEnumerable<(RecipeLine, Dictionary<string, string>)> lines,
        List<RecipeLine> commonClips
    )
    {
        model.Name = name;
        foreach (var (line, colourExchange) in lines)
        {
            exchange = colourExchange;
            Read(line);
        }
        // The common clips come last, when all parts are known and the own clips are listed, so
        // they only fill gaps.
        common = true;
        foreach (var line in commonClips)
            Read(line);
        // Idle comes first, because a figure plays its first clip until it is told another.
        model.Clips =
        [
            .. clips.OrderBy(c =>
                c.Name switch
                {
                    "Idle" => 0,
                    "Walk" => 1,
                    _ => 2,
                }
            ),
        ];
        return model;
    }

    void Read(RecipeLine line)
    {
        try
        {
            // Common and inherited lines serve several models, so each reading has to start over
            // at the first word.
            ReadWords(line.Restart());
        }
        catch (RecipeError error)
        {
            throw new RecipeError(line.Problem(error.Message));
        }
    }

    void ReadWords(RecipeLine line)
    {
        string word = line.Word();
        if (word == "model")
            ReadHead(line);
        else if (word == "clip")
            ReadClip(line);
        else if (word[0] == '@')
            ReadPart(word[1..], line);
        else if (clip != null)
            ReadTrack(word, line);
        else
            ReadShape(word, line);
        if (!line.Ended)
            throw new RecipeError($"'{line.Rest()}' is too much");
    }

    void ReadHead(RecipeLine line)
    {
        // The numbers go by position: to give the hover, the three before it must be there too. A
        // missing one keeps its value, so what an inherited head has set shows through.
        model.Hop = line.NumberOr(model.Hop);
        model.Squash = line.NumberOr(model.Squash);
        model.Sway = line.IsNumber ? Radians(line.Number()) : model.Sway;
        model.Hover = line.NumberOr(model.Hover);
        while (!line.Ended)
        {
            string word = line.Word();
            switch (word)
            {
                case "front":
                    model.Front = true;
                    break;
                case "fine":
                    model.Fine = true;
                    break;
                case "ahead":
                    model.Ahead = true;
                    break;
                case "upright":
                    model.Upright = true;
                    break;
                case "shadowless":
                    model.Shadow = false;
                    break;
                default:
                    if (word.StartsWith("size="))
                        model.Size = RecipeLine.Parse(word[5..]);
                    else if (word.StartsWith("cycle="))
                        model.Cycle = RecipeLine.Parse(word[6..]);
                    else
                        throw new RecipeError($"'{word}' says nothing about a model");
                    break;
            }
        }
    }

    void ReadPart(string name, RecipeLine line)
    {
        clip = null;
        // A bare name that is known opens that part again; with anything behind the name, the line
        // adds a new part. Of a pair, this finds the right one, which stands first.
        if (line.Ended && model.Parts.FindIndex(p => p.Name == name) is >= 0 and var known)
        {
            part = known;
            mirrored = model.Parts[known].Side != 0; // goes on with a part of the model that this one is like
            return;
        }
        var added = new Part { Name = name };
        if (line.IsNumber)
            added.Pivot = line.Vector();
        mirrored = false;
        while (!line.Ended)
        {
            string word = line.Word();
            if (word == "m")
                mirrored = true;
            else if (word.StartsWith("on="))
                added.Parent = FindPart(word[3..], 0);
            else
                switch (word[0])
                {
                    case 'x':
                        added.Swing.X = Radians(word);
                        break;
                    case 'y':
                        added.Swing.Y = Radians(word);
                        break;
                    case 'z':
                        added.Swing.Z = Radians(word);
                        break;
                    case 'f':
                        added.Frequency = RecipeLine.Parse(word[1..]);
                        break;
                    case 'p':
                        added.Delay = RecipeLine.Parse(word[1..]);
                        break;
                    default:
                        throw new RecipeError($"'{word}' says nothing about a part");
                }
        }
        // Taken before the part is added, so it is the new part's own index. Its twin gets the
        // next one, which ReadTrack relies on.
        part = model.Parts.Count;
        model.Parts.Add(added);
        if (!mirrored)
            return;
        added.Side = 1;
        // The twin is a reflection in X: a pivot of (.2, 1, 0) becomes (-.2, 1, 0). Its parent is
        // looked up again for the left side, so a left hand hangs on the left arm, or on a part
        // without a side.
        model.Parts.Add(
            new Part
            {
                Name = name,
                Side = -1,
                Pivot = added.Pivot with { X = -added.Pivot.X },
                // Legs and arms that swing to and fro take turns; wings and ears move together.
                Swing = new Vector3(added.Swing.X, -added.Swing.Y, -added.Swing.Z),
                Delay = added.Delay + (added.Swing.X != 0 ? .5f : 0),
                Frequency = added.Frequency,
                Parent = added.Parent < 0 ? -1 : FindPart(model.Parts[added.Parent].Name, -1),
            }
        );
    }

    /// <summary>
    /// Gives the first part of that name. Side 0 takes any, so of a pair the right one; 1 and -1
    /// also take a part without a side. Only parts already added are found, so a parent's index is
    /// lower than its child's.
    /// </summary>
    int FindPart(string name, int side)
    {
        int found = model.Parts.FindIndex(p => p.Name == name && (side == 0 || p.Side == 0 || p.Side == side));
        return found >= 0 ? found : throw new RecipeError($"no part '{name}' above");
    }

    static float Radians(float degrees) => float.DegreesToRadians(degrees);

    static float Radians(string word) => Radians(RecipeLine.Parse(word[1..]));

    void ReadClip(RecipeLine line)
    {
        clip = new Clip { Name = line.Word(), Length = line.Number() };
        bool forFine = false;
        while (!line.Ended)
        {
            string word = line.Word();
            if (word == "loop")
                clip.Loops = true;
            else if (word == "fine")
                forFine = true;
            else if (word.StartsWith("walk"))
                clip.Walk = word == "walk" ? 1 : RecipeLine.Parse(word[5..]);
            else
                throw new RecipeError($"'{word}' says nothing about a clip");
        }
        // A length of 0 stands for the model's cycle as it is at this line; a cycle read later
        // does not change it.
        if (clip.Length == 0)
            clip.Length = model.Cycle;
        if (!common)
            clips.RemoveAll(c => c.Name == clip.Name); // an own clip replaces an inherited one
        // A common clip gives way to one of its name. A clip that is not added stays open all the
        // same, so its tracks are still read and checked, then dropped with it.
        if (!clips.Exists(c => c.Name == clip.Name) && (model.Fine || !forFine))
            clips.Add(clip);
    }

    void ReadTrack(string name, RecipeLine line)
    {
        if (name == "at")
        {
            clip!.Events.Add((line.Number(), line.Word()));
            return;
        }
        int side = name switch
        {
            [.., '.', 'r'] => 1,
            [.., '.', 'l'] => -1,
            _ => 0,
        };
        if (side != 0)
            name = name[..^2];
        // Read before the part is looked up, so that a common track without its part has used up
        // its line when ReadWords checks for leftovers.
        var track = ReadKeys(line);
        Array.Resize(ref clip!.Tracks, model.Joints);
        if (name == "all")
        {
            clip.Tracks[0] = track;
            return;
        }
        // Shared clips name arms and heads that not everybody has.
        if (common && !model.Parts.Exists(p => p.Name == name))
            return;
        int found = FindPart(name, side);
        // Slot 0 is for the whole model, so part i has slot i + 1. Keys are written for the right
        // side and mirrored for the left. With arms at 3 and 4, 'arm' fills slots 4 and 5, and
        // 'arm.l' only slot 5.
        clip.Tracks[found + 1] = side < 0 ? Mirror(track) : track;
        if (side == 0 && model.Parts[found].Side == 1)
            clip.Tracks[found + 2] = Mirror(track);
    }

    static Track ReadKeys(RecipeLine line)
    {
        var track = new Track();
        // Carried from key to key, so a key names only what changes: in '0 x30 y10 1 x0' the
        // second key still has y10. Joint is a struct, so each key keeps its own copy.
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
                    case 'x':
                        joint.Turn.X = Radians(value);
                        break;
                    case 'y':
                        joint.Turn.Y = Radians(value);
                        break;
                    case 'z':
                        joint.Turn.Z = Radians(value);
                        break;
                    case 'X':
                        joint.Shift.X = value;
                        break;
                    case 'Y':
                        joint.Shift.Y = value;
                        break;
                    case 'Z':
                        joint.Shift.Z = value;
                        break;
                    case 's':
                        joint.Size = new Vector3(value);
                        break;
                    case 'h':
                        // What is taller gets slimmer by half as much: h1.2 gives a height of 1.2
                        // and a width of .9, and h1 gives 1 all round.
                        joint.Size = new Vector3(1.5f - value / 2, value, 1.5f - value / 2);
                        break;
                    default:
                        throw new RecipeError($"'{word}' moves nothing");
                }
            }
            track.Keys.Add((time, joint));
        }
        return track.Keys.Count > 0 ? track : throw new RecipeError("a track without times");
    }

    /// <summary>
    /// Reflects in X, keeping times and sizes. It builds a new track, because the given one may
    /// also serve the right twin.
    /// </summary>
    static Track Mirror(Track track)
    {
        var twin = new Track();
        foreach (var (time, joint) in track.Keys)
            twin.Keys.Add(
                (
                    time,
                    joint with
                    {
                        Turn = joint.Turn * new Vector3(1, -1, -1),
                        Shift = joint.Shift * new Vector3(-1, 1, 1),
                    }
                )
            );
        return twin;
    }
}
