using System.Numerics;
using Engine;
using Game;
using Tables;
using static Game.Fight;

namespace Tests;

public sealed class HeroTests
{
    [Theory]
    [InlineData(50, false, 36)]
    [InlineData(50, true, 31)]
    [InlineData(3, false, 1)]
    public void Armour_takes_its_part_of_a_hit(int hit, bool isFar, int lost)
    {
        using var run = TestRun.Start(account: TestRun.Wear(Perk.ShotArmour));
        Hero.m_Struct.reductionNum = 5;
        Hero.m_Struct.reduction_Rouge = 0.2f;
        var before = Hero.m_Struct.curHp;
        Hero.CutHp(hit, enemy: null, isFar);
        Assert.Equal(lost, before - Hero.m_Struct.curHp);
    }

    [Fact]
    public void A_lonely_hero_walks_slowly()
    {
        using var run = TestRun.Start(
            type: Enums.StageType.DailyChallenge,
            account: () => PlayerDataMgr.Instance.buffEntryList = [9006]
        );
        run.Play(0.2);
        Assert.Equal(0.2f, Hero.m_Struct.speedDown_AloneSlown, 0.001f);
        run.Spawn(x: 25).m_runSpeed = 0;
        run.Play(0.2);
        Assert.Equal(0.6f, Hero.m_Struct.speedDown_AloneSlown, 0.001f);
    }

    [Fact]
    public void A_magnet_brings_every_gem_and_all_that_it_is_worth()
    {
        using var run = TestRun.Start();
        var ground = EnemyDropSpawner.Instance;
        var dice = new Dice(1);
        for (var i = 0; i < 4000; i++)
            ground.SpawnerDrop_Item(200 + i % 3, new(dice.Between(-70f, 70f), 0, dice.Between(-70f, 70f)));
        var worth = ground.ExpList.Worth;
        ground.CollectAllExp();
        run.Play(8);

        var gained =
            Enumerable
                .Range(1, Hero.curLevel - 1)
                .Sum(level => ConfigAssetsMgr.Instance._playerConfig.GetPlayerInfo(level)!.exp)
            + Hero.curExperienceValue;
        Assert.Equal((0, worth), (ground.ExpList.Count, gained));
    }

    [Fact]
    public void Every_bonus_counts_for_the_smallest_gem()
    {
        using var run = TestRun.Start();
        foreach (var (fromGear, fromSkin) in new[] { (0, 0), (.1f, 0), (.1f, .1f) })
        {
            (Hero.m_Struct.exp_StartAdd, Hero.m_Struct.exp_skin) = (fromGear, fromSkin);
            Hero.curExperienceValue = 0;
            EnemyDropSpawner.Instance.SpawnerDrop_Item(Item.SmallGem, Hero.Object.Position);
            var worth = EnemyDropSpawner.Instance.ExpList.Worth;
            run.Play(1);
            var smallest = worth - EnemyDropSpawner.Instance.ExpList.Worth;
            Assert.Equal(smallest * (1 + fromGear + fromSkin), Hero.curExperienceValue, 0.01f);
        }
    }

    // What is to be seen beyond the edge of a narrow map stays small.
    [Theory]
    [InlineData(1, 15)]
    [InlineData(2, 0)]
    public void The_camera_stays_on_the_map(float size, float farthest)
    {
        using var run = TestRun.Start(
            account: TestRun.Stage(width: 60, waves: ["0|0|||100|100|100|||0|0|0|0|50,60|0.5|80|0.5"])
        );
        CameraFollow.Instance.cameraSizeList = [size];
        CameraFollow.Instance.limit_right = 15;
        CameraFollow.Instance.SetCameraSize(1);
        Hero.Object.Position = new(28, 0, 0);
        run.Play(10);
        Assert.Equal(farthest, CameraFollow.Instance.Eye.Focus.X, 0.1f);
    }

    [Fact]
    public void Walls_and_the_edge_of_the_map_hold_the_hero()
    {
        using var run = TestRun.Start(stage: 9);
        run.Walk(1, 0);
        run.Play(20);
        Assert.InRange(Hero.Object.Position.X, 40, 90);
    }

    [Fact]
    public void The_hero_runs_where_the_thumb_points_from_the_next_frame_on()
    {
        using var run = TestRun.Start();
        var ui = Ui.Start(Shipped.Content, typeof(Player).Assembly);
        ui.Press(new(50, -300));
        run.Play(0.1);
        Assert.Equal(default, Hero.Object.Position);

        ui.MoveTo(new(50, -260));
        run.World.Step(1f / 60);
        Assert.Equal(Hero.m_Struct.normalSpeed / 60, Hero.Object.Position.Z, 0.001f);
        ui.MoveTo(new(-200, -260));
        run.Play(0.5);
        Assert.True(Hero.Object.Position.X < -5);

        ui.Release(new(-200, -260));
        run.Play(0.1);
        var stood = Hero.Object.Position;
        ui.Steering = new(0, -1);
        run.Play(0.5);
        Assert.True(Hero.Object.Position.Z < stood.Z - 5);
    }

    [Fact]
    public void A_pull_that_began_while_the_battle_stood_steers_when_it_goes_on()
    {
        using var run = TestRun.Start();
        var ui = Ui.Start(Shipped.Content, typeof(Player).Assembly);
        GameManager.Instance.PauseGame();
        ui.Press(new(0, -300));
        run.Play(0.1);
        ui.MoveTo(new(60, -300));
        run.Play(0.1);
        GameManager.Instance.ContinueGame();
        run.Play(0.5);
        Assert.True(Hero.Object.Position.X > 5);
    }

    [Fact]
    public void A_held_direction_walks_on_after_a_revive_and_in_the_next_run()
    {
        using var run = TestRun.Start(account: TestRun.Wear(Perk.ReviveHalf) + TestRun.Wear(Perk.AttackOnTheMove));
        run.Walk(1, 0);
        run.Play(0.2);
        Hero.CutHp(cutNum: 1000000, enemy: null, isFar: false);
        run.Play(0.7);
        Assert.True(!Hero.IsDie && IsWalking());

        GameInsideData.Instance.ClearScene();
        GameInsideData.Instance.InitData(chapterId: 1, Enums.StageType.Normal);
        run.Play(0.1);
        Assert.True(IsWalking());
        Assert.Equal(0.2f, Hero.m_Struct.powerUp_PlayerMove);

        static bool IsWalking() => Hero.skinMode!.compnentList.Single(skin => skin.Object.Shown).Anim.IsPlaying("Walk");
    }

    [Fact]
    public void A_blessing_that_is_listed_twice_counts_once()
    {
        using var run = TestRun.Start(
            type: Enums.StageType.DailyChallenge,
            account: () => PlayerDataMgr.Instance.buffEntryList = [8004, 8004]
        );
        Assert.Equal(2, RougeOptionsMgr.Instance.GetRougeOptionStrList_Weapon().Count);
    }

    [Fact]
    public void No_treasure_falls_behind_the_fence()
    {
        using var run = TestRun.Start(stage: 9);
        var edge = SceneMapControl.Instance.stageInfo.bounds_x / 2f;
        for (var i = 0; i < 50; i++)
            EnemyDropSpawner.Instance.SpawnerDrop_Item(Item.SmallTreasure, new(edge - 1.5f, 0, 0));
        Assert.All(EnemyDropSpawner.Instance.propList, box => Assert.True(box.Object.Position.X < edge - 1));
    }

    [Theory, InlineData(15), InlineData(20)]
    public void An_obstacle_that_grows_back_beside_a_fence_leaves_the_hero_in_the_map(int stage)
    {
        using var run = TestRun.Start(stage);
        var map = SceneMapControl.Instance;
        var half = new Vector2(map.stageInfo.bounds_x, map.stageInfo.bounds_z) / 2;
        var atFence = map
            .mapList.SelectMany(tile => tile.ObstacleRoot.Children)
            .Select(thing => thing.Position)
            .Where(place => MathF.Abs(place.X) < 100 && ToFence(place) is > 0 and < 4)
            .ToList();
        Assert.NotEmpty(atFence);
        foreach (var place in atFence)
        {
            // He stands between the two, so that the shortest way out leads through the fence.
            var along = half.X - MathF.Abs(place.X) == ToFence(place) ? Vector3.UnitZ : Vector3.UnitX;
            var outwards = place * (Vector3.One - along);
            Hero.Object.Position = map.Inside(place + Vector3.Normalize(outwards) * 4, margin: 1.5f);
            run.Walk(along.X, along.Z);
            for (var frame = 0; frame < 60; frame++)
            {
                run.Play(1 / 60.0);
                Assert.True(ToFence(Hero.Object.Position) > 1.4f, $"{place}: {Hero.Object.Position}");
            }
            Assert.True(Vector3.Dot(Hero.Object.Position - place, along) > 3, $"stuck at {place}");
        }

        float ToFence(Vector3 at) =>
            MathF.Min(
                half.X > 0 ? half.X - MathF.Abs(at.X) : float.MaxValue,
                half.Y > 0 ? half.Y - MathF.Abs(at.Z) : float.MaxValue
            );
    }

    [Fact]
    public void A_weapon_without_rows_is_held_and_fires_nothing()
    {
        using var run = TestRun.Start(account: () => ConfigAssetsMgr.Instance._weaponSkillConfig = new());
        run.Gain(Enums.WeaponType.Rocket);
        run.Spawn(x: 10);
        run.Play(1);
        Assert.Single(RougeOptionsMgr.Instance.GetRougeOptionStrList_Weapon());
        Assert.Equal(0, LiveBullets.Instance.Count);
    }

    [Fact]
    public void An_edited_snapshot_gives_no_more_than_a_run_can_hold()
    {
        using var run = TestRun.Resume(
            new()
            {
                chapterId = 1,
                roleLevel = 3,
                curHp = 1_000_000_000,
                goldNum = int.MaxValue,
                rougeRandomNum = 9999,
                rougeData = "105,2/",
            }
        );
        run.Play(0.2);
        GameInsideData.Instance.AddGameGold(100);
        Assert.True(GameInsideData.Instance.GameGold > 0);
        Assert.InRange(GameInsideData.Instance.RougeAllowRandomTimes, 0, 10);
        Assert.True(Hero.m_Struct.GetTotalHp() > Hero.m_Struct.totalHp);
        Assert.Equal(Hero.m_Struct.GetTotalHp(), Hero.m_Struct.curHp);
    }

    [Fact]
    public void The_bar_follows_a_growing_maximum()
    {
        using var run = TestRun.Start();
        run.Gain(Enums.AttributeType.AddHp, levels: 5);
        BattleMarks.Instance.playerHp!.Move(1);
        Assert.InRange(BattleMarks.Instance.playerHp.Fill, 0.5f, 0.8f);
    }

    [Fact]
    public void Being_hit_again_and_again_allocates_nothing()
    {
        using var run = TestRun.Start();
        KV.Init();
        Hero.m_Struct.totalHp = 1_000_000;
        Hero.m_Struct.curHp = 1_000_000;
        Hit();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Hit();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static void Hit()
        {
            for (var i = 0; i < 1000; i++)
                Hero.CutHp(cutNum: 1, enemy: null, isFar: true);
        }
    }

    // From the crates, all at once: nothing may be missing for the eye or the ear.
    [Fact]
    public void Everything_that_lies_about_can_be_picked_up()
    {
        using var run = TestRun.Start();
        var ground = EnemyDropSpawner.Instance;
        Hero.m_Struct.curHp = 1;
        for (var item = 204; item <= 216; item++)
            ground.SpawnerDrop_Item(item, pos: default);
        for (var item = 2001; item <= 2002; item++)
            ground.SpawnerDrop_Item(item, pos: default);
        Assert.Equal((12, 2), (ground.propList.Count, ground.dropList.Count));
        foreach (var prop in ground.propList)
            prop.Collect();
        var enemy = run.Spawn(x: 40);
        run.Play(3);

        Assert.Equal((0, 0), (ground.propList.Count, ground.dropList.Count));
        Assert.True(
            enemy.IsHide
                && Hero.m_Struct.curHp > 300
                && GameInsideData.Instance.GameGold == 120
                && GameInsideData.Instance.GetResultPropList().Count > 0
        );
        Assert.Equal(12, Hero.m_Struct.speedUp_Prop);
        Assert.DoesNotContain(run.World.Log.Lines, line => line.Text.StartsWith("no "));
    }
}
