/*
 * Gathers the model, picture and land names that the tables ask for and looks each up in the given
 * ContentNames. Ask takes a table and a function that lists the names in one row; the three stage
 * tables share Stage for this. Names that are made twice become faults as well.
 */
namespace Tables;

// Checks that every model, land and picture that a table names is made somewhere.
public partial class ContentCheck
{
    void Names(ContentNames names)
    {
        var asked = new HashSet<string>();
        Ask(t._enemyConfig, enemy => [enemy.name]);
        Ask(t._itemConfig, item => [item.prefabName, item.iconName, item.loadSpName, item.frameName]);
        Ask(t._stageConfig, Stage);
        Ask(t._dailyStageConfig, Stage);
        Ask(t._boxStageConfig, Stage);
        Ask(t._storyConfig, line => [line.prefabName]);
        Ask(t._weaponSkillConfig, skill => [skill.spriteName]);
        Ask(t._attributeSkillConfig, skill => [skill.spriteName]);
        Ask(t._equipmentConfig, piece => [piece.iconName]);
        Ask(t._talentConfig, talent => [talent.spriteName]);
        Ask(t._PetAtkSkillConfig, skill => [skill.iconName]);
        Ask(t._petSkillConfig, skill => [skill.iconName]);

        foreach (var name in names.Doubles)
            Faults.Add($"{name} is made twice");

        void Ask<T>(RowConfig<T> table, Func<T, string[]> namesOf)
            where T : class, IRow<T>
        {
            // The set is shared by all calls, so a missing name is reported once, at the first row
            // that asks for it. "None" and "UI_None" stand for no picture and are never looked up.
            foreach (var row in table.lists)
            foreach (var name in namesOf(row))
                if (name is not ("None" or "UI_None") && asked.Add(name))
                    Expect(names.Has(name), table, row, $"nothing is called \"{name}\"");
        }

        static string[] Stage(StageInfo stage) => [stage.iconName, stage.prefabName, stage.challengeIconName];
    }
}
