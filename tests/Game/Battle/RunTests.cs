using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class RunTests
{
    [Fact]
    public void Smoke()
    {
        using var run = TestRun.Fight(seed: 3);
        run.Play(5);
        Assert.Equal(5 - 2.0 / 60, EnemySpawnerMgr.Instance.timer, 0.1);
    }
}
