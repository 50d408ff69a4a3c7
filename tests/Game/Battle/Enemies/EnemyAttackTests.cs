using Skill = Tables.Enums.BossSkillType;

namespace Tests;

/// <summary>
/// When an attack lands on a hero who stands thirty steps away, and whether one who walks aside gets away.
/// </summary>
public sealed class EnemyAttackTests
{
    const int Steps = 30;

    // The seconds are worked out from the rules and from content/enemies.txt, never read off a run.
    // A body hurts from 0.2 steps before it meets the hero's; a shot must meet it.
    const double Pace = 8;
    const double HeroRadius = 1;
    const double Touch = HeroRadius + .2;
    const double BossWay = Steps - 3 - Touch;
    const double BallWay = Steps - HeroRadius - .5 * 1.8;

    [Theory]
    [InlineData("Enemy_0101", null, (Steps - 1.1 - Touch) / Pace, true)]
    [InlineData("Enemy_0105", null, (Steps - 1.2 - Touch) / Pace, true)]
    // It walks into range, takes aim, and the shot flies the rest from a muzzle one step ahead.
    [InlineData("Enemy_0103", null, (Steps - 13) / Pace + .1 + (13 - 1 - HeroRadius - .5 * 1.25) / 20, true)]
    // It stands, then follows.
    [InlineData("Boss_0190", Skill.Chase, 2 + BossWay / 12, true)]
    // It aims, pauses, dashes.
    [InlineData("Boss_0191", Skill.Sprint, .6 + .2 + BossWay / 35, true)]
    // It leaps to within ten steps and warns for a second.
    [InlineData("Boss_0291", Skill.ShortAttack, (Steps - 10) / 30.0 + 1, true)]
    // The first volley leaves at once, one shot of it straight at the hero.
    [InlineData("Boss_0190", Skill.Shoot_360, BallWay / 20, true)]
    [InlineData("Boss_0391", Skill.Shoot_360, BallWay / 18, true)]
    [InlineData("Boss_0291", Skill.Shoot_Locking, BallWay / 20, true)]
    // The wave is aimed when its warning ends.
    [InlineData("Boss_0391", Skill.LightWave, .5, false)]
    // The mark, then the flight.
    [InlineData("Boss_0492", Skill.Shoot_Point, 1.5 + 1, true)]
    // The wind-up, the first shell that goes aside, then the second one's mark and flight.
    [InlineData("Boss_0491", Skill.Shoot_AllRound, .5 + .1 + 1 + 1, true)]
    // It gathers strength, then draws the hero to its body.
    [InlineData("Boss_0591", Skill.Vortex, 2 + BossWay / 9, true)]
    public void An_attack_lands_in_its_time_and_where_it_was_aimed(
        string enemy,
        Skill? skill,
        double second,
        bool canBeDodged
    )
    {
        var onWalker = FirstHit(enemy, skill, walks: true);
        var lands = FirstHit(enemy, skill, walks: false);
        // Each step of an attack ends with a frame.
        Assert.InRange(lands, second - 2 / 60.0, second + 4 / 60.0);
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
        {
            var enemy = run.Spawn(z: Steps, enemy: id);
            enemy.m_runSpeed = (float)Pace;
            enemy.deviationAngle = default;
        }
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
