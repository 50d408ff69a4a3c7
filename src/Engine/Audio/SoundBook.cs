using System.Text.RegularExpressions;

namespace Engine;

/// <summary>All recipes and songs of a folder. A line with a mistake is reported and left out.</summary>
sealed partial class SoundBook
{
    readonly Dictionary<string, SoundRecipe> recipes = [];
    readonly Dictionary<string, SoundFamily> families = [];
    readonly List<(SoundLayer Layer, string Place)> borrowers = [];
    readonly List<(SoundRecipe Recipe, string Place)> order = [];
    readonly List<Song> songs = [];

    // The rendering threads read these arrays and not Clips, which grows with every unknown name that is asked for.
    readonly AudioClip[] effects;
    readonly AudioClip[] music;
    readonly Action<string> report;

    /// <summary>Every sound and song by its name.</summary>
    public readonly Dictionary<string, AudioClip> Clips = [];

    /// <summary>The family of the silent stand-ins.</summary>
    public readonly SoundFamily Silence = new() { Name = "" };

    /// <summary>All families that the files name.</summary>
    public readonly SoundFamily[] Families;

    /// <summary>Reads all text files of a folder; <paramref name="report"/> hears of each mistake.</summary>
    public SoundBook(string folder, Action<string> report)
    {
        this.report = report;
        if (Directory.Exists(folder))
            foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
                Read(file);
        else
            report($"{folder}: no sounds here");
        Join();
        Families = [.. families.Values];
        effects = [.. Clips.Values.Where(clip => clip.Recipe != null)];
        music = [.. Clips.Values.Where(clip => clip.Song != null)];
    }

    void Read(string file)
    {
        SoundRecipe? recipe = null;
        Song? song = null;
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            string place = $"{Path.GetFileName(file)}:{++number}";
            string[] pieces = Remark().Replace(line, "").Split(';');
            for (int i = 0; i < pieces.Length; i++)
            {
                string[] words = pieces[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0)
                    continue;
                bool below = i > 0 || char.IsWhiteSpace(line[0]);
                if (!below)
                {
                    recipe = null;
                    song = null;
                }
                try
                {
                    if (below && song != null)
                        song.Read(words, place);
                    else if (below && recipe != null)
                        Add(recipe, SoundLayer.Parse(words), place);
                    else if (below)
                        continue; // its head was refused
                    else if (words[0] == "family")
                        families[words[1]] = SoundFamily.Parse(words);
                    else if (words[0] == "song")
                        songs.Add(song = Song.Parse(words, place));
                    else
                    {
                        recipe = SoundRecipe.Parse(words);
                        if (!recipes.TryAdd(recipe.Name, recipe))
                            throw new FormatException($"a second '{recipe.Name}'");
                        order.Add((recipe, place));
                    }
                }
                catch (FormatException e)
                {
                    report($"{place}: {e.Message}");
                }
            }
        }
    }

    // Before a digit, "#" is a sharp.
    [GeneratedRegex(@"^#.*| #(?!\d).*")]
    private static partial Regex Remark();

    void Add(SoundRecipe recipe, SoundLayer layer, string place)
    {
        recipe.Layers.Add(layer);
        if (layer.Timbre == Timbre.Use)
            borrowers.Add((layer, place));
    }

    void Join()
    {
        foreach (var (layer, place) in borrowers)
            if (!recipes.TryGetValue(layer.Used, out layer.Recipe))
                report($"{place}: no recipe '{layer.Used}'");
        foreach (var (recipe, place) in order)
        {
            recipe.Layers.RemoveAll(l => l.Timbre == Timbre.Use && l.Recipe == null);
            if (Uses(recipe, recipe, 0))
            {
                report($"{place}: '{recipe.Name}' uses itself");
                recipe.Layers.Clear();
            }
        }
        foreach (var (recipe, place) in order.Where(o => o.Recipe.IsClip))
            if (families.TryGetValue(recipe.Family, out var family))
                Clips[recipe.Name] = new AudioClip(recipe, family);
            else
                report($"{place}: no family '{recipe.Family}'");
        families.TryAdd("music", new SoundFamily { Name = "music" });
        foreach (var song in songs)
        {
            foreach (var track in song.Tracks.Where(t => !recipes.ContainsKey(t.Instrument)).ToList())
            {
                report($"{song.Place}: no instrument '{track.Instrument}'");
                song.Tracks.Remove(track);
            }
            song.Compose(report);
            Clips[song.Name] = new AudioClip(song, families["music"]);
        }
    }

    static bool Uses(SoundRecipe recipe, SoundRecipe sought, int depth) =>
        depth > 8
        || recipe.Layers.Any(l => l.Recipe != null && (l.Recipe == sought || Uses(l.Recipe, sought, depth + 1)));

    /// <summary>Makes all effects, and sets the bands going. The game starts meanwhile.</summary>
    public Task Render(CancellationToken stop)
    {
        Beside(RenderSongs);
        return Beside(RenderEffects);

        Task Beside(Action<CancellationToken> work) =>
            Task.Factory.StartNew(
                () =>
                {
                    try
                    {
                        work(stop);
                    }
                    catch (Exception e)
                    {
                        report($"sounds: {e.Message}");
                    }
                },
                TaskCreationOptions.LongRunning
            );
    }

    /// <summary>The recipe of that name, which must exist.</summary>
    public SoundRecipe Instrument(string name) => recipes[name];

    void RenderEffects(CancellationToken stop)
    {
        foreach (var clip in effects)
            for (int take = 0; take < clip.Takes && !stop.IsCancellationRequested; take++)
                clip.Render(take);
    }

    // Every band plays its first seconds at once, so that whichever song is wanted first has begun.
    void RenderSongs(CancellationToken stop)
    {
        var bands = music.OrderByDescending(clip => clip.Song!.Loops).Select(clip => clip.Begin(Instrument)).ToList();
        while (bands.Count > 0 && !stop.IsCancellationRequested)
            if (bands.Exists(static band => band.IsDue))
                bands.RemoveAll(static band => band.IsDue && !band.PlayOn());
            else
                Thread.Sleep(100);
    }
}
