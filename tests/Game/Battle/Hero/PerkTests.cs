using Game;
using Tables;
using static Game.Fight;

namespace Tests;

public sealed class PerkTests
{
    static PlayerStruct Numbers => Hero.m_Struct;

    static TestRun Wearing(params Perk[] perks)
    {
        var run = TestRun.Start(account: (Action)Delegate.Combine([.. perks.Select(perk => TestRun.Wear(perk))])!);
        Numbers.dodge = 0;
        return run;
    }

    static void Lose(float share) => Hero.CutHp((int)(Numbers.GetTotalHp() * share), enemy: null, isFar: false);

    [Fact]
    public void Thorns_hurt_whoever_hits_the_hero()
    {
        using var run = Wearing(Perk.Thorns);
        var enemy = run.Spawn(x: 30);
        enemy.totalHp = 1_000_000;
        enemy.realHp = 1_000_000;
        Hero.CutHp(cutNum: 1, enemy, isFar: false);
        Assert.True(enemy.totalHp - enemy.realHp >= 3 * Numbers.attackPower);
    }

    [Fact]
    public void A_holy_shield_swallows_one_hit()
    {
        using var run = Wearing(Perk.ShieldFromChicken);
        Hero.EatChicken(10);
        Lose(0.2f);
        Assert.Equal(Numbers.GetTotalHp(), Numbers.curHp);
        Lose(0.2f);
        Assert.True(Numbers.curHp < Numbers.GetTotalHp());
    }

    [Theory]
    [InlineData(Perk.HealWhenLow, 0.3f)]
    [InlineData(Perk.HealBelowHalf, 0.5f)]
    public void Regeneration_after_a_heavy_hit_stops_at_its_mark(Perk perk, float mark)
    {
        using var run = Wearing(perk);
        EnemyDropSpawner.Instance.Clear();
        // The same piece has these too.
        Numbers.hpRecovery_Entry1 = 0;
        Numbers.hpRecovery_Entry2 = 0;
        Lose(0.8f);
        run.Play(70);
        Assert.InRange(Numbers.curHp / Numbers.GetTotalHp(), mark, mark + 0.015f);
    }

    [Fact]
    public void Kills_raise_the_attack_up_to_twenty_times_and_for_five_seconds()
    {
        using var run = Wearing(Perk.AttackFromKills);
        for (var i = 0; i < 30; i++)
            Hero.AddEnemyKillNum();
        run.Play(4.9);
        Assert.Equal(0.2f, Numbers.powerUp_KillEnemy, 0.0001f);
        run.Play(0.2);
        Assert.Equal(0, Numbers.powerUp_KillEnemy);
    }

    [Fact]
    public void Gear_revives_once_a_run()
    {
        using var run = Wearing(Perk.ReviveHalf);
        Lose(9);
        run.Play(3);
        Assert.Equal((false, 0.5f), (Hero.IsDie, MathF.Round(Numbers.curHp / Numbers.GetTotalHp(), 2)));
        Lose(9);
        run.Play(2);
        Assert.Equal([false], run.Results);
    }

    [Fact]
    public void A_perk_that_adds_does_so_for_every_owner()
    {
        var plain = Critical(() => { });
        int[] gear = [.. new[] { 1, 2 }.Select(owners => Critical(TestRun.WearOnly(Perk.Critical, owners)) - plain)];
        int[] heroes = [.. new int[][] { [403], [403, 404] }.Select(ids => Critical(() => Own(ids)) - plain)];
        Assert.Equal([5, 10, 3, 6], [.. gear, .. heroes]);

        static int Critical(Action account)
        {
            using var run = TestRun.Start(account: account);
            return Numbers.critical;
        }

        static void Own(int[] heroes)
        {
            foreach (var hero in heroes.Select(PlayerDataMgr.Instance.GetHeroData))
                (hero.isUnlocked, hero.gradeLevel) = (true, 6);
        }
    }
}
