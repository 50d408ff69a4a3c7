using Engine;

namespace Game;

// Object templates of one kind, by name. Where nobody builds more, a template is the bare model of that name.
public sealed class VirtualModeListConfig(Func<string, SceneObject?>? build = null)
{
    readonly List<SceneObject> modeList = [];
    Dictionary<string, SceneObject>? _dicMode;

    // Of two templates with one name the later counts.
    Dictionary<string, SceneObject> DeserializeMode()
    {
        _dicMode = [];
        foreach (var template in modeList)
            if (template.Exists)
                _dicMode[template.Name] = template;
        return _dicMode;
    }

    public SceneObject? GetObject(string name)
    {
        var templates = _dicMode ?? DeserializeMode();
        if (templates.TryGetValue(name, out var template) && template.Exists)
            return template;
        if (build?.Invoke(name) is { } built)
            return templates[name] = built;
        if (!LookBook.Shared.Models.Has(name))
        {
            World.Current.Log.Info($"Cannot find mode with name {name}");
            return null;
        }
        template = new SceneObject(name, active: false);
        template.Add<Figure>().Name = name;
        return templates[name] = template;
    }

    // Takes the place of a template that is there; a new name changes nothing.
    public void SetObject(SceneObject template)
    {
        var templates = _dicMode ?? DeserializeMode();
        if (templates.ContainsKey(template.Name))
            templates[template.Name] = template;
    }

    // Templates must be in place before the first look-up.
    public void Reset(IEnumerable<SceneObject> objects, bool isClear)
    {
        if (isClear)
            modeList.Clear();
        foreach (var template in objects)
            if (!modeList.Contains(template))
                modeList.Add(template);
        modeList.RemoveAll(template => !template.Exists);
    }
}

public partial class ConfigAssetsMgr
{
    public readonly VirtualModeListConfig _enemyListConfig = new(name => EnemyTemplates.Instance.Get(name)),
        itemPrefabConfig = new(),
        _storyPrefabConfig = new();
}
