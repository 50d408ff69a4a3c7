namespace Engine;

/// <summary>A sound as text: a name, a family, settings, and below them one layer a line.</summary>
sealed class SoundRecipe
{
    /// <summary>Its name, and that of its family.</summary>
    public required string Name,
        Family;

    /// <summary>What it is made of.</summary>
    public List<SoundLayer> Layers = [];

    /// <summary>
    /// Its dB above the family's loudness, the ms of its loop (0 for none), and the depth of its chorus.
    /// </summary>
    public double Level,
        Loop,
        Chorus;

    /// <summary>How many takes of it are rendered.</summary>
    public int Variants = 1;

    /// <summary>The keys at which it is rendered, each as a clip of its own.</summary>
    public int[] Tones = [];

    /// <summary>Its echo: the level from 0 to 1, and the length in ms.</summary>
    public (double Mix, double Tail)? Room;

    /// <summary>A play within so many ms of the last one climbs one step; 0 never climbs.</summary>
    public double RiseWithin;

    /// <summary>The step from which the climb goes on after its last.</summary>
    public int RiseAgain;

    /// <summary>The semitones of each step, for a sound that climbs by being played faster.</summary>
    public double[] RiseSteps = [];

    public const string Part = "part",
        Instrument = "inst";

    /// <summary>False for parts and instruments, which only other recipes and songs use.</summary>
    public bool IsClip => Family is not (Part or Instrument);

    /// <summary>Reads a recipe's first line: name, family and settings.</summary>
    public static SoundRecipe Parse(string[] words)
    {
        if (words.Length < 2)
            throw new FormatException($"'{words[0]}' names no family");
        var recipe = new SoundRecipe { Name = words[0], Family = words[1] };
        foreach (var (key, value) in Settings(words, 2))
            recipe.Set(key, value);
        return recipe;
    }

    void Set(string key, string value)
    {
        string[] parts = value.Split(',');
        switch (key)
        {
            case "v":
                Level = Tone.Number(value);
                break;
            case "x":
                Variants = (int)Tone.Number(value);
                break;
            case "loop":
                Loop = Tone.Number(value);
                break;
            case "ch":
                Chorus = Tone.Number(value);
                break;
            case "tones":
                Tones = Array.ConvertAll(parts, Tone.Key);
                break;
            case "room":
                Room = (Tone.Number(parts[0]) / 100, parts.Length > 1 ? Tone.Number(parts[1]) : 350);
                break;
            case "rise":
                RiseWithin = Tone.Number(parts[0]);
                RiseAgain = parts.Length > 1 ? (int)Tone.Number(parts[1]) - 1 : 0;
                break;
            case "steps":
                RiseSteps = Array.ConvertAll(parts, Tone.Number);
                break;
            default:
                throw new FormatException($"no setting '{key}'");
        }
    }

    /// <summary>The "key=value" words of a line, from the word at this index on.</summary>
    public static IEnumerable<(string Key, string Value)> Settings(string[] words, int from)
    {
        for (int i = from; i < words.Length; i++)
        {
            int equals = words[i].IndexOf('=');
            if (equals < 1)
                throw new FormatException($"'{words[i]}' is no setting");
            yield return (words[i][..equals], words[i][(equals + 1)..]);
        }
    }

    /// <summary>
    /// How many ms it can sound at most when it is played for so many, known before anything is rendered.
    /// </summary>
    public double Length(double played) => Dry(played) + (Room?.Tail ?? 0);

    double Dry(double played)
    {
        double end = 0;
        foreach (var layer in Layers)
        {
            double last = Math.Max(0, layer.Count - 1) * layer.Spacing + (layer.Scatter > 0 ? .35 * layer.Spacing : 0);
            double sounds = layer.Recipe?.Dry(played) ?? Strike.Length(layer, played);
            end = Math.Max(end, layer.Start + (layer.Recipe == null ? last : 0) + sounds);
        }
        return end;
    }
}
