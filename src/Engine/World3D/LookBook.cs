namespace Engine;

// Everything that content/ says about the look of the world. Read once and never changed, so all games of a process share it.
public sealed class LookBook
{
    static readonly Lazy<LookBook> shared = new(() => new LookBook(Device.ContentFolder));
    public static LookBook Shared => shared.Value;

    public readonly ModelLibrary Models;
    public readonly SpriteSheet Sprites = new();
    public readonly EffectLibrary Effects;
    public readonly IReadOnlyDictionary<string, Land> Lands;
    public readonly List<string> Problems = []; // one line each, with file and line

    public LookBook(string folder)
    {
        Models = new ModelLibrary(Path.Combine(folder, "models"));
        Effects = new EffectLibrary(Path.Combine(folder, "effects"), Models, Sprites);
        Lands = Land.Read(Path.Combine(folder, "lands.txt"), Problems);
        Problems.InsertRange(0, [.. Models.Problems, .. Effects.Problems]);
    }

    // What a window's painter will ask for first.
    public LookBook Prepare()
    {
        Sprites.Prepare();
        return this;
    }

    /// <summary>Builds meshes and compiles effects on another thread, so that the first battle finds them ready.</summary>
    public Task WarmUp() =>
        Task.Run(() =>
        {
            Models.Prepare();
            Effects.Prepare();
        });

    // A missing name gives the first land.
    public Land LandOf(string name)
    {
        if (Lands.TryGetValue(name, out var land))
            return land;
        if (World.IsRunning)
            World.Current.Log.Once($"no land '{name}'");
        return Lands.Values.First();
    }
}
