/*
 * Parses text into recipes and builds each one, when first asked for, into an inactive template
 * that is then cached. Get calls Follow, which works from the base class upward: Begin adds the
 * components, and Set writes values into their fields by reflection. A field that holds another
 * template leads back into Get, so an enemy's shot is built along with it. Take swaps in a new
 * text after a trial build, and Prepare fills the pools from the templates.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// Builds enemies, bosses and their shots from content/enemies.txt, which also tells how it is written.
/// </summary>
public sealed class EnemyTemplates : Single<EnemyTemplates>
{
    /// <summary>
    /// "ghoul Enemy size=2" gives the name, the base (a class or another recipe) and the raw
    /// values, which are parsed only during a build. In an indented skill line the second word is
    /// the skill's weight instead.
    /// </summary>
    sealed record Recipe(string Name, string Base, string[] Values, string Place)
    {
        public readonly List<Recipe> Skills = [];
    }

    static readonly Lazy<Dictionary<string, Recipe>> shipped = new(() =>
        Read(File.ReadLines(Path.Combine(Shipped.Content, "enemies.txt")))
    );

    /// <summary>
    /// Holds finished templates only: a build that throws leaves its name out.
    /// </summary>
    readonly Dictionary<string, SceneObject> made = [];
    Lazy<Dictionary<string, Recipe>> recipes = shipped;

    /// <summary>Builds from a newer text from now on.</summary>
    /// <exception cref="FormatException">An enemy of it cannot be built. Nothing was changed.</exception>
    public void Take(string text)
    {
        // Broken lines throw here, bad values and kinds in the loop below, both before this
        // instance is touched. The trial has its own cache, so its templates do not mix with
        // these.
        var trial = new EnemyTemplates { recipes = new(Read(text.ReplaceLineEndings("\n").Split('\n'))) };
        foreach (var row in Config._enemyConfig.Rows)
            trial.Get(row.name);
        recipes = trial.recipes;
        // Without this, Get would go on returning templates built from the old recipes.
        made.Clear();
    }

    static Dictionary<string, Recipe> Read(IEnumerable<string> lines)
    {
        var found = new Dictionary<string, Recipe>();
        Recipe? last = null;
        foreach (var (line, text) in lines.Index())
        {
            // A line that is blank or all comment is skipped, so text[0] exists below.
            if (text.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var rest])
                continue;
            var place = $"enemies.txt:{line + 1}";
            if (rest.Length == 0 || text[0] == ' ' && last == null)
                throw new FormatException($"{place}: '{name}' lacks something after it");
            var recipe = new Recipe(name, rest[0], rest[1..], place);
            // A leading space ties the line to the last unindented recipe above it, so the order
            // of lines matters.
            if (text[0] == ' ')
                last!.Skills.Add(recipe);
            else if (!found.TryAdd(name, recipe))
                throw new FormatException($"{place}: a second '{name}'");
            else
                last = recipe;
        }
        return found;
    }

    /// <summary>The template of that name; none if the file does not know it.</summary>
    public SceneObject? Get(string name)
    {
        if (made.TryGetValue(name, out var template) && template.Exists)
            return template;
        if (!recipes.Value.TryGetValue(name, out var recipe))
            return null;
        template = new SceneObject(name, active: false);
        Follow(recipe, template);
        // Comes after all values, since a warning zone takes its radius and time from the fields.
        // ToArray lets Furnish add components during the walk.
        foreach (var part in template.Components.OfType<IFurnished>().ToArray())
            part.Furnish();
        made[name] = template;
        return template;
    }

    /// <summary>
    /// Fills the pools for a run's greatest waves, so that no enemy has to be made while it is fought.
    /// </summary>
    public void Prepare(List<WaveEnemyInfo> waves)
    {
        const int ShotsPerKind = 40;
        foreach (var wave in waves)
        {
            for (var kind = 0; kind < wave.ListEnemyId.Count; kind++)
                Fill(wave.ListEnemyId[kind], wave.ListEnemyNum[kind]);
            for (var kind = 0; kind < wave.specialEnemyIdList.Count; kind++)
                Fill(wave.specialEnemyIdList[kind], wave.specialEnemyNumList[kind]);
        }

        void Fill(int id, int count)
        {
            if (Config._enemyConfig.GetInfo(id) is not { } row || Get(row.name) is not { } template)
                return;
            // Whole-number division rounds down: 10 enemies give 12, but 3 give 3.
            World.Current.Pools.Fill(template, count * 5 / 4); // a quarter more, for those that are still dying
            if (template.Get<Enemy>()?.bullet is { } shot)
                World.Current.Pools.Fill(shot, ShotsPerKind);
        }
    }

    void Follow(Recipe recipe, SceneObject template)
    {
        // The base goes first so that nearer values overwrite it. If A is based on B and B on
        // Enemy, Begin runs for B, then B's values and skills are applied, then A's; A's skills
        // add to B's.
        if (recipes.Value.TryGetValue(recipe.Base, out var other))
            Follow(other, template);
        else
            Begin(recipe, template);
        foreach (var value in recipe.Values)
            Set(template.Components, value, recipe.Place);
        foreach (var line in recipe.Skills)
        {
            var skill = template.Add(
                new BossSkillComponent
                {
                    m_SkillType = (Enums.BossSkillType)Value(typeof(Enums.BossSkillType), line.Name, line.Place)!,
                }
            );
            // Passing this skill alone keeps the search for a field off the other components. The
            // last value wins: first the weight, then the recipe that shares the skill's name,
            // then this line.
            Set([skill], "weight=" + line.Base, line.Place);
            if (recipes.Value.TryGetValue(line.Name, out var shared))
                foreach (var value in shared.Values)
                    Set([skill], value, shared.Place);
            foreach (var value in line.Values)
                Set([skill], value, line.Place);
        }
    }

    // Gives a template the components that its base class needs.
    static void Begin(Recipe recipe, SceneObject template)
    {
        var type = typeof(Enemy).Assembly.GetType("Game." + recipe.Base);
        if (type == typeof(Enemy) || type == typeof(EnemyPunch) || type == typeof(BossBehavior))
        {
            template.Layer = Layer.Enemy;
            // The name asked for, even when a base recipe led here; a "model" value can replace
            // it.
            template.Add<Figure>().Name = template.Name;
            template.Add<Collider>().IsSoft = type == typeof(Enemy);
            template.Add<Enemy>();
            // EnemyPunch fetches its Enemy in Created, so the two must share an object.
            if (type == typeof(EnemyPunch))
                template.Add<EnemyPunch>();
            if (type == typeof(BossBehavior))
                template.Add<BossBehavior>();
        }
        else if (type != null && (type.IsSubclassOf(typeof(EnemyBulletBase)) || type == typeof(BossCallDoor)))
        {
            template.Layer = Layer.EnemyBullet;
            // Needs a constructor without parameters. What that sets, such as isDestroyed in
            // EnemyBullet, the recipe's values can still overwrite.
            template.Add((Component)Activator.CreateInstance(type)!);
        }
        else if (type == typeof(RagdollControl))
            template.Add<RagdollControl>();
        else
            throw new FormatException($"{recipe.Place}: no kind '{recipe.Base}'");
    }

    // Sets "name=value" on whichever component has that field. "radius", "size" and "model" work on any template.
    void Set(IReadOnlyList<Component> components, string text, string place)
    {
        if (text.Split('=', 2) is not [var name, var value])
            throw new FormatException($"{place}: '{text}' says nothing");
        var thing = components[0].Object;
        // Public fields come before the special names: "radius=3" on an EnemyBullet_Explsion sets
        // its burst, but on an EnemyBullet, which declares no such field, it sizes the collider.
        // The first component with the field takes the value.
        if (components.FirstOrDefault(part => part.GetType().GetField(name) != null) is { } owner)
        {
            var field = owner.GetType().GetField(name)!;
            field.SetValue(owner, Value(field.FieldType, value, place));
        }
        else if (name == "radius")
            (thing.Get<Collider>() ?? thing.Add<Collider>()).Disc(Number(value, place));
        else if (name == "size")
            thing.LocalScale = new(Number(value, place));
        else if (name == "model")
            (thing.Get<Figure>() ?? thing.Add<Figure>()).Name = value;
        else
            throw new FormatException($"{place}: nothing has a '{name}'");
    }

    /// <summary>
    /// The field's type decides how text is read. Only "1" is true, an int loses its fraction
    /// ("2.7" gives 2), and a template's name builds that template if it is not cached.
    /// </summary>
    object? Value(Type type, string text, string place) =>
        type switch
        {
            _ when type == typeof(string) => text,
            _ when type == typeof(bool) => text == "1",
            _ when type == typeof(int) => (int)Number(text, place),
            _ when type == typeof(float) => Number(text, place),
            _ when type == typeof(Vector2) => Numbers(text, place) is [var x, var y]
                ? new Vector2(x, y)
                : throw new FormatException($"{place}: '{text}' needs two numbers"),
            _ when type == typeof(Vector3) => Numbers(text, place) is [var x, var y, var z]
                ? new Vector3(x, y, z)
                : throw new FormatException($"{place}: '{text}' needs three numbers"),
            _ when type == typeof(SceneObject) => Get(text) ?? throw new FormatException($"{place}: no '{text}'"),
            _ when type == typeof(List<Enemy.MoveBehaviour>) => text.Split('/')
                .Select(step => Step(step, place))
                .ToList(),
            _ when type.IsEnum => Enum.TryParse(type, text, out var value)
                ? value
                : throw new FormatException($"{place}: no '{text}'"),
            _ => throw new FormatException($"{place}: '{text}' cannot be written here"),
        };

    /// <summary>
    /// Slashes part the steps and commas the three parts of each, so "way,2,5" is one step of 2
    /// seconds at speed 5.
    /// </summary>
    Enemy.MoveBehaviour Step(string text, string place) =>
        text.Split(',') is [var way, var seconds, var speed]
            ? new(
                (Enemy.EnemyBehaviour)Value(typeof(Enemy.EnemyBehaviour), way, place)!,
                Number(seconds, place),
                Number(speed, place)
            )
            : throw new FormatException($"{place}: '{text}' needs a way, seconds and a speed");

    static float[] Numbers(string text, string place) => [.. text.Split(',').Select(one => Number(one, place))];

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine, whatever its decimal sign.
    /// </summary>
    static float Number(string text, string place) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{place}: '{text}' is no number");
}

public partial class ConfigAssetsMgr
{
    /// <summary>The templates of the enemies, by the names in EnemyConfig.tsv.</summary>
    public VirtualModeListConfig _enemyListConfig { get; private set; } =
        new(name => EnemyTemplates.Instance.Get(name));
}
