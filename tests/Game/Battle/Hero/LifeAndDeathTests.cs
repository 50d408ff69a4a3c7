using Game;
using Tables;
using static Game.Fight;

namespace Tests;

/// <summary>The perks that decide who lives: each with what happens, and what the player then sees.</summary>
public sealed class LifeAndDeathTests
{
    static readonly Dictionary<string, Func<TestRun, string>> happenings = new()
    {
        ["two deadly blows"] = run => $"{Blow(run)}, {Blow(run)}",
        ["a hundred scratches on an enemy"] = run => Scratch(run.Spawn(x: 30)),
        ["a hundred scratches on a boss"] = run => Scratch(EnemyTest.Boss(run, EnemyTest.Row("Boss_0190"))),
        ["an enemy is left with 15 %"] = run => Leave(run.Spawn(x: 30), percent: 15),
        ["an enemy is left with 5 %"] = run => Leave(run.Spawn(x: 30), percent: 5),
        ["a boss is left with 5 %"] = run => Leave(EnemyTest.Boss(run, EnemyTest.Row("Boss_0190")), percent: 5),
        ["an enemy hits the hero"] = run =>
        {
            var enemy = Tough(run.Spawn(x: 30));
            Hero.CutHp(cutNum: 1, enemy, isFar: false);
            return enemy.IsHurt ? "it is hurt" : "it is whole";
        },
        ["eight shots hit the hero"] = _ => $"{Enumerable.Range(0, 8).Count(_ => Hurts(isFar: true))} hurt",
        ["three hits after a meal"] = _ =>
        {
            Hero.EatChicken(1);
            return $"{Enumerable.Range(0, 3).Count(_ => Hurts(isFar: false))} hurt";
        },
    };

    [Theory]
    [InlineData(null, "two deadly blows", "dead, dead")]
    [InlineData(Perk.ReviveHalf, "two deadly blows", "50 %, dead")]
    [InlineData(Perk.ReviveShielded, "two deadly blows", "100 %, 100 %")] // its shield takes the second
    [InlineData(Perk.ReviveFull, "two deadly blows", "100 %, dead")]
    [InlineData(null, "a hundred scratches on an enemy", "it lives")]
    [InlineData(Perk.InstantKill, "a hundred scratches on an enemy", "it falls")]
    [InlineData(Perk.GreatInstantKill, "a hundred scratches on an enemy", "it falls")]
    [InlineData(Perk.GreatInstantKill, "a hundred scratches on a boss", "it lives")]
    [InlineData(null, "an enemy is left with 5 %", "it lives")]
    [InlineData(Perk.ExecuteBelowTenth, "an enemy is left with 5 %", "it falls")]
    [InlineData(Perk.ExecuteBelowTenth, "an enemy is left with 15 %", "it lives")]
    [InlineData(Perk.ExecuteBelowFifth, "an enemy is left with 15 %", "it falls")]
    [InlineData(Perk.ExecuteBelowFifth, "a boss is left with 5 %", "it lives")]
    [InlineData(null, "an enemy hits the hero", "it is whole")]
    [InlineData(Perk.Thorns, "an enemy hits the hero", "it is hurt")]
    [InlineData(null, "eight shots hit the hero", "8 hurt")]
    [InlineData(Perk.InvincibleAfterShots, "eight shots hit the hero", "5 hurt")]
    [InlineData(null, "three hits after a meal", "3 hurt")]
    [InlineData(Perk.ShieldFromChicken, "three hits after a meal", "2 hurt")]
    public void A_perk_does_what_it_promises(Perk? perk, string happening, string seen)
    {
        using var run = TestRun.Start(account: perk == null ? null : TestRun.WearOnly(perk.Value));
        Hero.m_Struct.critical = 0;
        Hero.m_Struct.dodge = 0;
        Assert.Equal(seen, happenings[happening](run));
    }

    static string Blow(TestRun run)
    {
        Hero.CutHp(cutNum: 1_000_000, enemy: null, isFar: false);
        run.Play(3);
        return Hero.IsDie ? "dead" : $"{100 * Hero.m_Struct.curHp / Hero.m_Struct.GetTotalHp():0} %";
    }

    static bool Hurts(bool isFar)
    {
        var hp = Hero.m_Struct.curHp;
        Hero.CutHp(cutNum: 1, enemy: null, isFar);
        return Hero.m_Struct.curHp < hp;
    }

    static Enemy Tough(Enemy enemy)
    {
        enemy.totalHp = 1_000_000;
        enemy.realHp = 1_000_000;
        return enemy;
    }

    static string Scratch(Enemy enemy)
    {
        Tough(enemy);
        for (var hits = 0; hits < 100; hits++)
            enemy.EnemyHit(_cutNum: 1, _hitPos: default, hitEffect: null, repelF: 0, level: 1, weaponId: 0);
        return Fate(enemy);
    }

    static string Leave(Enemy enemy, int percent)
    {
        Tough(enemy).realHp = 10_000 * percent;
        enemy.EnemyHit(_cutNum: 1, _hitPos: default, hitEffect: null, repelF: 0, level: 1, weaponId: 0);
        return Fate(enemy);
    }

    static string Fate(Enemy enemy) => enemy.IsHide ? "it falls" : "it lives";
}
