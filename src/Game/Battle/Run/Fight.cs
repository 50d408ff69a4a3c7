global using static Game.Fight;

namespace Game;

/// <summary>Plain words for the parts of a running battle.</summary>
public static class Fight
{
    /// <summary>The run that is being played: its stage, gold, kills and snapshot.</summary>
    public static GameInsideData Run => GameInsideData.Instance;

    /// <summary>The hero on the field.</summary>
    public static Player Hero => Player.Instance;

    /// <summary>Sends the waves, keeps the run's clock and knows every enemy.</summary>
    public static EnemySpawnerMgr Director => EnemySpawnerMgr.Instance;

    /// <summary>The upgrades that the hero holds and is offered.</summary>
    public static RougeOptionsMgr Options => RougeOptionsMgr.Instance;

    /// <summary>The levels of the hero's weapons.</summary>
    public static WeaponSkillManager Weapons => WeaponSkillManager.Instance;

    /// <summary>The levels of the hero's boosts.</summary>
    public static AttributeSkillMgr Boosts => AttributeSkillMgr.Instance;

    /// <summary>The HUD and the dialogs, as far as a battle needs them.</summary>
    public static IBattleScreens BattleScreens => Run.screens;

    /// <summary>Numbers, texts and bars over the field.</summary>
    public static BattleMarks Marks => BattleMarks.Instance;
}
