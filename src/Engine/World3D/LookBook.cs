namespace Engine;

/// <summary>
/// Everything that content/ says about the look of the world. Read once and never changed, so all games of a process
/// share it.
/// </summary>
public sealed class LookBook
{
    static readonly Lazy<LookBook> shared = new(() => new LookBook(Device.ContentFolder));

    /// <summary>The book of the content that came with the game, read at its first use.</summary>
    public static LookBook Shared => shared.Value;

    /// <summary>All models and their colours.</summary>
    public readonly ModelLibrary Models;

    /// <summary>The pictures of effects and damage numbers.</summary>
    public readonly SpriteSheet Sprites = new();

    /// <summary>All effects.</summary>
    public readonly EffectLibrary Effects;

    /// <summary>All lands, each under every name that it has.</summary>
    public readonly IReadOnlyDictionary<string, Land> Lands;

    /// <summary>What was wrong in the files: one line each, with file and line.</summary>
    public readonly List<string> Problems = [];

    /// <summary>Reads the models, effects and lands of a content folder.</summary>
    public LookBook(string folder)
    {
        Models = new ModelLibrary(Path.Combine(folder, "models"));
        Effects = new EffectLibrary(Path.Combine(folder, "effects"), Models, Sprites);
        Lands = Land.Read(Path.Combine(folder, "lands.txt"), Problems);
        Problems.InsertRange(0, [.. Models.Problems, .. Effects.Problems]);
    }

    /// <summary>Paints the sprite sheet, which a window's painter asks for first. Any thread may call it.</summary>
    public LookBook Prepare()
    {
        Sprites.Prepare();
        return this;
    }

    /// <summary>
    /// Builds meshes and compiles effects on another thread, so that the first battle finds them ready.
    /// </summary>
    public Task WarmUp() =>
        Task.Run(() =>
        {
            Models.Prepare();
            Effects.Prepare();
        });

    /// <summary>The land of that name. An unknown name is logged once and gives the first land.</summary>
    public Land LandOf(string name)
    {
        if (Lands.TryGetValue(name, out var land))
            return land;
        if (World.IsRunning)
            World.Current.Log.Once($"no land '{name}'");
        return Lands.Values.First();
    }
}
