namespace Engine;

// A sound that can be played. Some come in several takes, of which each play picks another.
public sealed class AudioClip
{
    internal double LastStart = double.NegativeInfinity; // ms
    public string Name { get; }
    public float Seconds { get; private set; }

    // The takes of a clip with numbered pitches, each as a clip of its own.
    public IReadOnlyList<AudioClip> Tones { get; } = [];

    internal readonly SoundFamily Family;
    internal readonly SoundRecipe? Recipe;
    internal readonly Song? Song;

    readonly Samples?[] takes;
    readonly int first;
    int last = -1,
        step;
    double lastStart = double.NegativeInfinity;

    internal AudioClip(SoundRecipe recipe, SoundFamily family)
    {
        Name = recipe.Name;
        Recipe = recipe;
        Family = family;
        Seconds = (float)(recipe.Loop > 0 ? recipe.Loop : recipe.Length(300)) / 1000;
        takes = new Samples?[Math.Max(recipe.Variants, recipe.Tones.Length)];
        Tones = [.. recipe.Tones.Select((_, i) => new AudioClip(this, i))];
    }

    internal AudioClip(Song song, SoundFamily family)
    {
        Name = song.Name;
        Song = song;
        Family = family;
        takes = new Samples?[1];
        Seconds = (float)song.Seconds;
    }

    // A stand-in for a name that nothing has: it is never heard.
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

    internal int Takes => takes.Length;

    internal void Render(int take)
    {
        var samples = Synthesiser.Effect(Recipe!, Family, take);
        takes[take] = samples;
        if (Takes == 1)
            Seconds = samples.Seconds;
    }

    /// <summary>From now on the song can be heard, as far as the band has played it.</summary>
    internal Band Begin(Func<string, SoundRecipe> instrument)
    {
        var band = new Band(Song!, instrument);
        band.PlayOn();
        takes[0] = band.Samples;
        return band;
    }

    // The samples of the next play and how many semitones they are moved.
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
