using Engine;
using Game;

namespace Tests;

public class RehearsalTests
{
    // The program plays it behind the home page, where a fault would only be a line on the console.
    [Fact]
    public void The_rehearsed_run_comes_to_its_first_cards()
    {
        using var world = World.Start();

        Rehearsal.Play(world);

        Assert.Empty(world.Log.Errors);
        Assert.True(UIMgr.Instance.IsShowByDlg(UIDlgId.RougeOptions));
        Assert.Contains(EnemySpawnerMgr.Instance.m_enemyList, enemy => enemy.IsHurt);
    }
}
