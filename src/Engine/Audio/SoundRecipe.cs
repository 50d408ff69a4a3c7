namespace Engine;

// A sound as text: a name, a family, settings, and below them one layer a line.
sealed class SoundRecipe
{
    public required string Name,
        Family;
    public List<SoundLayer> Layers = [];

    public double Level,
        Loop,
        Chorus;
    public int Variants = 1;
    public int[] Tones = []; // one clip for each of these keys
    public (double Mix, double Tail)? Room;
    public double RiseWithin; // ms in which the next request climbs one step
    public int RiseAgain; // where the climb goes on after its last step
    public double[] RiseSteps = []; // semitones, for a sound that climbs by pitch

    public const string Part = "part",
        Instrument = "inst";
    public bool IsClip => Family is not (Part or Instrument);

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

    // How long it can sound, in ms, known before anything is rendered.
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
