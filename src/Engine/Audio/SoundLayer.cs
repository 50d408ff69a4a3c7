namespace Engine;

/// <summary>
/// What a layer sounds with: a wave, noise, crackle, a struck or a plucked thing, or the layers of another recipe.
/// </summary>
enum Timbre
{
    Sin,
    Saw,
    Sqr,
    Noise,
    Grit,
    Bar,
    Pluck,
    Use,
}

/// <summary>One line of a recipe: a voice that is struck once or several times. Times in ms, levels in dB.</summary>
sealed class SoundLayer
{
    /// <summary>What it sounds with.</summary>
    public Timbre Timbre;

    /// <summary>For "use NAME", the name of the recipe whose layers it takes in.</summary>
    public string Used = "";

    /// <summary>That recipe, once all files have been read.</summary>
    public SoundRecipe? Recipe;

    /// <summary>The pitch of each strike in Hz; they are used in turn.</summary>
    public Glide[] Pitches = [Glide.Parse("*1")];

    /// <summary>When it begins in ms, and by how many semitones it is shifted.</summary>
    public double Start,
        Shift;

    /// <summary>Its level in dB.</summary>
    public Glide Level = Glide.Parse("0");

    /// <summary>The ms in which a strike rises, and those in which it falls by 60 dB.</summary>
    public Glide Attack = Glide.Parse("1"),
        Decay = Glide.Parse("100");

    /// <summary>The ms for which a strike is held between the two.</summary>
    public Glide? Hold;

    public int? Strikes;

    /// <summary>
    /// From one strike to the next: the ms, the dB and the semitones; and the semitones by which each is off at random.
    /// </summary>
    public double Spacing = 60,
        LevelStep,
        ShiftStep,
        Scatter;

    /// <summary>
    /// How hard it is distorted, the resonance of its filters, and the strength of a struck thing's overtones.
    /// </summary>
    public double Drive,
        Quality = .7,
        Brightness = 1;

    /// <summary>The cut-off of each filter in Hz; null leaves that filter out.</summary>
    public Glide? LowPass,
        BandPass,
        HighPass;

    /// <summary>The wavering of its pitch: how fast, how deep, and after how many ms.</summary>
    public (double Hertz, double Cents, double Delay) Vibrato;

    /// <summary>The wavering of its level: how fast, and by which share.</summary>
    public (double Hertz, double Depth) Tremolo;

    /// <summary>How many copies of a wave sound together, and how far they are detuned.</summary>
    public (int Copies, double Cents) Unison = (1, 0);

    /// <summary>The phase modulation of a sine: the modulator's pitch as a factor, and its depth.</summary>
    public (double Ratio, Glide Index)? Modulation;

    /// <summary>Turns strikes down the further their pitch lies from a centre in Hz; the width is in octaves.</summary>
    public (double Centre, double Width)? Bell;

    /// <summary>The partials of a struck thing, each with its pitch, level and decay as factors.</summary>
    public (double Ratio, double Level, double Decay)[] Modes = Struck["wood"];

    /// <summary>How many times it is struck: as it says, or else once for each pitch.</summary>
    public int Count => Strikes ?? Pitches.Length;

    // Where the partials of a struck thing lie, how loud they are and how long they ring.
    static readonly Dictionary<string, (double, double, double)[]> Struck = new()
    {
        ["wood"] = [(1, 1, 1), (3.95, .3, .35), (9.3, .12, .15)],
        ["tine"] = [(1, 1, 1), (2.01, .12, .6), (6.27, .16, .2), (17.5, .04, .08)],
        ["metal"] = [(1, 1, 1), (2.756, .7, .8), (5.404, .5, .6), (8.933, .35, .45), (13.34, .2, .3)],
        ["glass"] = [(1, 1, 1), (2.32, .3, .6), (4.25, .22, .45), (6.63, .12, .3), (9.38, .06, .2)],
        ["bell"] =
        [
            (.5, .45, 1.6),
            (1, 1, 1),
            (1.19, .6, .85),
            (1.5, .25, .6),
            (2, .7, .7),
            (2.51, .25, .45),
            (3.01, .3, .4),
            (4.17, .25, .3),
            (5.43, .15, .2),
        ],
        ["skin"] =
        [
            (1, 1, 1),
            (1.594, .55, .6),
            (2.136, .4, .45),
            (2.296, .3, .4),
            (2.653, .25, .35),
            (2.918, .18, .3),
        ],
    };

    /// <summary>Reads one layer's line; content/sounds/README.md explains its settings.</summary>
    public static SoundLayer Parse(string[] words)
    {
        if (!Enum.TryParse<Timbre>(words[0], true, out var timbre) || char.IsDigit(words[0][0]))
            throw new FormatException($"no voice '{words[0]}'");
        var layer = new SoundLayer { Timbre = timbre };
        int settings = 1;
        if (timbre == Timbre.Use)
        {
            if (words.Length < 2)
                throw new FormatException("use what?");
            layer.Used = words[settings++];
        }
        foreach (var (key, value) in SoundRecipe.Settings(words, settings))
            layer.Set(key, value);
        return layer;
    }

    void Set(string key, string value)
    {
        string[] parts = value.Split(',');
        double Part(int i, double missing = 0) => i < parts.Length ? Tone.Number(parts[i]) : missing;
        switch (key)
        {
            case "t":
                Start = Part(0);
                break;
            case "k":
                Shift = Part(0);
                break;
            case "v":
                Level = Glide.Parse(value);
                break;
            case "f":
                Pitches = Array.ConvertAll(parts, Glide.Parse);
                break;
            case "a":
                Attack = Glide.Parse(value);
                break;
            case "h":
                Hold = Glide.Parse(value);
                break;
            case "d":
                Decay = Glide.Parse(value);
                break;
            case "n":
                Strikes = (int)Part(0);
                break;
            case "s":
                Spacing = Part(0);
                break;
            case "g":
                LevelStep = Part(0);
                break;
            case "ks":
                ShiftStep = Part(0);
                break;
            case "j":
                Scatter = Part(0);
                break;
            case "dr":
                Drive = Part(0);
                break;
            case "q":
                Quality = Part(0);
                break;
            case "b":
                Brightness = Part(0);
                break;
            case "lp":
                LowPass = Glide.Parse(value);
                break;
            case "bp":
                BandPass = Glide.Parse(value);
                break;
            case "hp":
                HighPass = Glide.Parse(value);
                break;
            case "vib":
                Vibrato = (Part(0), Part(1), Part(2));
                break;
            case "tr":
                Tremolo = (Part(0), Part(1));
                break;
            case "u":
                Unison = ((int)Part(0), Part(1));
                break;
            case "pm":
                Modulation = (Part(0), Glide.Parse(parts.Length > 1 ? parts[1] : ""));
                break;
            case "sh":
                Bell = (Part(0), Part(1, missing: 1));
                break;
            case "m":
                Modes = Struck.TryGetValue(value, out var modes)
                    ? modes
                    : throw new FormatException($"nothing is made of '{value}'");
                break;
            default:
                throw new FormatException($"no setting '{key}'");
        }
    }
}
