/*
 * Turns recipe text into effects that are looked up by name. The constructor runs through the
 * files line by line, and Read either starts an effect, adds a let or hands the line to ReadLayer
 * for one more layer. The lines share state: a let or a layer belongs to the effect begun last, so
 * their order matters. A faulty line ends up in Problems and reading goes on with the next.
 * Afterwards Get serves the finished recipes, and Prepare compiles them beforehand.
 */
using System.Linq.Expressions;
using System.Numerics;

namespace Engine;

/// <summary>
/// All effects by name, read from a folder of recipes; content/effects/README.md tells how they are written.
/// </summary>
public sealed class EffectLibrary
{
    readonly Dictionary<string, EffectRecipe> effects = [];
    readonly ModelLibrary models;
    readonly SpriteSheet sprites;
    /// <summary>
    /// The recipe that layers now go to. Until the first "effect" line it is one that no name leads
    /// to.
    /// </summary>
    EffectRecipe effect = new();
    List<(ParameterExpression Name, Expression Formula)> lets = [];
    /// <summary>
    /// Its length is above zero because Effect.IsOver takes zero for endless.
    /// </summary>
    readonly EffectRecipe nothing = new() { Length = .01f };

    /// <summary>What was wrong in the recipes: one line each, with file and line.</summary>
    public readonly List<string> Problems = [];

    /// <summary>Reads all recipes of a folder. They may use these models and sprites.</summary>
    public EffectLibrary(string folder, ModelLibrary models, SpriteSheet sprites)
    {
        this.models = models;
        this.sprites = sprites;
        // A fixed order of files decides which of two effects with the same name is kept: the
        // first one read.
        foreach (var file in Directory.EnumerateFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        foreach (var line in RecipeLine.Read(file))
            try
            {
                Read(line);
            }
            catch (RecipeError error)
            {
                Problems.Add(line.Problem(error.Message));
            }
    }

    /// <summary>Compiles all effects, so that none has to be when it is first seen.</summary>
    internal void Prepare()
    {
        foreach (var recipe in effects.Values)
            recipe.Compile();
    }

    /// <summary>Whether an effect has this name.</summary>
    public bool Has(string name) => effects.ContainsKey(name);

    /// <summary>The effect of that name. An unknown name is logged once and gives one that shows nothing.</summary>
    public EffectRecipe Get(string name)
    {
        if (effects.TryGetValue(name, out var found))
            return found;
        // Without a running world there is no log to write to, and the caller just gets the empty
        // recipe.
        if (World.IsRunning)
            World.Current.Log.Once($"no effect '{name}'");
        return nothing;
    }

    void Read(RecipeLine line)
    {
        string word = line.Word();
        if (word == "effect")
        {
            effect = new EffectRecipe { Name = line.Word() };
            // A new list instead of a cleared one, since the layers of earlier effects were given
            // the old one.
            lets = [];
            // The first effect keeps the name. The second is already the current one, so its
            // layers do not mix into the first.
            if (!effects.TryAdd(effect.Name, effect))
                throw new RecipeError($"a second effect '{effect.Name}'");
            if (line.IsNumber)
                effect.Length = line.Number();
            if (!line.Ended)
                effect.Harms =
                    line.Word() == "harms" ? true : throw new RecipeError("only 'harms' may follow the length");
        }
        else if (word == "let")
            new LayerProgram(lets).Let(line.Word(), line.Word());
        else
            effect.Layers.Add(ReadLayer(word, line));
        // What was read before the surplus word stays in force; the line is only reported.
        if (!line.Ended)
            throw new RecipeError($"'{line.Rest()}' is too much");
    }

    /// <summary>
    /// Throws before the layer is added, so a faulty line costs its effect that one layer and no
    /// more.
    /// </summary>
    EffectRecipe.Layer ReadLayer(string kind, RecipeLine line)
    {
        string what = line.Word();
        var layer = new EffectRecipe.Layer(new LayerProgram(lets));
        switch (kind)
        {
            case "sprite" or "ground" or "stand":
                layer.Kind = LayerKind.Sprite;
                layer.Facing = kind switch
                {
                    "sprite" => Facing.Camera,
                    "ground" => Facing.Ground,
                    _ => Facing.Standing,
                };
                layer.Picture = sprites.Find(what);
                if (layer.Picture < 0)
                    throw new RecipeError($"no picture '{what}'");
                break;
            case "zone":
                layer.Kind = LayerKind.Zone;
                if (!Enum.TryParse(what, true, out layer.Shape))
                    throw new RecipeError($"no shape '{what}'");
                break;
            case "model":
                layer.Kind = LayerKind.Model;
                // "a:b" asks for clip b of model a; "a" alone leaves the layer's clip as it was.
                string[] names = what.Split(':');
                if (!models.Has(names[0]))
                    throw new RecipeError($"no model '{what}'");
                layer.Model = models.Get(names[0]);
                if (names.Length > 1)
                    layer.Clip = layer.Model.ClipIndex(names[1]);
                break;
            default:
                throw new RecipeError($"no layer '{kind}'");
        }
        while (!line.Ended)
        {
            string word = line.Word();
            // "*12" gives 12 copies. Other words split at their first "=" only, so a formula may
            // contain more of them.
            if (word[0] == '*')
                layer.Copies = (int)RecipeLine.Parse(word[1..]);
            else if (word.Split('=', 2) is not [var name, var text])
                throw new RecipeError($"'{word}' says nothing about a layer");
            else if (name == "colour")
                ReadColours(layer, text);
            else
                layer.Program.Set(name, text);
        }
        return layer;
    }

    void ReadColours(EffectRecipe.Layer layer, string text)
    {
        // "own:a>b" sets OwnColour and leaves "a>b", which gives two colours in that order. Each
        // is looked up among the models' named colours before it is parsed.
        if (text.StartsWith("own:"))
        {
            layer.OwnColour = true;
            text = text[4..];
        }
        layer.Colours =
        [
            .. text.Split('>')
                .Select(c => models.TryColour(c, out Vector3 colour) ? colour : ModelReader.ParseColour(c)),
        ];
    }
}
