using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class PetNetTests
{
    public static TheoryData<int> Forms => [.. Shipped.Tables._petConfig.Rows.Select(pet => pet.formId).Distinct()];

    // Every attack beside every quiet skill, with the weapons that those skills help.
    [Theory, MemberData(nameof(Forms))]
    public void A_pet_with_all_skills_fights_a_minute(int form)
    {
        using var run = TestRun.Start(
            seed: form,
            account: TestRun.Pet(form, 50, [.. Shipped.Tables._petSkillConfig.Rows.Select(skill => skill.index)])
        );
        run.Rough = new Rough(form);
        var told = new HashSet<int>();
        GameInsideData.Instance.OnSkillReleaseClickAction.Add(skill =>
        {
            told.Add(skill);
            TestRun.Hero.CreatePetSkillEffect();
        });
        foreach (
            var weapon in (ReadOnlySpan<Enums.WeaponType>)
                [
                    Enums.WeaponType.Gun,
                    Enums.WeaponType.Bible,
                    Enums.WeaponType.Cross,
                    Enums.WeaponType.Club,
                    Enums.WeaponType.Sickle,
                    Enums.WeaponType.Bow,
                ]
        )
            run.Gain(weapon, levels: 5);
        // The weapons would leave a slow attack nobody to hit. Not even a lucky hit kills a boss.
        TestRun.Director.SpawnBoss(enemyId: 90, new(0, 0, 30), divideNum: 0);
        var dummy = TestRun.Director.m_enemyList[^1];
        dummy.totalHp = int.MaxValue / 2;
        dummy.realHp = dummy.totalHp;
        dummy.attackPower = 0;
        dummy.Get<BossBehavior>()!.ChangeBehavior(Enums.BossBehaviorType.Idle);
        for (var second = 0; second < 60; second++)
        {
            if (second % 4 == 0)
                for (var i = 0; i < 20; i++)
                    run.Spawn(
                        x: i % 5 * 5 - 10 + TestRun.Hero.Object.Position.X,
                        z: i / 5 * 5 - 10 + TestRun.Hero.Object.Position.Z,
                        enemy: i % 5 + 1
                    );
            TestRun.Hero.m_Struct.curHp = TestRun.Hero.m_Struct.GetTotalHp();
            run.Walk(MathF.Cos(second), MathF.Sin(second));
            run.Play(1);
            Assert.InRange((PetBehaviour.Instance.Object.Position - TestRun.Hero.Object.Position).Length(), 0, 25);
        }
        Assert.True(GameInsideData.Instance.damageDic.GetValueOrDefault(0) > 0, "it hurt nobody");
        Assert.InRange(told.Count, 6, 17); // most of the eight that only chance decides

        GameInsideData.Instance.ClearScene();
        run.Play(0.5);
        Assert.Equal((0, 0), (LiveBullets.Instance.Count, run.World.Pools.InUse));
    }

    [Fact]
    public void A_pet_faces_whom_its_beam_holds_also_while_the_hero_stands()
    {
        const int Moth = 2;
        using var run = TestRun.Start(account: TestRun.Pet(Moth));
        var enemy = run.Spawn(x: 15);
        enemy.realHp = enemy.totalHp = 1_000_000;
        enemy.m_runSpeed = 0;
        run.Play(6);
        var pet = PetBehaviour.Instance.Object;
        foreach (var yaw in (ReadOnlySpan<int>)[90, 200, 310])
        {
            enemy.Object.Position = Vectors.Direction(yaw) * 15;
            run.Play(0.2);
            Assert.InRange(MathF.Abs(pet.Forward.AngleTo(enemy.Object.Position - pet.Position)), 0, 5);
        }
    }

    [Fact]
    public void A_pet_grows_with_its_level_and_with_the_run()
    {
        using var run = TestRun.Start(account: () =>
        {
            var config = ConfigAssetsMgr.Instance;
            config._petConfig = new();
            config._PetAtkSkillConfig = new();
            config._petConfig.reset(
                new Sheet("pets", "1\t20302\t3\t2\t0\tHare\t1160003\t10\t100\t20\t303\t1\t2/2\t10")
            );
            config._PetAtkSkillConfig.reset(
                new Sheet("attacks", "1\t303\t303\t1\t0\t\t0\t\t50\t1.5\t1\t1\t2.5\t80\t3\t8\t2\t1\t1\tnone")
            );
            TestRun.Pet(form: 3, level: 5)();
        });
        TestRun.Hero.curLevel = 11;
        var enemy = run.Spawn(x: 14);
        enemy.totalHp = 10000;
        enemy.realHp = 10000;
        run.Play(3.2);
        Assert.Equal(126, enemy.totalHp - enemy.realHp);
    }
}
