using System.Text.RegularExpressions;
using Engine;

namespace Game;

/// <summary>A list of assets that are found by name.</summary>
public abstract class AbstractListConfig
{
    /// <summary>
    /// Adds objects to the list, or puts them in its place. They must be there before the first look-up.
    /// </summary>
    public abstract void Reset(IEnumerable<SceneObject> objects, bool isClear);
}

/// <summary>Object templates or pictures of one kind, by name.</summary>
/// <param name="build">
/// Makes a template that is not listed. Without it a template is the bare model of that name.
/// </param>
/// <param name="pictures">Lines of "name = recipe" that hold over the game's own pictures.</param>
public class VirtualModeListConfig(Func<string, SceneObject?>? build = null, string pictures = "") : AbstractListConfig
{
    readonly List<SceneObject> modeList = [];
    Dictionary<string, SceneObject>? _dicMode;
    Dictionary<string, string>? _dicSprite;

    // Of two templates with one name the later counts.
    Dictionary<string, SceneObject> DeserializeMode()
    {
        _dicMode = [];
        foreach (var template in modeList)
            if (template.Exists)
                _dicMode[template.Name] = template;
        return _dicMode;
    }

    Dictionary<string, string> DeserializeSprite()
    {
        _dicSprite = [];
        foreach (var line in pictures.Split('\n'))
            if (line.Split('=', 2, StringSplitOptions.TrimEntries) is [var name, var recipe])
                // A recipe that builds on an earlier picture of this list means that one, not the game's own.
                _dicSprite[name] = Regex.Replace(
                    recipe,
                    @"\w+",
                    word => _dicSprite.GetValueOrDefault(word.Value, word.Value)
                );
        return _dicSprite;
    }

    /// <summary>The template of that name; null, with a line in the log, when there is none.</summary>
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

    /// <summary>
    /// What a <see cref="Picture"/> is given to show the picture of that name. A missing one is logged when it is
    /// drawn.
    /// </summary>
    public string GetSprite(string name) => (_dicSprite ?? DeserializeSprite()).GetValueOrDefault(name, name);

    /// <summary>Takes the place of the template of the same name; a new name changes nothing.</summary>
    public void SetObject(SceneObject template)
    {
        var templates = _dicMode ?? DeserializeMode();
        if (templates.ContainsKey(template.Name))
            templates[template.Name] = template;
    }

    public override void Reset(IEnumerable<SceneObject> objects, bool isClear)
    {
        if (isClear)
            modeList.Clear();
        foreach (var template in objects)
            if (!modeList.Contains(template))
                modeList.Add(template);
        modeList.RemoveAll(template => !template.Exists);
    }
}
