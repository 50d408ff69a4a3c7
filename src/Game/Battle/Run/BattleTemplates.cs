using Engine;

namespace Game;

/// <summary>
/// Makes the templates of the battle's things: a name, a layer, a model and components. Pools copy a template, so the
/// public fields of its components are set once, here.
/// </summary>
public sealed class BattleTemplates : Single<BattleTemplates>
{
    readonly Dictionary<string, SceneObject> made = [];

    /// <summary>
    /// The template of that name, built at its first use. Without a model it shows only what <paramref name="build"/>
    /// adds.
    /// </summary>
    public SceneObject Get(string name, Action<SceneObject> build, string? model = null, int layer = Layer.Default)
    {
        if (made.TryGetValue(name, out var template) && template.Exists)
            return template;
        template = new SceneObject(name, active: false) { Layer = layer };
        World.Current.Keep(template);
        if (model != null)
            template.Add<Figure>().Name = model;
        build(template);
        made[name] = template;
        return template;
    }
}
