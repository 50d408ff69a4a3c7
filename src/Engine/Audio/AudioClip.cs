namespace Engine;

/// <summary>A sound that can be played. Some come in several takes, of which each play picks another.</summary>
public sealed class AudioClip
{
    /// <summary>When it was last started, in ms.</summary>
    internal double LastStart = double.NegativeInfinity;

    /// <summary>The name by which the game asks for it.</summary>
    public string Name { get; }

    /// <summary>How long it sounds at its own pitch.</summary>
    public float Seconds { get; private set; }

    /// <summary>For a recipe with several pitches, each of them as a clip of its own.</summary>
    public IReadOnlyList<AudioClip> Tones { get; } = [];

    /// <summary>The family whose loudness and limits it shares.</summary>
    internal readonly SoundFamily Family;

    /// <summary>What an effect is made from; null for a song.</summary>
    internal readonly SoundRecipe? Recipe;

    /// <summary>What a song is made from; null for an effect.</summary>
    internal readonly Song? Song;

    readonly Samples?[] takes;
    readonly int first;
    int last = -1,
        step;
    double lastStart = double.NegativeInfinity;

    /// <summary>An effect, which is silent until it has been rendered.</summary>
    internal AudioClip(SoundRecipe recipe, SoundFamily family)
    {
        Name = recipe.Name;
        Recipe = recipe;
        Family = family;
        Seconds = (float)(recipe.Loop > 0 ? recipe.Loop : recipe.Length(300)) / 1000;
        takes = new Samples?[Math.Max(recipe.Variants, recipe.Tones.Length)];
        Tones = [.. recipe.Tones.Select((_, i) => new AudioClip(this, i))];
    }

    /// <summary>A song, which is silent until its band has begun.</summary>
    internal AudioClip(Song song, SoundFamily family)
    {
        Name = song.Name;
        Song = song;
        Family = family;
        takes = new Samples?[1];
        Seconds = (float)song.Seconds;
    }

    /// <summary>A silent stand-in for a name that no sound has.</summary>
    internal AudioClip(string name, SoundFamily family)
    {
        Name = name;
        Family = family;
        takes = new Samples?[1];
    }

    AudioClip(AudioClip all, int tone)
    {
        Name = $"{all.Name}.{tone + 1}";
        Family = all.Family;
        Seconds = all.Seconds;
        takes = all.takes;
        first = tone;
    }

    /// <summary>How many versions of it are rendered.</summary>
    internal int Takes => takes.Length;

    /// <summary>Makes the samples of one of those versions.</summary>
    internal void Render(int take)
    {
        var samples = Synthesiser.Effect(Recipe!, Family, take);
        takes[take] = samples;
        if (Takes == 1)
            Seconds = samples.Seconds;
    }

    /// <summary>Starts a band on the song, which from now on can be heard as far as the band has played.</summary>
    internal Band Begin(Func<string, SoundRecipe> instrument)
    {
        var band = new Band(Song!, instrument);
        band.PlayOn();
        takes[0] = band.Samples;
        return band;
    }

    /// <summary>
    /// Chooses the samples of its next play, and by how many semitones they are shifted. <paramref name="now"/> is in
    /// ms.
    /// </summary>
    internal (Samples? Samples, double Shift) Next(double now, Random random)
    {
        if (Recipe == null)
            return (takes[first], 0);
        double shift = Family.Vary * (2 * random.NextDouble() - 1);
        if (Recipe.RiseWithin > 0)
        {
            int steps = Math.Max(Recipe.RiseSteps.Length, Recipe.Tones.Length);
            if (now - lastStart > Recipe.RiseWithin)
                step = 0;
            else if (++step >= steps)
                step = Math.Min(Recipe.RiseAgain, steps - 1);
            lastStart = now;
            return Recipe.RiseSteps.Length > 0 ? (takes[0], Recipe.RiseSteps[step]) : (takes[step], 0);
        }
        if (Takes > 1)
            last = last < 0 ? random.Next(Takes) : (last + 1 + random.Next(Takes - 1)) % Takes;
        return (takes[Math.Max(0, last)], shift);
    }

    public override string ToString() => Name;
}
