/*
 * Drives each weapon type through two runs on a simulated clock. In a run the weapon gains six
 * levels amid fresh crowds, meets a pause while its shots are out, and then has its scene cleared
 * and its data reset. Weapons() supplies the cases from the enum, so a new weapon type is tested
 * without a change here. The weapon must have done damage, left no bullet or pooled object in use,
 * and logged no missing model, effect or sound.
 */
using System.Text.RegularExpressions;
using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class WeaponNetTests
{
    // Whatever weapon comes next is covered from its first day. The wizard's has four red forms.
    public static TheoryData<Enums.WeaponType, int> Weapons()
    {
        var all = new TheoryData<Enums.WeaponType, int>();
        foreach (var weapon in Enum.GetValues<Enums.WeaponType>())
        foreach (var spell in weapon == Enums.WeaponType.MagicalSpell ? [7, 8, 9, 10] : new[] { 0 })
            all.Add(weapon, spell);
        return all;
    }

    [Theory, MemberData(nameof(Weapons))]
    public void A_weapon_lives_through_levels_pauses_and_the_end_of_a_run(Enums.WeaponType weapon, int spell)
    {
        Assert.True(
            WeaponSys.HasLauncher(weapon),
            $"no class in src/Game/Battle/Weapons has [Weapon(Enums.WeaponType.{weapon})]"
        );
        using var run = TestRun.Start(seed: 5);
        run.Rough = new Rough((int)weapon);
        Theatre.Instance.IsClosed = false; // so that every model is asked for
        var game = GameManager.Instance;
        for (var round = 1; round <= 2; round++)
        {
            if (spell > 0)
                RougeOptionsMgr.Instance.AddTobbleSkillLevel([spell]);
            // A crowd that only the weapon's hits make smaller.
            for (var level = 1; level <= 6; level++)
            {
                // Thirty enemies stand in six columns and five rows, x from -10 to 10 and z from
                // -10 to 6, with the enemy numbers 1 to 5 in turn.
                for (var i = 0; i < 30; i++)
                    run.Spawn(x: i % 6 * 4 - 10, z: i / 6 * 4 - 10, enemy: i % 5 + 1);
                run.Gain(weapon);
                run.Play(1.7);
                run.Gain(Enums.AttributeType.AddDistance); // while its shots are out
                game.PauseGame();
                game.SetTimeScale_Force(0);
                run.Play(0.5);
                game.SetTimeScale_Recover();
                game.ContinueGame();
                run.Play(level == 6 ? 9 : 1.2);
            }
            Assert.True(GameInsideData.Instance.damageDic.GetValueOrDefault((int)weapon) > 0, "it hurt nobody");

            GameInsideData.Instance.ClearScene();
            run.Play(0.5);
            Assert.Equal((0, 0), (LiveBullets.Instance.Count, run.World.Pools.InUse));
            GameInsideData.Instance.InitData(chapterId: 1, Enums.StageType.Normal);
            // Both stops keep new spawns and the hero's own routines out of the next second, so
            // they add no bullets to the last count.
            EnemySpawnerMgr.Instance.StopRoutines();
            Player.Instance.StopRoutines();
            run.Play(1);
            Assert.Equal(0, LiveBullets.Instance.Count);
        }
        var missing = run
            .World.Log.Lines.Select(line => line.Text)
            .Where(text => Regex.IsMatch(text, "^no (model|effect|sound) '"));
        Assert.Equal([], missing);
    }
}
