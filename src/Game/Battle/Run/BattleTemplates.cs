using Engine;

namespace Game;

// The one place where things of the battle get their template: a name, a layer, a model and the components that make it behave.
// What is taken from a pool is a copy of it, so the components' public fields are set here once.
public sealed class BattleTemplates : Single<BattleTemplates>
{
    readonly Dictionary<string, SceneObject> made = [];

    // Built at its first use. Without a model of its own it shows nothing, or what "build" adds.
    public SceneObject Get(string name, Action<SceneObject> build, string? model = null, int layer = Layer.Default)
    {
        if (made.TryGetValue(name, out var template) && template.Exists)
            return template;
        template = new SceneObject(name, active: false) { Layer = layer };
        World.Current.Keep(template);
        if (model != null)
            template.Add<Figure>().Name = model;
        build(template);
        return made[name] = template;
    }
}
