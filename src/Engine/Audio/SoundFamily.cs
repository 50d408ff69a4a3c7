namespace Engine;

/// <summary>
/// Sounds of one kind share their loudness and their limits, so that a crowd stays a texture and a warning a warning.
/// </summary>
sealed class SoundFamily
{
    /// <summary>The name by which recipes join it.</summary>
    public required string Name;

    /// <summary>How loud its sounds are made, in LUFS of their loudest 400 ms.</summary>
    public double Loudness = -24;

    /// <summary>The least ms between two starts.</summary>
    public double Gap;

    /// <summary>How many of its sounds may play at once.</summary>
    public int Most = 8;

    /// <summary>By up to how many semitones each play is shifted at random.</summary>
    public double Vary;

    /// <summary>
    /// True holds the gap only between copies of one clip, and at the limit lets the oldest sound give way.
    /// </summary>
    public bool Apart;

    /// <summary>Whether its sounds are turned down while a warning plays.</summary>
    public bool Fight;

    /// <summary>By how many dB its sounds turn down the music and the fight, and for how many ms.</summary>
    public (float Music, float Fight, double Ms)? Duck;

    /// <summary>When one of its sounds last started, and until when it turns the others down, in ms.</summary>
    public double LastStart = double.NegativeInfinity,
        DuckedUntil;

    /// <summary>How many of its sounds are playing.</summary>
    public int Sounding;

    /// <summary>Reads a line that begins with "family".</summary>
    public static SoundFamily Parse(string[] words)
    {
        if (words.Length < 2)
            throw new FormatException("a family without a name");
        var family = new SoundFamily { Name = words[1] };
        foreach (var (key, value) in SoundRecipe.Settings(words, 2))
            switch (key)
            {
                case "M":
                    family.Loudness = Tone.Number(value);
                    break;
                case "gap":
                    family.Gap = Tone.Number(value);
                    break;
                case "max":
                    family.Most = (int)Tone.Number(value);
                    break;
                case "vary":
                    family.Vary = Tone.Number(value);
                    break;
                case "apart":
                    family.Apart = Tone.Number(value) > 0;
                    break;
                case "fight":
                    family.Fight = Tone.Number(value) > 0;
                    break;
                case "duck":
                    double[] duck = Array.ConvertAll(value.Split(','), Tone.Number);
                    if (duck.Length != 3)
                        throw new FormatException("duck wants music, fight and ms");
                    family.Duck = ((float)duck[0], (float)duck[1], duck[2]);
                    break;
                default:
                    throw new FormatException($"no setting '{key}'");
            }
        return family;
    }
}
