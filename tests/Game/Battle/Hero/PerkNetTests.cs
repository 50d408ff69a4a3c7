using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Game;
using Tables;
using static Game.Fight;

namespace Tests;

// A perk that changes nothing leaves a seeded run exactly as it was.
public sealed class PerkNetTests
{
    public static TheoryData<int> Pieces =>
        [
            .. Shipped
                .Tables._equipmentConfig.Rows.GroupBy(row => (row.type, row.bodyIndex))
                .Select(design => design.Last().equipmentId),
        ];

    // A piece gains its perks one after the other, and the later ones build on the earlier.
    [Theory, MemberData(nameof(Pieces))]
    public void Each_perk_of_a_piece_changes_the_run(int piece)
    {
        var perks = Shipped.Tables._equipmentConfig.GetInfo(piece)!.entryList;
        ExpectSteps(perks.ConvertAll(id => (Perk)id), count => TestRun.Wear(piece, count));
    }

    // Gear revives once in all, whoever brings it.
    public static TheoryData<Perk> Shared =>
        [
            .. Shipped
                .Tables._equipmentConfig.Rows.SelectMany(row => row.entryList.Select(id => (Perk: (Perk)id, row.type)))
                .Distinct()
                .GroupBy(owner => owner.Perk, (perk, owners) => (perk, Count: owners.Count()))
                .Where(perk => perk.Count > 1 && perk.perk != Perk.ReviveHalf)
                .Select(perk => perk.perk),
        ];

    [Theory, MemberData(nameof(Shared))]
    public void A_second_piece_with_the_same_perk_changes_the_run(Perk perk) =>
        ExpectSteps([perk], second => TestRun.WearOnly(perk, 1 + second));

    public static TheoryData<int> Heroes => [.. Shipped.Tables._heroConfig.Rows.Select(hero => hero.heroId)];

    // What a hero gives to all is tried with another one in the fight.
    [Theory, MemberData(nameof(Heroes))]
    public void Each_grade_of_a_hero_changes_the_run(int hero)
    {
        var perks = Shipped.Tables._heroConfig.GetInfo(hero)!.skillList.ConvertAll(id => (Perk)id);
        var other = Shipped.Tables._heroConfig.Rows.First(row => row.heroId != hero).heroId;
        var stories = new Stories<(int Fighter, int Grade)>(owned =>
            () =>
            {
                var account = PlayerDataMgr.Instance;
                foreach (var one in account.heroDic.Values)
                    (one.isUnlocked, one.gradeLevel) = (
                        one.heroId == hero || one.heroId == owned.Fighter,
                        one.heroId == hero ? owned.Grade : 0
                    );
                account.ChangeHero(owned.Fighter);
            }
        );
        Assert.Empty(
            perks.Where(
                (perk, grade) =>
                {
                    var fighter = perk >= Perk.TeamAttack ? other : hero;
                    return stories.AreAlike((fighter, grade), (fighter, grade + 1));
                }
            )
        );
    }

    public static TheoryData<TalentPerk> Talents => [.. Enum.GetValues<TalentPerk>()];

    [Theory, MemberData(nameof(Talents))]
    public void Each_great_talent_changes_the_run(TalentPerk talent)
    {
        var row = Shipped.Tables._talentConfig.Rows.First(row => row.attributeType == (int)talent);
        ExpectSteps(
            [talent],
            owned =>
                () =>
                {
                    TestRun.Wear(1010115, perks: 9)();
                    PlayerDataMgr.Instance.talentList.AddRange(Enumerable.Repeat(row.index, owned));
                }
        );
    }

    // One of a run's cards asks for it, not the battle.
    public static TheoryData<PetPerk> PetSkills => [.. Enum.GetValues<PetPerk>().Except([PetPerk.ExtraCard])];

    [Theory, MemberData(nameof(PetSkills))]
    public void Each_skill_of_a_pet_changes_the_run(PetPerk skill)
    {
        var best = Shipped.Tables._petSkillConfig.Rows.Last(row => row.skillTypeId == (int)skill).index;
        var weapon = skill switch
        {
            PetPerk.TomeBleeds => 1010215,
            PetPerk.CrossSlows => 1010315,
            PetPerk.BowCritical => 1010415,
            PetPerk.ClubShocks => 1010515,
            PetPerk.SickleHarvests => 1010815,
            _ => 1010715, // a revolver
        };
        ExpectSteps(
            [skill],
            owned =>
                () =>
                {
                    TestRun.Wear(weapon, perks: 0)();
                    TestRun.Pet(form: 1, level: 50, [.. Enumerable.Repeat(best, owned)])();
                }
        );
    }

    static void ExpectSteps<T>(List<T> perks, Func<int, Action> account)
    {
        var stories = new Stories<int>(account);
        Assert.Empty(perks.Where((_, i) => stories.AreAlike(i, i + 1)));
    }

    delegate string Scene(Action account, int seed);

    // What a player could notice of a run in which every perk has its chance. The first scene is the quicker one.
    static readonly Scene[] scenes = [Suffer, Attack];

    // What is told of accounts that own more and more. Each scene is played once, and only where it is needed.
    sealed class Stories<T>(Func<T, Action> account)
        where T : notnull
    {
        readonly Dictionary<(T, Scene, int), string> known = [];

        // What comes by chance may need more than one run.
        public bool AreAlike(T one, T other) =>
            Enumerable
                .Range(1, 10)
                .All(seed => scenes.All(scene => Told(one, scene, seed) == Told(other, scene, seed)));

        string Told(T owned, Scene scene, int seed) =>
            known.TryGetValue((owned, scene, seed), out var story)
                ? story
                : known[(owned, scene, seed)] = scene(account(owned), seed);
    }

    // Half a minute at full HP, with enough enemies, kills, levels and crates for all that helps to win.
    static string Attack(Action account, int seed)
    {
        using var run = Start(account, seed);
        var story = new StringBuilder();
        for (var second = 0; second < 30; second++)
        {
            if (second == 10)
            {
                Redden(run);
                Hero.DamageUpOnBossComing();
                Director.SpawnBoss(90, HeroPlace + new Vector3(0, 0, 25), divideNum: 0);
            }
            var (z, x) = MathF.SinCos(second);
            for (var far = 10; far < 26; far += 3)
            for (var aside = -6; aside <= 6; aside += 3)
                run.Spawn(
                    HeroPlace.X + x * far - z * aside,
                    HeroPlace.Z + z * far + x * aside,
                    enemy: (far, aside) == (25, 0) || second is >= 20 and < 23 ? 20 : Math.Abs(aside) / 3 + 1
                );
            for (var i = 0; i < 60; i++)
            {
                Hero.AddEnemyKillNum();
                Run.AddKillEnemyNumber();
            }
            Hero.AddExperienceValue(20);
            Hero.m_Struct.curHp = Hero.m_Struct.GetTotalHp();
            run.Walk(second % 4 < 2 ? 1 : 0, 0);
            Tell(run, story);
        }
        story.Append(Enumerable.Range(0, 500).Count(_ => Hero.IsDropHoerseLampBox()));
        foreach (
            var line in RunRewards.Of(ConfigAssetsMgr.Instance._stageConfig.GetInfo(1), Enums.StageType.Normal, true)
        )
            story.Append($" {line.Item.itemId}:{line.Item.number}");
        return story.ToString();
    }

    // Two enemies who cannot be killed hurt the hero below every mark, let him rest twice, and kill him twice.
    static string Suffer(Action account, int seed)
    {
        using var run = Start(account, seed);
        Redden(run);
        var (near, elite) = (run.Spawn(x: 9), run.Spawn(z: 12, enemy: 20));
        foreach (var enemy in (ReadOnlySpan<Enemy>)[near, elite])
        {
            enemy.totalHp = int.MaxValue / 4;
            enemy.realHp = enemy.totalHp;
            enemy.attackPower = 0;
        }
        Hero.m_Struct.totalHp = 100_000; // a touch takes one at least
        Hero.m_Struct.curHp = Hero.m_Struct.GetTotalHp();
        var story = new StringBuilder();
        for (var second = 0; second < 60; second++)
        {
            var isResting = second is (>= 14 and < 26) or (>= 29 and < 42);
            if (second == 14)
                Hero.m_Struct.curHp = MathF.Min(Hero.m_Struct.curHp, Hero.m_Struct.GetTotalHp() * .15f);
            if (second is 24 or 25)
                Hero.EatChicken(20);
            if (second == 26)
                Hero.AddExperienceValue(Hero.nextLevelUpExperienceValue);
            if (isResting)
            {
                // They would end a mind shield by their touch.
                near.Object.Position = HeroPlace + new Vector3(12, 0, 0);
                elite.Object.Position = HeroPlace + new Vector3(0, 0, 12);
            }
            else
            {
                Lose(.03f, near, isFar: true);
                Lose(.03f, elite, isFar: false);
            }
            if (second is 48 or 54)
                Lose(20, near, isFar: false);
            run.Walk(isResting ? 0 : second % 2 * 2 - 1, 0);
            Tell(run, story);
        }
        return story.ToString();

        static void Lose(float share, Enemy enemy, bool isFar) =>
            Hero.CutHp((int)(Hero.m_Struct.GetTotalHp() * share), enemy, isFar);
    }

    // The hero has his first weapon, on a field without waves.
    static TestRun Start(Action account, int seed)
    {
        var run = TestRun.Fight(seed: seed, account: account);
        run.FrameRate = 30;
        Director.StopRoutines();
        Crates.number_max = 1;
        // What a pet tries once a minute would come when the scene is over.
        foreach (ref var timer in CollectionsMarshal.AsSpan(Inside.Field<List<TimerItem>>(Hero, "timerList")))
            timer.m_Cd = MathF.Min(timer.m_Cd, 10);
        return run;
    }

    // Raises his weapon to its red form, and gives him a spell if he knows any.
    static void Redden(TestRun run)
    {
        run.Play(1);
        var (weapon, level) = WeaponSkillManager.Instance.dicWeapons.First();
        run.Gain(weapon, WeaponLevel.Red - level);
        if (Options.CheckTobbleQuennetSkill())
            run.Gain(Enums.WeaponType.MagicalSpell, WeaponLevel.Red);
    }

    // One second of the run.
    static void Tell(TestRun run, StringBuilder story)
    {
        for (var i = 0; i < 5; i++)
        {
            run.Play(.2);
            Note(story);
        }
    }

    static void Note(StringBuilder story)
    {
        var enemies = Director.m_enemyList;
        var spell = new RougeOptionsItem().TobbleRougeStr(
            Options.RougeOptionStrInit(Enums.RougeOptionsType.MagicalSpell, WeaponLevel.Red)
        );
        story.Append(
            $"{spell.level} {Hero.m_Struct.curHp} {HeroPlace} {Hero.curLevel} {Hero.curExperienceValue} {Run.GameGold} {Run.RougeAllowRandomTimes} "
        );
        story.AppendLine($"{enemies.Sum(enemy => (long)enemy.realHp)} {enemies.Sum(enemy => enemy.Object.Position.X)}");
    }
}
