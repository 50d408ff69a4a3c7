global using static Game.Fight;
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Plain words for the parts of a running battle.</summary>
public static class Fight
{
    /// <summary>The run that is being played: its stage, gold, kills and snapshot.</summary>
    public static GameInsideData Run => GameInsideData.Instance;

    /// <summary>The hero on the field.</summary>
    public static Player Hero => Player.Instance;

    /// <summary>Where the hero stands.</summary>
    public static Vector3 HeroPlace => Hero.Object.Position;

    /// <summary>Sends the waves, keeps the run's clock and knows every enemy.</summary>
    public static EnemySpawnerMgr Director => EnemySpawnerMgr.Instance;

    /// <summary>Everything that enemies have thrown and that is still under way.</summary>
    public static EnemyBulletSpawner EnemyShots => EnemyBulletSpawner.Instance;

    /// <summary>The gems, props and bags on the ground.</summary>
    public static EnemyDropSpawner Drops => EnemyDropSpawner.Instance;

    /// <summary>The supply crates on the field.</summary>
    public static SupplyBoxSpawner Crates => SupplyBoxSpawner.Instance;

    /// <summary>The ground, its obstacles and its edges.</summary>
    public static SceneMapControl BattleMap => SceneMapControl.Instance;

    /// <summary>The camera that follows the hero.</summary>
    public static CameraFollow BattleCamera => CameraFollow.Instance;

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

    /// <summary>A colour of the models' palette, by its name.</summary>
    public static Vector3 ModelColour(string name) => Theatre.Instance.Book.Models.Colour(name);
}
