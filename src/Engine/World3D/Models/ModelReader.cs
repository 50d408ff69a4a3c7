/*
 * Reads recipe files into models in two passes. Collect first sorts the lines of all files into
 * colours, recipes and common clips. Only then does Make build each recipe, so one may be like a
 * recipe, or use a colour, from a later file. Lines joins a recipe with the one it is like, and
 * ModelBuilder turns the result into a model. A RecipeError becomes an entry in problems, and the
 * reading goes on.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Reads the text recipes of models; content/models/README.md tells how they are written. A mistake costs one line in
/// Problems and turns its model into a plain stand-in.
/// </summary>
internal sealed class ModelReader
{
    readonly Dictionary<string, Vector3> colours;
    readonly Dictionary<string, Recipe> recipes = [];
    readonly List<RecipeLine> commonClips = [];
    readonly List<string> problems;

    sealed record Recipe(string Name, RecipeLine Head, List<RecipeLine> Lines);

    /// <summary>The models that were read, each under every name that it has.</summary>
    public readonly Dictionary<string, Model> Models = [];

    /// <summary>Reads the files, and adds their colours and their mistakes to the two collections.</summary>
    public ModelReader(IEnumerable<string> files, Dictionary<string, Vector3> colours, List<string> problems)
    {
        this.colours = colours;
        this.problems = problems;
        // Added first because ModelLibrary falls back on its first model for unknown names;
        // without any files it is the only one.
        Models["?"] = StandIn("?");
        foreach (var file in files)
            Collect(file);
        foreach (var recipe in recipes.Values)
            Make(recipe);
    }

    void Collect(string file)
    {
        // Lines above a file's first model line go to the common clips, and each file starts there
        // again.
        var lines = commonClips;
        foreach (var line in RecipeLine.Read(file))
            try
            {
                if (line.First == "colour")
                    ReadColours(line);
                else if (line.First == "model")
                {
                    line.Word();
                    var recipe = new Recipe(line.Word(), line, []);
                    if (!recipes.TryAdd(recipe.Name, recipe))
                        problems.Add(line.Problem($"a second model '{recipe.Name}'"));
                    // A second recipe of the same name still gathers its own lines, so they do not
                    // run into another recipe, but it is not built.
                    lines = recipe.Lines;
                }
                else
                    lines.Add(line);
            }
            catch (RecipeError error)
            {
                problems.Add(line.Problem(error.Message));
            }
    }

    void ReadColours(RecipeLine line)
    {
        line.Word();
        while (!line.Ended)
        {
            string name = line.Word(),
                hex = line.Word();
            // A name given again takes the last colour. 'ff8000' gives about (1, .5, 0).
            colours[name] = ParseColour(hex);
        }
    }

    /// <summary>Reads a colour of the form RRGGBB.</summary>
    public static Vector3 ParseColour(string hex) =>
        hex.Length == 6 && int.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out int rgb)
            ? new Vector3(rgb >> 16, rgb >> 8 & 255, rgb & 255) / 255
            : throw new RecipeError($"'{hex}' is no colour of six digits");

    void Make(Recipe recipe)
    {
        var names = new List<string> { recipe.Name };
        Model model;
        try
        {
            // Lines runs only as Build asks for each line, so its errors reach this catch too, and
            // it fills names on the way. The names are therefore used after the build.
            model = new ModelBuilder(colours).Build(recipe.Name, Lines(recipe, names), commonClips);
        }
        catch (RecipeError error)
        {
            problems.Add(error.Message);
            model = StandIn(recipe.Name);
        }
        // The first model to claim a name keeps it; a later one stays under its other names.
        foreach (var name in names)
            if (!Models.TryAdd(name, model))
                problems.Add(recipe.Head.Problem($"the name '{name}' is taken"));
    }

    /// <summary>
    /// Motion starts with the first clip and wraps its time by that clip's length, so even this
    /// model needs a clip longer than 0.
    /// </summary>
    public static Model StandIn(string name)
    {
        var model = new Model
        {
            Name = name,
            Clips =
            [
                new Clip
                {
                    Name = "Idle",
                    Loops = true,
                    Length = 1,
                },
            ],
        };
        model.Parts.Add(new Part { Name = "body" });
        model.Shapes.Add(
            new Box(new Vector3(.8f), .3f)
            {
                Centre = new Vector3(0, .8f, 0),
                Low = new Vector3(.5f),
                High = new Vector3(.7f),
            }
        );
        return model;
    }

    // The lines of the recipe it is like come first, then its own; each with the colours it exchanges.
    IEnumerable<(RecipeLine Line, Dictionary<string, string> Exchange)> Lines(Recipe recipe, List<string>? names)
    {
        var exchange = new Dictionary<string, string>();
        // Collect has read this head already, and each recipe that is like this one reads it
        // again.
        var head = recipe.Head.Restart();
        head.Word();
        head.Word();
        Recipe? like = null;
        var own = new List<string>();
        while (!head.Ended)
        {
            string word = head.Word();
            if (word == "like")
            {
                string other = head.Word();
                if (!recipes.TryGetValue(other, out like) || like == recipe)
                    throw new RecipeError(head.Problem($"no model '{other}' to be like"));
            }
            else if (word.StartsWith("as="))
                names?.AddRange(word[3..].Split(','));
            else if (word.Split('=') is [var from, var to] && colours.ContainsKey(from))
                exchange[from] = to;
            else
                own.Add(word);
        }
        // Passing no names keeps the other recipe's as= names from being claimed here.
        if (like != null)
            foreach (var (line, inner) in Lines(like, names: null))
            {
                var both = new Dictionary<string, string>(exchange);
                // Exchanges chain: if the inherited one turns red to blue and this one blue to
                // green, red ends as green.
                foreach (var (from, to) in inner)
                    both[from] = exchange.GetValueOrDefault(to, to);
                yield return (line, both);
            }
        // The own head follows the inherited lines, so its values win. It leaves out the model's
        // name, because ReadHead looks for numbers right after the first word.
        yield return (head.With("model " + string.Join(' ', own)), exchange);
        foreach (var line in recipe.Lines)
            yield return (line, exchange);
    }
}
