using Engine;

namespace Game;

/// <summary>
/// A plain list of enemy models by name. The battle uses a <see cref="VirtualModeListConfig"/> instead.
/// </summary>
public sealed class EnemyListConfig
{
    public readonly List<SceneObject> modeList = [];
    Dictionary<string, SceneObject> _dicMode = [];

    /// <summary>Makes the models of the list findable. Of two with one name the later counts.</summary>
    public void Deserialize()
    {
        _dicMode = [];
        foreach (var model in modeList)
            if (model.Exists)
                _dicMode[model.Name] = model;
    }

    public SceneObject? GetMode(string name)
    {
        if (!_dicMode.TryGetValue(name, out var model))
            World.Current.Log.Info($"Cannot find image with name {name}");
        return model;
    }
}
