using System.Numerics;
using Engine;
using Game;
using Weapon = Tables.Enums.WeaponType;

namespace Tests;

/// <summary>
/// What each weapon does that no other does, at its fifth level and red. Left out: those whose red form is only a
/// stronger row.
/// </summary>
public sealed class RedFormTests
{
    static readonly Dictionary<string, Func<Watched, int>> measures = new()
    {
        ["shots that leave at once"] = seen => seen.Shots.Count(shot => shot.Time == seen.Shots[0].Time),
        ["shots out after three seconds"] = seen => seen.OutAfterThreeSeconds,
        ["shots in twenty seconds"] = seen => seen.Shots.Count,
        ["shots in the first half second"] = seen => seen.FirstBurst.Count(),
        ["degrees of the widest shot off the hero's way"] = seen =>
            (int)MathF.Round(seen.FirstBurst.Max(shot => MathF.Abs(Vector3.UnitZ.AngleTo(shot.Way)))),
        ["small seeds of the first seed"] = seen =>
            seen.Shots.Where(shot => shot.Kind == typeof(SmallSeed))
                .GroupBy(shot => shot.Time)
                .FirstOrDefault()
                ?.Count()
            ?? 0,
        ["burning lines of the first stalk"] = seen =>
            seen.Shots.FindAll(shot => shot.Kind == typeof(TentacleBullet_Red)) is [var first, ..] lines
                ? lines.Count(line => line.Start == first.Start && line.Time < first.Time + .5)
                : 0,
        ["steps from the hero at which it opens"] = seen => (int)MathF.Round(seen.Shots[0].Start.Flat().Length()),
        ["steps from the hero four seconds later"] = seen => (int)MathF.Round(seen.Shots[0].Later.Flat().Length()),
        ["it comes back from the edge of the picture"] = seen => seen.Farthest < 90 ? 1 : 0,
        ["anybody bleeds"] = seen => seen.Bleeds ? 1 : 0,
        ["anybody is stunned"] = seen => seen.Slowest == 0 ? 1 : 0,
        ["percent of its speed left to the slowest"] = seen => (int)MathF.Round(seen.Slowest * 100),
        ["steps by which a guard bobs"] = seen => (int)MathF.Round(seen.Heights.Max() - seen.Heights.Min()),
        ["the one ahead is hurt"] = seen => seen.IsAheadHurt ? 1 : 0,
        ["the one behind is hurt"] = seen => seen.IsBehindHurt ? 1 : 0,
        ["anybody is dragged"] = seen => seen.IsAnybodyDragged ? 1 : 0,
    };

    [Theory]
    [InlineData(Weapon.Boomerang, "shots that leave at once", 1, 2)]
    [InlineData(Weapon.BurnBottle, "steps from the hero four seconds later", 13, 3)]
    [InlineData(Weapon.BoringCrown, "shots in twenty seconds", 9, 3)]
    [InlineData(Weapon.BoringCrown, "it comes back from the edge of the picture", 1, 1)]
    [InlineData(Weapon.Bible, "anybody bleeds", 0, 1)]
    [InlineData(Weapon.BurstSeed, "small seeds of the first seed", 0, 6)]
    [InlineData(Weapon.BlackHole, "steps from the hero at which it opens", 10, 0)]
    [InlineData(Weapon.BlackHole, "anybody is dragged", 1, 1)]
    [InlineData(Weapon.Cross, "degrees of the widest shot off the hero's way", 0, 180)]
    [InlineData(Weapon.Bow, "degrees of the widest shot off the hero's way", 38, 45)]
    [InlineData(Weapon.Bow, "shots in the first half second", 5, 12)]
    [InlineData(Weapon.Bow, "percent of its speed left to the slowest", 100, 70)]
    [InlineData(Weapon.Club, "anybody is stunned", 0, 1)]
    [InlineData(Weapon.Sickle, "shots that leave at once", 7, 1)]
    [InlineData(Weapon.Tornado, "shots out after three seconds", 1, 2)]
    [InlineData(Weapon.Tentacle, "burning lines of the first stalk", 0, 3)]
    [InlineData(Weapon.SurroundGuard, "steps by which a guard bobs", 0, 4)]
    public void A_red_weapon_has_a_rule_of_its_own(Weapon weapon, string measure, int plain, int red) =>
        Assert.Equal(
            (plain, red),
            (measures[measure](new(weapon, level: 5)), measures[measure](new(weapon, level: 6)))
        );

    [Theory]
    [InlineData(Spell.Frozen, "anybody is stunned", 1)]
    [InlineData(Spell.Flame, "the one ahead is hurt", 1)]
    [InlineData(Spell.Flame, "the one behind is hurt", 0)]
    [InlineData(Spell.LifeDie, "the one behind is hurt", 1)]
    [InlineData(Spell.LifeDie, "anybody is stunned", 0)]
    [InlineData(Spell.DivineSword, "shots that leave at once", 6)]
    public void A_great_spell_has_a_rule_of_its_own(int spell, string measure, int seen) =>
        Assert.Equal(seen, measures[measure](new(Weapon.MagicalSpell, level: 6, spell)));

    sealed record Shot(Type Kind, double Time, Vector3 Start, Vector3 Way)
    {
        public Vector3 Later { get; set; }
    }

    // Twenty seconds of a hero who stands in a ring of enemies that neither walk nor fall.
    sealed class Watched
    {
        const float Crawl = .001f; // slows and stuns show as a share of it

        public List<Shot> Shots { get; } = [];
        public int OutAfterThreeSeconds { get; }
        public float Farthest { get; }
        public bool Bleeds { get; }
        public float Slowest { get; } = 1;
        public bool IsAnybodyDragged { get; }
        public bool IsAheadHurt { get; }
        public bool IsBehindHurt { get; }
        public List<float> Heights { get; } = [];

        public IEnumerable<Shot> FirstBurst => Shots.Where(shot => shot.Time < Shots[0].Time + .5);

        public Watched(Weapon weapon, int level, int? spell = null)
        {
            using var run = TestRun.Start(seed: 3);
            TestRun.Hero.Object.Yaw = 0;
            TestRun.Hero.StartInvincible(100);
            var ring = Enumerable.Range(0, 12).Select(i => Post(run, Vectors.Direction(30 * i) * 10)).ToList();
            var places = ring.ConvertAll(enemy => enemy.Object.Position);
            var speed = ring[0].GetRunSpeed();
            if (spell != null)
                RougeOptionsMgr.Instance.AddTobbleSkillLevel([spell.Value]);
            run.Gain(weapon, level);

            var flying = new Dictionary<AbstractBullet, Shot>();
            for (var frame = 0; frame < 20 * 60; frame++)
            {
                run.Play(1 / 60.0);
                var live = Inside.Field<IEnumerable<AbstractBullet>>(LiveBullets.Instance, "all").ToList();
                flying = live.ToDictionary(
                    bullet => bullet,
                    bullet => flying.GetValueOrDefault(bullet) ?? Launched(bullet)
                );
                foreach (var (bullet, shot) in flying.Where(one => run.World.Clock.GameTime < one.Value.Time + 4))
                    shot.Later = bullet.Object.Position;
                if (frame == 3 * 60)
                    OutAfterThreeSeconds = live.Count;
                Farthest = live.Select(bullet => bullet.Object.Position.Flat().Length()).Append(Farthest).Max();
                Heights.AddRange(
                    live.OfType<SurroundGuard>().Select(guard => guard.Object.Children[0].LocalPosition.Y)
                );
                Bleeds |= ring.Any(enemy => enemy.IsBeeding());
                Slowest = Math.Min(Slowest, ring.Min(enemy => enemy.GetRunSpeed()) / speed);
                IsAnybodyDragged |= ring.Zip(places)
                    .Any(one => Vector3.Distance(one.First.Object.Position, one.Second) > 3);
            }
            IsAheadHurt = ring[0].IsHurt;
            IsBehindHurt = ring[6].IsHurt;

            Shot Launched(AbstractBullet bullet)
            {
                Shots.Add(
                    new(bullet.GetType(), run.World.Clock.GameTime, bullet.Object.Position, bullet.Object.Forward)
                );
                return Shots[^1];
            }
        }

        static Enemy Post(TestRun run, Vector3 place)
        {
            var enemy = run.Spawn(place.X, place.Z);
            enemy.totalHp = 100_000_000;
            enemy.realHp = 100_000_000;
            enemy.m_runSpeed = Crawl;
            return enemy;
        }
    }
}
