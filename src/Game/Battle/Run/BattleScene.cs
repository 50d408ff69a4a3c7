using Engine;

namespace Game;

// Puts the battle's controllers and the hero into the main scene. They wait there until a run begins.
public static class BattleScene
{
    public static void Build(IBattleScreens screens)
    {
        var templates = Config;
        templates.itemPrefabConfig.Reset([.. HeroSkinMode.Templates(), .. PetSkinMode.Templates()], false);
        var battle = new SceneObject("Battle");
        battle.Add<GameInsideData>().screens = screens;
        Part<EnemySpawnerMgr>();
        Part<EnemyBulletSpawner>();
        Part<EnemyDropSpawner>();
        Part<SupplyBoxSpawner>();
        Part<SceneMapControl>();
        // Half the screen's width is 14: a hero at the fence stays clear of the buttons.
        var eye = Part<CameraFollow>();
        eye.limit_left = eye.limit_right = 11;
        var hero = Part<Player>();
        hero.Object.Add<WeaponSys>();
        hero.m_joystick = Part<Joystick>();

        T Part<T>()
            where T : Component, new() => new SceneObject(typeof(T).Name, battle).Add<T>();
    }
}
