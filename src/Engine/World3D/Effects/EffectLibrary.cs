using System.Numerics;

namespace Engine;

// All effects by name, read from a folder of recipes; content/effects/README.md tells how they are written.
public sealed class EffectLibrary
{
    readonly Dictionary<string, EffectRecipe> effects = [];
    readonly ModelLibrary models;
    readonly SpriteSheet sprites;
    EffectRecipe effect = new();
    List<string> lets = [];
    readonly EffectRecipe nothing = new() { Length = .01f };

    public readonly List<string> Problems = [];

    public EffectLibrary(string folder, ModelLibrary models, SpriteSheet sprites)
    {
        this.models = models;
        this.sprites = sprites;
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

    public IEnumerable<string> Names => effects.Keys;

    public bool Has(string name) => effects.ContainsKey(name);

    // A missing name costs one line and shows nothing.
    public EffectRecipe Get(string name)
    {
        if (effects.TryGetValue(name, out var found))
            return found;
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
            lets = [];
            if (!effects.TryAdd(effect.Name, effect))
                throw new RecipeError($"a second effect '{effect.Name}'");
            if (!line.Ended)
                effect.Length = line.Number();
        }
        else if (word == "let")
        {
            string name = line.Word();
            if (lets.Count == EffectRecipe.MostLets)
                throw new RecipeError("too many lets");
            var formula = Formula.Parse(line.Word(), n => Variable(n, null));
            lets.Add(name);
            effect.Lets.Add(formula);
        }
        else
            effect.Layers.Add(ReadLayer(word, line));
        if (!line.Ended)
            throw new RecipeError($"'{line.Rest()}' is too much");
    }

    int Variable(string name, EffectRecipe.Layer? layer)
    {
        int found = name switch
        {
            "k" => EffectRecipe.Life,
            "t" => EffectRecipe.Seconds,
            "i" => EffectRecipe.Item,
            "n" => EffectRecipe.Count,
            "r" => EffectRecipe.Radius,
            _ => -1,
        };
        if (found >= 0)
            return found;
        int let = lets.IndexOf(name);
        if (let < 0)
            throw new RecipeError($"no value '{name}'");
        // A let may rest on earlier ones, so a layer works out all up to the last that it names.
        if (layer != null)
            for (int i = layer.Lets.Count; i <= let; i++)
                layer.Lets.Add(i);
        return EffectRecipe.FirstLet + let;
    }

    EffectRecipe.Layer ReadLayer(string kind, RecipeLine line)
    {
        string what = line.Word();
        var layer = new EffectRecipe.Layer();
        switch (kind)
        {
            case "sprite" or "ground" or "stand":
                layer.Kind = LayerKind.Sprite;
                layer.Facing =
                    kind == "sprite" ? Facing.Camera
                    : kind == "ground" ? Facing.Ground
                    : Facing.Standing;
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
            if (word[0] == '*')
                layer.Copies = (int)RecipeLine.Parse(word[1..]);
            else if (word.Split('=', 2) is not [var name, var text])
                throw new RecipeError($"'{word}' says nothing about a layer");
            else if (name == "colour")
                ReadColours(layer, text);
            else if (Enum.TryParse<LayerValue>(name, true, out var value))
                layer.Values[(int)value] = Formula.Parse(text, n => Variable(n, layer));
            else
                throw new RecipeError($"a layer has no '{name}'");
        }
        return layer;
    }

    void ReadColours(EffectRecipe.Layer layer, string text)
    {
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
