namespace Engine;

// Sounds of one kind share their loudness and their limits, so that a crowd stays a texture and a warning a warning.
sealed class SoundFamily
{
    public required string Name;
    public double Loudness = -24; // of the loudest 400 ms, in LUFS
    public double Gap; // least ms between two starts
    public int Most = 8; // sounding at once
    public double Vary; // random semitones at each play
    public bool Apart; // the gap holds between copies of one clip only, and at the limit the oldest sound gives way
    public bool Fight; // steps back behind a warning
    public (float Music, float Fight, double Ms)? Duck; // how far the others step back, in dB

    public double LastStart = double.NegativeInfinity,
        DuckedUntil;
    public int Sounding;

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
