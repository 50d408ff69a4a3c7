/*
 * Checks weapons that come from or are changed by worn pieces, along with the club's slam order
 * and the curved flight of BezierMove. A perk enters through the account built by TestRun.Wear,
 * before the run starts. Post() then sets up motionless targets whose lost health tells who was
 * hit, how hard and when. Where amounts matter, attack is set to 100 and critical to 0, so the
 * damage can be compared exactly or by a threshold.
 */
using System.Numerics;
using Game;
using Tables;

namespace Tests;

public sealed class WornWeaponTests
{
    static Enemy Post(TestRun run, float x, float z)
    {
        var enemy = run.Spawn(x, z);
        // A million health outlasts the hits, so the difference between totalHp and realHp is the
        // whole damage taken.
        enemy.realHp = 1000000;
        enemy.totalHp = 1000000;
        enemy.m_runSpeed = 0;
        return enemy;
    }

    [Theory]
    [InlineData(Perk.GunDamage, Enums.WeaponType.Gun, 1)]
    [InlineData(Perk.TomeAgainstBleeding, Enums.WeaponType.Bible, 1)]
    [InlineData(Perk.CrossDamage, Enums.WeaponType.Cross, 1)]
    [InlineData(Perk.ArrowFliesOn, Enums.WeaponType.Bow, 1)]
    [InlineData(Perk.ClubHeadStart, Enums.WeaponType.Club, 2)] // this perk gives the second level at once
    [InlineData(Perk.SickleGrows, Enums.WeaponType.Sickle, 1)]
    public void The_hero_fights_with_what_he_wears(Perk entry, Enums.WeaponType weapon, int level)
    {
        using var run = TestRun.Fight(account: TestRun.Wear(entry));
        run.Play(0.5);
        // The whole collection is compared, so a second weapon beside the worn one would fail the
        // test as well.
        Assert.Equal([new(weapon, level)], WeaponSkillManager.Instance.dicWeapons);
    }

    // Two crosses a throw, each good for five, and 30 percent more from the same piece.
    [Fact]
    public void The_first_whom_a_cross_meets_takes_double()
    {
        using var run = TestRun.Start(account: TestRun.Wear(Perk.CrossFirstDouble));
        TestRun.Hero.m_Struct.attackPower = 100;
        TestRun.Hero.m_Struct.critical = 0;
        // The posts stand in a line at z -6 to -36, and the sixth lies beyond the five that a
        // cross is good for.
        var row = Enumerable.Range(1, 6).Select(i => Post(run, 0, -6 * i)).ToList();
        run.Gain(Enums.WeaponType.Cross);
        run.Play(1.2);
        // Each cross does 195, so the pair does 390 to an enemy and 780 to the first one, where
        // both count double.
        Assert.Equal([780, 390, 390, 390, 390, 0], row.Select(enemy => enemy.totalHp - enemy.realHp));
    }

    [Theory]
    [InlineData(6, "+x+z -x-z -x+z +x-z +x+z")]
    [InlineData(5, "+x+z -x-z -x+z +x+z -x-z")]
    public void The_club_slams_across_the_hero(int level, string order)
    {
        using var run = TestRun.Start();
        var corners = new[] { "+x+z", "-x+z", "-x-z", "+x-z" }.ToDictionary(
            name => name,
            name => Post(run, name[0] == '+' ? 8 : -8, name[2] == '+' ? 4 : -4)
        );
        run.Gain(Enums.WeaponType.Club, level);
        var slams = new List<string>();
        var times = new List<double>();
        // The limit of ten seconds ends the loop when fewer than five slams come, and the
        // comparison of the order then fails.
        while (slams.Count < 5 && run.World.Clock.GameTime < 10)
        {
            run.Play(1 / 60.0);
            foreach (var (name, enemy) in corners)
            {
                if (!enemy.IsHurt)
                    continue;
                slams.Add(name);
                times.Add(run.World.Clock.GameTime);
                // Restoring the health clears the mark of the hit, so the next slam on this corner
                // is noted as a new one.
                enemy.realHp = enemy.totalHp;
            }
        }
        Assert.Equal(order, string.Join(' ', slams));
        // The tolerance of 0.025 seconds is one and a half of the frames played above.
        Assert.Equal(0.125, times[1] - times[0], 0.025);
    }

    // Eight crosses leave fires that cross each other near the hero.
    [Fact]
    public void Crossing_fire_trails_burn_like_one()
    {
        using var run = TestRun.Start(account: TestRun.Wear(Perk.CrossFireTrail));
        TestRun.Hero.m_Struct.attackPower = 100;
        TestRun.Hero.m_Struct.critical = 0;
        run.Gain(Enums.WeaponType.Cross, levels: 6);
        run.Play(0.5);
        var enemy = Post(run, 2, 2);
        var burns = 0;
        var rest = enemy.realHp;
        for (var frame = 0; frame < 180; frame++)
        {
            run.Play(1 / 60.0);
            // Only losses below 100 in a frame count as burns. A cross itself did 195 a hit at the
            // same attack in the test above and is left out.
            if (rest - enemy.realHp is > 0 and < 100)
                burns++;
            rest = enemy.realHp;
        }
        // The 180 frames are three seconds. Trails that each burned on their own would push the
        // count above the range.
        Assert.InRange(burns, 8, 15);
    }

    [Fact]
    public void A_path_mover_flies_an_arch_and_tells_once_when_it_is_there()
    {
        using var run = TestRun.Start();
        var end = new Vector3(6, 0, 8);
        var arrived = 0;
        var highest = 0f;
        var mover = new Engine.SceneObject("mover").Add(new BezierMove { MoveSpeed = 30 });
        mover.InitInfo(start: default, end, () => arrived++);
        // The way is 10 long on the ground (6 and 8), and 200 frames are over three seconds. The
        // frames after the arrival would show a second call or a drift from the end.
        for (var i = 0; i < 200; i++)
        {
            run.Play(1 / 60.0);
            highest = MathF.Max(highest, mover.Object.Position.Y);
        }
        Assert.Equal((1, end), (arrived, mover.Object.Position));
        Assert.Equal(7.5f, highest, 0.2f);
    }
}
