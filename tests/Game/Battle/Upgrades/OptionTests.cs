using Game;
using Tables;
using static Game.Fight;
using Option = Tables.Enums.RougeOptionsType;
using Weapon = Tables.Enums.WeaponType;

namespace Tests;

public sealed class OptionTests
{
    // An account that knows every weapon.
    static TestRun Start(int stage = 1, Enums.StageType type = Enums.StageType.Normal) =>
        TestRun.Start(stage, seed: 11, type, () => PlayerDataMgr.Instance.curChapterId = 24);

    static void Hold(params (Option Option, int Levels)[] held)
    {
        foreach (var (option, levels) in held)
            for (var i = 0; i < levels; i++)
                Options.ChooseRogeOption(option);
    }

    // Draws so often and counts each of what came.
    static Dictionary<T, double> Shares<T>(int draws, Func<T> draw)
        where T : notnull =>
        Enumerable
            .Range(0, draws)
            .Select(_ => draw())
            .GroupBy(one => one)
            .ToDictionary(one => one.Key, one => 100.0 * one.Count() / draws);

    [Theory]
    [InlineData(Weapon.Rocket, 1.71, 0.855)]
    [InlineData(Weapon.Region, 0.3, 0.3)] // its floor
    public void Cool_downs_shrink_by_upgrades_and_perks(Weapon weapon, double plain, double daily)
    {
        using var run = Start();
        Hold(((Option)weapon, 1), (Option.AddCd, 3));
        for (var kill = 0; kill < 30; kill++)
            Weapons.AddCdReduction(0.01f);
        Weapons.CdReduction_Pet(0.05f);
        Assert.Equal(plain, Weapons.GetCurWeaponInfo(weapon).cd, 1e-4);
        Weapons.SetCdReduction_Challenge(0.5f);
        Assert.Equal(daily, Weapons.GetCurWeaponInfo(weapon).cd, 1e-4);
    }

    [Theory]
    [InlineData(Weapon.GunOrigin, 2, 126)] // 126.5
    [InlineData(Weapon.Gun, 3, 160)] // 159.5
    public void Half_a_point_of_damage_goes_to_the_even_number(Weapon weapon, int level, int power)
    {
        using var run = Start();
        Hold(((Option)weapon, level), (Option.AddPower, 1));
        Assert.Equal(power, Weapons.GetCurWeaponInfo(weapon).attactPower);
    }

    [Fact]
    public void Upgrades_reach_what_is_in_flight_but_not_the_records_of_others()
    {
        using var run = Start();
        Hold((Option.Region, 1));
        var mine = Weapons.GetCurWeaponInfo(Weapon.Region);
        Hold((Option.AddDistance, 5));
        Assert.Equal((1f, 1.4f), (mine.size, Weapons.GetCurWeaponInfo(Weapon.Region).size));
    }

    [Theory]
    [InlineData(
        2,
        Enums.StageType.Normal,
        new[] { Option.AddPower, Option.AddSpeed, Option.Boomerang },
        new[] { Option.Tornado, Option.Rocket, Option.Boomerang }
    )]
    [InlineData(
        2,
        Enums.StageType.Normal,
        new[] { Option.Rocket, Option.AddPower, Option.AddSpeed },
        new[] { Option.Rocket, Option.Tornado, Option.AddSpeed }
    )]
    [InlineData(
        3,
        Enums.StageType.Normal,
        new[] { Option.AddPower, Option.AddSpeed, Option.AddHp },
        new[] { Option.AddPower, Option.AddSpeed, Option.AddHp }
    )]
    public void The_first_offers_show_a_stage_s_new_weapons(
        int stage,
        Enums.StageType type,
        Option[] drawn,
        Option[] shown
    )
    {
        using var run = Start(stage, type);
        Assert.Equal(shown, Options.ReviseRougeList([.. drawn]));
    }

    [Fact]
    public void A_level_up_offers_weapons_less_often_as_the_hero_grows()
    {
        using var run = Start();
        Hold((Option.GunOrigin, 1));
        var stages = ConfigAssetsMgr.Instance._stageConfig.Rows;
        var known = stages.SelectMany(stage => stage.newSkillList).Distinct().Count(weapon => weapon != 0);
        foreach (var (level, chance) in new[] { (1, 80), (6, 65), (30, 50) })
        {
            var first = Shares(draws: 10000, () => Options.HashSetRandomNew(level, itemNum: 3)[0]);
            var weapons = first.Where(one => (int)one.Key < 100).ToList();
            Assert.Equal(chance, weapons.Sum(one => one.Value), 2.0);
            // The gun and those that the stages make known, all alike.
            Assert.Equal(known + 1, weapons.Count);
            Assert.All(weapons, one => Assert.Equal((double)chance / weapons.Count, one.Value, 1.5));
        }
        Assert.Equal(3, Options.HashSetRandomNew(curTimes: 1, itemNum: 3).Distinct().Count());
    }

    [Fact]
    public void Six_weapons_are_the_most_and_red_needs_its_partner()
    {
        using var run = Start();
        Hold(
            (Option.GunOrigin, 5),
            (Option.Region, 5),
            (Option.Rocket, 1),
            (Option.Thunder, 1),
            (Option.Tornado, 1),
            (Option.Boomerang, 1),
            (Option.AddDistance, 5)
        );
        var offered = Shares(draws: 2000, () => Options.HashSetRandomNew(curTimes: 1, itemNum: 1)[0])
            .Keys.Where(option => (int)option < 100)
            .Order();
        // The region's partner is there, the gun's is not.
        Assert.Equal([Option.Boomerang, Option.Rocket, Option.Thunder, Option.Region, Option.Tornado], offered);
        Assert.Equal(6, Options.GetRougeGradeUpItem(out var isGradeUp, Option.Rocket)[1].level);
        Assert.True(isGradeUp);
    }

    [Fact]
    public void With_nothing_left_to_learn_there_is_a_meal()
    {
        using var run = Start();
        Hold([
            .. Enum.GetValues<Option>().Where(option => (int)option is > 100 and < 107).Select(option => (option, 5)),
        ]);
        Hold([
            .. new[]
            {
                Option.GunOrigin,
                Option.Rocket,
                Option.Thunder,
                Option.Region,
                Option.BlackHole,
                Option.BurnBottle,
            }.Select(option => (option, 6)),
        ]);
        Assert.Equal([Option.RecoveryHp], Options.GenerateOptionInfo(times: 60, num: 3).Select(offer => offer.type));
        var slots = Options.HorseLamp(number: 5, out var winners);
        Assert.Equal((16, 1), (slots.Count(slot => slot == Option.RecoveryHp), winners.Count));
    }

    [Fact]
    public void The_roulette_never_grants_more_than_is_left()
    {
        using var run = Start();
        Hold((Option.GunOrigin, 4), (Option.AddPower, 5), (Option.AddHp, 2));
        for (var i = 0; i < 200; i++)
        {
            var slots = Options.HorseLamp(number: 5, out var winners);
            Assert.Equal(3, winners.Count); // of four levels
            Assert.Equal(winners, Enumerable.Range(winners[0], 3).Select(slot => slot % 16));
            Assert.True(winners.Count(slot => slots[slot] == Option.GunOrigin) <= 1);
        }
        Hold((Option.GunOrigin, 1));
        Assert.Equal(Option.GunOrigin, Options.HorseLamp(number: 1, out var winner)[winner[0]]); // red is near, and comes first
    }

    [Fact]
    public void The_great_spells_come_more_often_to_who_knows_their_lore()
    {
        using var run = Start();
        Options.AddTobbleSkillLevel([7, 8]);
        Assert.All(Shares(draws: 10000, Draw).Values, share => Assert.Equal(50, share, 2.0));
        Options.AddTobbleSkillLevel([9, 10]);
        Hold((Option.AddCritical, 5));
        var shares = Shares(draws: 10000, Draw);
        foreach (var (level, share) in new[] { (7, 10), (8, 10), (9, 40), (10, 40) })
            Assert.Equal(share, shares[level], 2.0);

        static int Draw()
        {
            Options.RandomTobbleSkillLevel();
            return Options.curSelectSkillLevel;
        }
    }

    [Fact]
    public void Held_upgrades_are_written_in_the_order_in_which_they_came()
    {
        using var run = Start();
        Hold((Option.GunOrigin, 1), (Option.AddPower, 2), (Option.Region, 3));
        Assert.Equal("18,1/101,2/6,3/", Options.RougeDataString);
        Assert.Equal(["101", "6"], Options.GameInsideSkillList().Keys);
    }
}
