using Game;
using Skill = Tables.Enums.BossSkillType;

namespace Tests;

// When an attack lands on a hero who stands thirty steps away, and whether one who walks aside gets away.
public sealed class EnemyAttackTests
{
    const int Steps = 30;

    [Theory]
    [InlineData("Enemy_0101", null, 3.47, true)]
    [InlineData("Enemy_0103", null, 2.97, true)]
    [InlineData("Boss_0190", Skill.Shoot_360, 1.43, true)]
    [InlineData("Boss_0191", Skill.Sprint, 1.57, true)]
    [InlineData("Boss_0291", Skill.Shoot_Locking, 1.43, true)]
    [InlineData("Boss_0291", Skill.ShortAttack, 1.7, true)]
    [InlineData("Boss_0391", Skill.LightWave, 0.52, false)]
    [InlineData("Boss_0491", Skill.Shoot_AllRound, 2.62, true)]
    [InlineData("Boss_0492", Skill.Shoot_Point, 2.52, true)]
    public void An_attack_lands_in_its_time_and_where_it_was_aimed(
        string enemy,
        Skill? skill,
        double second,
        bool canBeDodged
    )
    {
        var onWalker = FirstHit(enemy, skill, walks: true);
        var lands = FirstHit(enemy, skill, walks: false);
        Assert.Equal(second, lands, tolerance: .1);
        Assert.Equal(canBeDodged, onWalker > second + .5);
    }

    // In seconds; infinite when nothing has hit after ten.
    static double FirstHit(string name, Skill? skill, bool walks)
    {
        using var run = TestRun.Start(seed: 5);
        var hero = TestRun.Hero;
        hero.m_Struct.dodge = 0;
        var id = EnemyTest.Row(name);
        if (skill == null)
            run.Spawn(z: Steps, enemy: id).m_runSpeed = 8;
        else
        {
            var boss = EnemyTest.Boss(run, id);
            EnemyTest.Use(boss, EnemyTest.Skill(boss, skill.Value));
        }
        if (walks)
            run.Walk(1, 0);

        var hp = hero.m_Struct.curHp;
        while (hero.m_Struct.curHp == hp)
        {
            if (run.World.Clock.GameTime > 10)
                return double.PositiveInfinity;
            run.Play(1 / 60.0);
        }
        return run.World.Clock.GameTime;
    }
}
