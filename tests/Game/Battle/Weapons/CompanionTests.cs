using Engine;
using Game;
using static Game.Fight;

namespace Tests;

public sealed class CompanionTests
{
    [Fact]
    public void Bats_bite_once_a_second_and_heal_the_hero_until_they_leave()
    {
        using var run = TestRun.Start();
        Hero.m_Struct.attackPower = 100;
        Hero.m_Struct.critical = 0;
        Hero.m_Struct.totalHp = 1000;
        Hero.m_Struct.curHp = 500;
        var enemy = run.Spawn(x: 5);
        enemy.realHp = 100000;
        enemy.totalHp = 100000;
        enemy.m_runSpeed = 0;
        Hero.vampireBatCd = 0.5f;
        Hero.OnStartVampireBat();
        run.Play(5.4);
        Assert.Equal((500, 550), (enemy.totalHp - enemy.realHp, Hero.m_Struct.curHp));
        Hero.vampireBatCd = 30;
        run.Play(3);
        Assert.Equal(500, enemy.totalHp - enemy.realHp);
    }

    [Fact]
    public void A_sheep_shot_changes_two_at_most_and_no_boss()
    {
        using var run = TestRun.Start();
        var row = new[] { run.Spawn(x: 5), run.Spawn(x: 9, enemy: 90), run.Spawn(x: 16) };
        foreach (var enemy in row)
            enemy.m_runSpeed = 0;
        var shot = World.Current.Pools.Take(SheepBullet.Template);
        shot.Position = default;
        shot.Yaw = 90;
        run.Play(0.7);
        Assert.Equal([true, false, false], row.Select(enemy => enemy.IsHide));
        Assert.Equal(1, run.World.Pools.CountOf("sheep"));
    }

    [Fact]
    public void A_meteor_strikes_all_around_it()
    {
        using var run = TestRun.Start();
        Hero.m_Struct.attackPower = 100;
        Hero.m_Struct.critical = 0;
        var crowd = new[] { run.Spawn(x: 20), run.Spawn(x: 23), run.Spawn(x: 28) };
        foreach (var enemy in crowd)
        {
            enemy.realHp = 1000;
            enemy.totalHp = 1000;
            enemy.m_runSpeed = 0;
        }
        var stone = World.Current.Pools.Take(MeteoriteBullet.Template);
        stone.Position = new(20, 100, 0);
        stone.Get<MeteoriteBullet>()!.InitData();
        run.Play(0.6);
        Assert.Equal([200, 200, 0], crowd.Select(enemy => enemy.totalHp - enemy.realHp));
    }
}
