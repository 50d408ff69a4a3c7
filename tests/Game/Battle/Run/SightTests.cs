using System.Numerics;
using Engine;
using Game;
using Tables;
using static Game.Fight;

namespace Tests;

/// <summary>The waves' rings, the camera and the arena must fit each other.</summary>
public sealed class SightTests
{
    // The picture reaches farthest at its upper corners: most of all when the camera lags behind a quick hero who runs
    // down, or stops before the lower corner of a closed field.
    [Theory]
    [InlineData(1, Enums.StageType.Normal, 0)]
    [InlineData(1, Enums.StageType.DailyChallenge, 1)]
    [InlineData(11, Enums.StageType.Normal, -1)]
    [InlineData(9, Enums.StageType.Normal, -1)]
    public void No_enemy_appears_in_the_picture(int stage, Enums.StageType type, float x)
    {
        const float LongestStep = 20;
        using var run = TestRun.Fight(stage, seed: 3, type);
        run.TakesUpgrades = false;
        run.FrameRate = 20;
        run.Walk(x, z: -1);
        Hero.m_Struct.normalSpeed *= 1.5f;
        var places = new Dictionary<Enemy, Vector3>();
        var seenInWaves = new List<int>();
        run.World.On(Phase.Late, Watch);

        for (var turn = 1; turn < 300 && run.Results.Count == 0; turn++)
        {
            Hero.m_Struct.curHp = 1_000_000;
            run.Play(2);
            // A boss lives long enough for the camera to stand back.
            if (!Director.isBossTime || turn % 10 == 0)
                Director.OnBossClear();
        }

        Assert.Equal([true], run.Results);
        Assert.Empty(seenInWaves);

        void Watch()
        {
            foreach (var enemy in Director.m_enemyList)
            {
                var place = enemy.Object.Position;
                var isNew = !places.TryGetValue(enemy, out var before) || Vector3.Distance(before, place) > LongestStep;
                places[enemy] = place;
                if (
                    isNew
                    && !Director.isBossTime
                    && BattleCamera.Eye.ToView(place) is { X: > 0 and < 1, Y: > 0 and < 1 }
                )
                    seenInWaves.Add(Director.GetWaveId());
            }
        }
    }

    [Fact]
    public void The_walk_to_the_last_boss_does_not_end_in_the_thorns()
    {
        using var run = TestRun.Fight(
            account: TestRun.Stage(waves: ["0|0|||100|100|100|91|1|4|0|5|2|52,53|0.5|64|0.5"])
        );
        run.Play(0.5);
        Assert.True(Director.isBossTime);
        Hero.Object.Position = Director.bossCenterPos + new Vector3(25, 0, 0);
        var hp = Hero.m_Struct.curHp;

        Hero.MoveToBossAround(Director.bossCenterPos, cb: null, distance: 30);
        run.Play(1);

        Assert.Equal(hp, Hero.m_Struct.curHp);
    }
}
