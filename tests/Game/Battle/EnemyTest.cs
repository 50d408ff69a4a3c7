using System.Numerics;
using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class EnemyTest : IDisposable
{
    readonly World world = World.Start();

    public void Dispose()
    {
        Assert.Empty(world.Log.Errors);
        world.Dispose();
    }

    // A kind without a recipe, or a recipe with a mistake, would only show when a player gets there.
    [Fact]
    public void Every_enemy_of_the_tables_is_built_with_all_that_it_names()
    {
        var config = ConfigAssetsMgr.Instance;
        foreach (var row in config._enemyConfig.Rows)
        {
            var template = EnemyTemplates.Instance.Get(row.name);
            Assert.True(template != null, $"no {row.name} in enemies.txt");
            var model = template.Get<Figure>()!.Model;
            Assert.Equal(row.type == Enums.EnemyType.Boss, template.Get<BossBehavior>() != null);
            Assert.Equal(row.type == Enums.EnemyType.Punch, template.Get<EnemyPunch>() != null);
            foreach (var skill in template.Components.OfType<BossSkillComponent>())
                foreach (var field in skill.GetType().GetFields().Where(field => field.FieldType == typeof(string)))
                    if (field.GetValue(skill) is not string name) continue;
                    else if (field.Name.Contains("clip", StringComparison.OrdinalIgnoreCase)) Assert.True(model.ClipIndex(name) >= 0, $"{row.name} has no clip {name}");
                    else Assert.True(LookBook.Shared.Effects.Has(name), $"no effect {name}");
        }
    }
}
