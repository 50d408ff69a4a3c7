using System.Numerics;
using Engine;

namespace Game;

// What hangs in the air over the battle: damage numbers, "Miss", and the hero's HP bar. Rows in a flat array, drawn in one batch.
public sealed class BattleMarks : Single<BattleMarks>, IShown
{
    const int Most = 600; // pictures only: the oldest makes room
    const float Grow = 0.2f,
        Hold = 0.3f,
        Fade = 0.3f,
        Rise = 0.5f;
    const float HeroBarSeconds = 0.3f;

    struct Mark
    {
        public Vector3 Place; // where the target stood
        public float Age,
            Risen; // growth and fade on game time, the rise on real time
        public float Aside,
            Size;
        public int Number;
        public MarkKind Kind;
        public byte Colour;
    }

    enum MarkKind : byte
    {
        Damage,
        Critical,
        Kill,
        Miss,
    }

    readonly Mark[] marks = new Mark[Most];
    int first,
        count; // a ring: the oldest ones end first
    readonly Vector3 white,
        amber,
        ember,
        crimson,
        sun,
        ice,
        health;

    SceneObject? hero;
    float heroHp,
        heroHpShown; // shares

    public BattleMarks()
    {
        var models = Theatre.Instance.Book.Models;
        white = models.Colour("white");
        amber = models.Colour("amber");
        ember = models.Colour("ember");
        crimson = models.Colour("crimson");
        sun = models.Colour("sun");
        ice = models.Colour("ice");
        health = models.Colour("health");
        Theatre.Instance.Enter(this);
        World.Current.On(Phase.Late, Move);
    }

    public int Count => count;

    // "percent" is how much the hit was above the hero's usual: it picks the colour.
    public void CreateEnemyHpGo(int num, SceneObject target, bool isCritical, float percent) =>
        Add(
            isCritical ? MarkKind.Critical : MarkKind.Damage,
            Math.Max(1, num),
            target.Position,
            isCritical ? 1.9f : 1.2f,
            percent <= 2 ? 0
                : percent <= 4 ? 1
                : percent <= 6 ? 2
                : 3
        );

    public void CreateSeckillGo(SceneObject target) => Add(MarkKind.Kill, 0, target.Position, 1.9f, 0);

    public void CreateMissGo(SceneObject target) => Add(MarkKind.Miss, 0, target.Position, 1.6f, 0);

    void Add(MarkKind kind, int number, Vector3 place, float size, int colour)
    {
        if (count == Most)
            Drop();
        marks[(first + count++) % Most] = new()
        {
            Kind = kind,
            Number = number,
            Place = place,
            Size = size,
            Colour = (byte)colour,
            Aside = LookDice.Between(-1f, 1f),
        };
    }

    void Drop()
    {
        first = (first + 1) % Most;
        count--;
    }

    public void CreatePlayerHP()
    {
        hero = Hero.Object;
        heroHp = heroHpShown = 1;
    }

    public void UpdatePlayerHp(float percent) => heroHp = Math.Clamp(percent, 0, 1);

    public void DestroyPlayerHp() => hero = null;

    // The end of a run.
    public void ClearBox()
    {
        DestroyPlayerHp();
        first = count = 0;
    }

    void Move()
    {
        var clock = World.Current.Clock;
        for (var i = 0; i < count; i++)
        {
            ref var mark = ref marks[(first + i) % Most];
            mark.Age += clock.Delta;
            mark.Risen += clock.RealDelta;
        }
        while (count > 0 && marks[first].Age >= Grow + Hold + Fade)
            Drop();
        var step = clock.RealDelta / HeroBarSeconds;
        heroHpShown += (heroHp - heroHpShown) * Math.Min(1, 3 * step);
    }

    public void Show(Stage stage)
    {
        Span<char> text = stackalloc char[16];
        // The more there are, the less each one matters.
        var crowded = Math.Clamp(1.15f - count / 200f, 0.65f, 1);
        for (var i = 0; i < count; i++)
        {
            ref var mark = ref marks[(first + i) % Most];
            var fade = Math.Clamp((mark.Age - Grow - Hold) / Fade, 0, 1);
            var size =
                mark.Size
                * MathF.Sqrt(Math.Clamp(mark.Age / Grow, 0, 1))
                * (1 - 0.25f * fade)
                * (mark.Kind == MarkKind.Damage ? crowded : 1);
            if (size <= 0)
                continue;
            var risen = 1 - Math.Clamp(mark.Risen / Rise, 0, 1);
            risen = 1 - risen * risen;
            var place = mark.Place + new Vector3(mark.Aside * (0.5f + risen), 3 + 1.2f * risen, 1.5f + 2 * risen);
            switch (mark.Kind)
            {
                case MarkKind.Miss:
                    stage.Number("Miss", place, size, ice, 1 - fade);
                    break;
                case MarkKind.Kill:
                    stage.Number("x!", place, size, crimson, 1 - fade);
                    break;
                default:
                    var length = NumberText.Short(text, mark.Number);
                    if (mark.Kind == MarkKind.Critical)
                        text[length++] = '!';
                    stage.Number(
                        text[..length],
                        place,
                        size,
                        mark.Kind == MarkKind.Critical ? sun : Tone(mark.Colour),
                        1 - fade
                    );
                    break;
            }
        }
        if (hero.IsThere())
            stage.Bar(hero.Position + new Vector3(0, 5.4f, 1.8f), 89, 14, heroHpShown, health);
    }

    Vector3 Tone(int colour) =>
        colour switch
        {
            0 => white,
            1 => sun,
            2 => amber,
            _ => ember,
        };
}
