using System.Numerics;

namespace Engine;

/// <summary>The light, air and painted ground of a part of the world.</summary>
public sealed class Land
{
    /// <summary>The first of its names in content/lands.txt.</summary>
    public string Name = "";

    /// <summary>Its colours as RRGGBB: of open ground, the path, its own mark, grass and specks.</summary>
    public string[] Ground = [],
        Path = [],
        Mark = [],
        Blades = [],
        Specks = [];

    /// <summary>Which painter makes its ground.</summary>
    public GroundKind Kind;

    /// <summary>
    /// The direction to the sun, and the colours of sunlight, sky, light from below, rim light, fog and shadow.
    /// </summary>
    public Vector3 ToSun = new(-.55f, 1, .14f),
        Sun = Vector3.One,
        Sky = new(.5f),
        Bounce = new(.3f),
        Rim = new(.6f),
        Fog = new(.8f),
        Shadow = new(.5f);

    /// <summary>The models of its scenery, each with how many stand on one tile of ground.</summary>
    public (string Model, int Count)[] Decoration = [];

    /// <summary>The models that stand in the hero's way.</summary>
    public string[] Obstacles = [];

    /// <summary>The model of four units of a map's edge.</summary>
    public string Fence = "fence";

    /// <summary>Whether its ground is so dark that dark outlines would be lost on it.</summary>
    public bool IsDark =>
        Ground.Length > 1 && Vector3.Dot(ModelReader.ParseColour(Ground[1]), new(.3f, .59f, .11f)) < .52f;

    /// <summary>
    /// Reads the lands of a file: each is a line "land name otherName ...", with one line for each trait under it.
    /// </summary>
    public static Dictionary<string, Land> Read(string file, List<string> problems) =>
        Read(RecipeLine.Read(file), problems);

    /// <summary>Reads lands from a text that did not come with the game.</summary>
    /// <exception cref="FormatException">A line is wrong, or there is no land.</exception>
    public static Dictionary<string, Land> Parse(string name, string text)
    {
        var problems = new List<string>();
        var lands = Read(RecipeLine.Read(name, text.Split('\n')), problems);
        return problems.Count == 0 && lands.Count > 0
            ? lands
            : throw new FormatException(problems.FirstOrDefault($"{name} holds no land"));
    }

    static Dictionary<string, Land> Read(IEnumerable<RecipeLine> lines, List<string> problems)
    {
        var lands = new Dictionary<string, Land>();
        Land? land = null;
        foreach (var line in lines)
            try
            {
                string word = line.Word();
                if (word == "land")
                {
                    land = new Land { Name = line.Word() };
                    lands[land.Name] = land;
                    while (!line.Ended)
                        lands[line.Word()] = land;
                }
                else
                    (land ?? throw new RecipeError("'land' must come first")).Read(word, line);
            }
            catch (RecipeError error)
            {
                problems.Add(line.Problem(error.Message));
            }
        return lands;
    }

    void Read(string trait, RecipeLine line)
    {
        switch (trait)
        {
            case "kind":
                Kind = Enum.TryParse<GroundKind>(line.Word(), true, out var kind)
                    ? kind
                    : throw new RecipeError("no such kind of ground");
                break;
            case "ground":
                Ground = Colours(line, 3);
                break;
            case "path":
                Path = Colours(line, 5);
                break;
            case "mark":
                Mark = Colours(line, 1);
                break;
            case "blades":
                Blades = Colours(line, 1);
                break;
            case "specks":
                Specks = Colours(line, 1);
                break;
            case "tosun":
                ToSun = line.Vector();
                break;
            case "sun":
                Sun = line.Vector();
                break;
            case "sky":
                Sky = line.Vector();
                break;
            case "bounce":
                Bounce = line.Vector();
                break;
            case "rim":
                Rim = line.Vector();
                break;
            case "fog":
                Fog = line.Vector();
                break;
            case "shadow":
                Shadow = line.Vector();
                break;
            case "decoration":
                var things = new List<(string, int)>();
                while (!line.Ended)
                    things.Add((line.Word(), (int)line.Number()));
                Decoration = [.. things];
                break;
            case "obstacles":
                Obstacles = line.Rest().Split(' ');
                break;
            case "fence":
                Fence = line.Word();
                break;
            default:
                throw new RecipeError($"a land has no '{trait}'");
        }
    }

    static string[] Colours(RecipeLine line, int least)
    {
        var colours = line.Rest().Split(' ');
        foreach (var colour in colours)
            ModelReader.ParseColour(colour);
        return colours.Length >= least ? colours : throw new RecipeError($"needs {least} colours or more");
    }
}

/// <summary>The kinds of ground. Each has a painter of its own in the folder Kinds.</summary>
public enum GroundKind
{
    Meadow,
    Fields,
    Shore,
    Yard,
    Ice,
    Dunes,
    Court,
    Foundry,
    Plain,
}
