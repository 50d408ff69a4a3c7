using Engine;

namespace Game;

/// <summary>
/// Puts the battle's controllers and the hero into the main scene. They wait there until a run begins.
/// </summary>
public static class BattleScene
{
    /// <summary>Builds the battle, which will show its HUD and dialogs through these screens.</summary>
    public static void Build(IBattleScreens screens)
    {
        Config.itemPrefabConfig.Reset([.. HeroSkinMode.Templates(), .. PetSkinMode.Templates()], isClear: false);
        var battle = new SceneObject("Battle");
        battle.Add<GameInsideData>().screens = screens;
        // The picture is narrow. In an arena little wider than it, a boss is seldom out of sight. Any narrower,
        // and a story's walk could end in the thorns.
        Part<EnemySpawnerMgr>().bossWallLimitVec2 = new(66, 100);
        Part<EnemyBulletSpawner>();
        Part<EnemyDropSpawner>();
        Part<SupplyBoxSpawner>();
        var map = Part<SceneMapControl>();
        // The picture reaches 14 units to each side, so this margin keeps a hero at the fence clear of the HUD's
        // buttons.
        var eye = Part<CameraFollow>();
        eye.limit_left = 11;
        eye.limit_right = 11;
        // Any farther from the near fence, the picture would reach the places where enemies appear.
        eye.limit_down = 4;
        // So would a camera that lagged farther behind a hero who runs down.
        eye.smoothness = 0.12f;
        var hero = Part<Player>();
        hero.Object.Add<WeaponSys>();
        hero.m_joystick = Part<Joystick>();
        eye.camTarget = hero.Object;
        map.followTrans = hero.Object;

        T Part<T>()
            where T : Component, new() => new SceneObject(typeof(T).Name, battle).Add<T>();
    }
}
