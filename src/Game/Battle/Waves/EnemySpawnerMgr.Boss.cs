using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Boss fights: the field is cleared, walls rise, the clock stands until the last boss is gone.
public sealed partial class EnemySpawnerMgr
{
    const float WallStep = 3;
    const int StoryPropBoss = 1; // stands for the last boss; other ids are items

    /// <summary>True from the raising of the walls until the last boss is gone.</summary>
    public bool isBossTime;

    /// <summary>How many bosses are on the field, dying ones included.</summary>
    public int bossNumber;

    /// <summary>The width and depth of an arena on open ground.</summary>
    public Vector2 bossWallLimitVec2 = new(100, 140);

    /// <summary>The width and depth of this run's arena.</summary>
    public Vector2 rectangleVec2 = new(100, 140);

    /// <summary>The middle of the last arena.</summary>
    public Vector3 bossCenterPos;
    public float bossWarningInterval = 2;

    /// <summary>Half the distance between two bosses that come together, in units.</summary>
    public float bossStepLength = 20;

    SceneObject? wallRoot,
        bossWarning;

    /// <summary>The middle of the arena that stands, or else of the last one.</summary>
    public Vector3 GetBossWallCenterPos() => wallRoot?.Position ?? bossCenterPos;

    /// <summary>The arena's four edges.</summary>
    public void BossTimePositionLimit(out float leftX, out float rightX, out float upZ, out float downZ)
    {
        var center = GetBossWallCenterPos();
        var half = rectangleVec2 * 0.5f;
        leftX = center.X - half.X;
        rightX = center.X + half.X;
        upZ = center.Z + half.Y;
        downZ = center.Z - half.Y;
    }

    bool IsPair => m_StageType == Enums.StageType.Challenge_Three;

    IEnumerator<Wait> SendBosses(WaveEnemyInfo wave)
    {
        var center = ArenaCenter();
        isBossTime = true;
        RaiseWalls(center, wave.powIncreased);
        bossCenterPos = center;
        OnBossClear();
        BattleMap.ShowHidSceneObstacle(false);
        EnemyShots.Clear();
        bossNumber = 0;
        yield return Wait.Game(bossWarningInterval);

        bossWarning?.Destroy();
        bossWarning = null;
        Hero.DamageUpOnBossComing();
        var aside = new Vector3(bossStepLength, 0, 0);
        for (var kind = 0; kind < wave.specialEnemyIdList.Count; kind++)
        for (var i = 0; i < wave.specialEnemyNumList[kind]; i++)
        {
            SpawnBoss(wave.specialEnemyIdList[kind], IsPair ? center - aside : center, divideNum: 0);
            if (IsPair)
                SpawnBoss(wave.specialEnemyIdList[kind], center + aside, divideNum: 0);
        }
        if (curWave == maxWave && Run.CheckStroy(Enums.StoryType.LastBoss_Enter))
            Hero.MoveToBossAround(center, cb: null, OpeningStoryDistance);
    }

    Vector3 ArenaCenter()
    {
        if (IsClosed)
            return default;
        var hero = HeroPlace;
        var ahead = rectangleVec2.Y / 4; // the hero starts in the arena's lower half
        if (bounds_x > 0)
            return new(0, hero.Y, hero.Z + ahead);
        if (bounds_z > 0)
            return new(hero.X, hero.Y, 0);
        return hero + new Vector3(0, 0, ahead);
    }

    // No wall is raised along a side on which the map has a fence of its own.
    void RaiseWalls(Vector3 center, float power)
    {
        wallRoot?.Destroy();
        wallRoot = new SceneObject("wallRoot") { Position = center };
        var (width, depth) = (rectangleVec2.X, rectangleVec2.Y);
        if (bounds_z <= 0)
            for (int i = 0, count = (int)(width / WallStep); i <= count; i++)
            {
                var x = width / count * i - width / 2;
                Wall(new(x, 0, depth / 2), isSide: false);
                Wall(new(x, 0, -depth / 2), isSide: false);
            }
        if (bounds_x <= 0)
            for (int i = 1, count = (int)(depth / WallStep); i < count; i++)
            {
                var z = depth / count * i - depth / 2;
                Wall(new(-width / 2, 0, z), isSide: true);
                Wall(new(width / 2, 0, z), isSide: true);
            }
        bossWarning?.Destroy();
        bossWarning = new SceneObject("bossWarning") { Position = center };
        if (!IsPair)
            Mark(default);
        else
        {
            Mark(new(-bossStepLength, 0, 0));
            Mark(new(bossStepLength, 0, 0));
        }

        void Wall(Vector3 place, bool isSide)
        {
            var wall = WallCollider.Template.Clone(wallRoot);
            wall.LocalPosition = place;
            if (isSide)
                wall.Yaw = 90;
            wall.Show();
            wall.Get<WallCollider>()!.InitData(power);
        }

        void Mark(Vector3 place)
        {
            var mark = new SceneObject("mark", bossWarning) { LocalPosition = place };
            mark.Add(new Effect { Name = "arrival", Size = 5 });
        }
    }

    /// <summary>
    /// Puts a boss into the arena. <paramref name="divideNum"/> says how often it has split: each time halves its HP.
    /// </summary>
    public void SpawnBoss(int enemyId, Vector3 spawnPos, int divideNum)
    {
        if (Spawn(enemyId, spawnPos, SpawnerType.Special, 1 << divideNum) is not { } enemy)
            return;
        if (enemy.Get<BossBehavior>() is { } boss)
        {
            boss.InitData();
            boss.SetCurDivideNum(divideNum);
        }
        bossNumber++;
        World.Log.Info($"bossNumber = {bossNumber}");
    }

    void CountBoss()
    {
        bossNumber--;
        World.Log.Info($"bossNumber22 = {bossNumber}");
        if (bossNumber > 0)
            return;
        isBossTime = false;
        spawnerState = SpawnerState.Keeping;
        wallRoot?.Destroy();
        wallRoot = null;
        BattleMap.ShowHidSceneObstacle(true);
        if (curWave > maxWave)
            Win(WonAtBossDeath);
        OfferSecretShop();
    }

    void OfferSecretShop()
    {
        if (
            Account.CurChapterId < OpenFrom.SecretShop
            || !GameState.IsPlaying
            || Hero.IsDie
            || m_StageType != Enums.StageType.Normal
        )
            return;
        if (!BattleDice.Percent(Shop.SecretShop_ShowPercent) || curWave >= maxWave - 1)
            return;
        BattleScreens.ShowSecretShop(curStage);
        Shop.SecretShop_ShowPercent /= 2;
    }

    // A box stage pays with a chest, which flies to its place in the HUD.
    void LeaveChest(Vector3 place)
    {
        Run.AddBoxStageChest();
        if (ItemModel(Run.GetNextBoxId()) is not { } model)
            return;
        var template = BattleTemplates.Instance.Get("Chest_" + model, static chest => chest.Add<StageBoxFly>(), model);
        EnemyDropSpawner.Place(template, place).Get<StageBoxFly>()!.InitData(Run.CurBoxStageChestNum - 1);
    }

    static string? ItemModel(int itemId) => itemId == 0 ? null : Config._itemConfig.GetInfo(itemId)?.prefabName;

    static SceneObject? ItemTemplate(int itemId) =>
        ItemModel(itemId) is { } model ? Config.itemPrefabConfig.GetObject(model) : null;

    SceneObject? LastBossTemplate()
    {
        var boss = Config._enemyConfig.GetInfo(listWaveEnemyInfo[^1].specialEnemyIdList.FirstOrDefault());
        return boss == null ? null : Config._enemyListConfig.GetObject(boss.name);
    }

    /// <summary>
    /// Puts what a closing story speaks of into the middle of the arena: an item, or with id 1 the last boss.
    /// </summary>
    public void CreateStoryProp(int id)
    {
        var template = id == StoryPropBoss ? LastBossTemplate() : ItemTemplate(id);
        if (template == null)
            return;
        var thing = Pool.GetObject(template);
        thing.Position = bossCenterPos;
        thing.LookAt(HeroPlace);
    }
}
