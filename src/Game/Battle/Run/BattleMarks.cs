using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// What hangs in the air over the battle: damage numbers, "Miss" and the hero's HP bar, drawn in one batch.
/// </summary>
public sealed class BattleMarks : Single<BattleMarks>, IShown
{
    const int Most = 600; // beyond these the oldest makes room

    // Canvas units: the height of letters, and how far above its target a text begins.
    const float PlainSize = 30,
        LargeSize = 46,
        MissSize = 40;
    const float AboveTarget = 50,
        AboveBar = 32;

    // The picture as rows of bits, one for each square of this size, for finding numbers that lie on each other.
    const float Square = 12;
    const int Rows = (int)(Ui.Height / Square) + 1;

    // A ring: the oldest texts end first.
    readonly ShowWave[] marks = new ShowWave[Most];
    int first;

    // A horde under fire makes so many numbers that they would cover it: from Few on, plain ones keep a distance, which
    // grows until there are Many.
    const int Few = 40,
        Many = 160;

    readonly UIHintColorControl hitColours = new("white", "white", "cream", "cream"),
        criticalColours = new("sun", "gold", "amber", "ember"),
        killColours = new("sun"),
        missColours = new("ice");

    public BattleMarks()
    {
        Theatre.Instance.Enter(this);
        World.Current.On(Phase.Late, Move);
    }

    /// <summary>The texts that are alive, drawn or not.</summary>
    public int Count { get; private set; }

    /// <summary>The hero's bar, during a run.</summary>
    public PlayerHP? playerHp { get; private set; }

    /// <summary>Shows a hit. "percent" is its damage factor, 1 for the hero's plain attack.</summary>
    public void CreateEnemyHpGo(int num, SceneObject target, bool isCritical, float percent) =>
        Add(
            isCritical ? MarkKind.Critical : MarkKind.Damage,
            isCritical ? criticalColours : hitColours,
            Math.Max(1, num),
            percent,
            target
        );

    /// <summary>Shows the sign of an instant kill over an enemy.</summary>
    public void CreateSeckillGo(SceneObject target) => Add(MarkKind.Kill, killColours, number: 0, percent: 1, target);

    /// <summary>Shows "Miss" over the hero, who has dodged.</summary>
    public void CreateMissGo(SceneObject target) => Add(MarkKind.Miss, missColours, number: 0, percent: 1, target);

    void Add(MarkKind kind, UIHintColorControl colours, int number, float percent, SceneObject target)
    {
        if (Count == Most)
            DropOldest();
        ref var mark = ref At(Count++);
        mark.Kind = kind;
        mark.ShowText(number, percent, target.Position);
        colours.SetColor(ref mark, mark.id);
    }

    ref ShowWave At(int index) => ref marks[(first + index) % Most];

    void DropOldest()
    {
        first = (first + 1) % Most;
        Count--;
    }

    /// <summary>Shows a full HP bar over the hero, at the start of a run.</summary>
    public void CreatePlayerHP() => playerHp = new();

    /// <summary>Runs the hero's bar to a share from 0 to 1.</summary>
    public void UpdatePlayerHp(float percent) => playerHp?.FillInfoShow(percent);

    public void DestroyPlayerHp() => playerHp = null;

    /// <summary>Takes everything away at the end of a run.</summary>
    public void Clear()
    {
        DestroyPlayerHp();
        Count = 0;
    }

    void Move()
    {
        var clock = World.Current.Clock;
        for (var i = 0; i < Count; i++)
            At(i).Move(clock);
        while (Count > 0 && At(0).IsOver)
            DropOldest();
        playerHp?.Move(clock.RealDelta);
    }

    /// <summary>Draws the texts and the hero's bar. Only the battle's own view gets them.</summary>
    public void Show(Stage stage)
    {
        if (stage is not WorldView view)
            return;
        // Where texts lie on each other only the newest is drawn. The large ones take their place first, and one that is
        // still too small to read hides none.
        Span<ulong> taken = stackalloc ulong[Rows];
        var crowding = Math.Clamp((Count - Few) / (float)(Many - Few), 0, 1);
        Draw(view, taken, isPlain: false, isLegible: true, Vector2.One);
        Draw(view, taken, isPlain: false, isLegible: false, Vector2.One);
        var apart = Vector2.One + crowding * new Vector2(1, 1.5f);
        Draw(view, taken, isPlain: true, isLegible: true, apart);
        Draw(view, taken, isPlain: true, isLegible: false, apart);
        playerHp?.Show(view);
    }

    // The newest first. "Apart" is the room that each text takes, as a factor on its own size.
    void Draw(WorldView view, Span<ulong> taken, bool isPlain, bool isLegible, Vector2 apart)
    {
        for (var i = Count - 1; i >= 0; i--)
            if (At(i).Kind == MarkKind.Damage == isPlain && At(i).IsLegible == isLegible)
                Draw(view, At(i), taken, apart);
    }

    static void Draw(WorldView view, in ShowWave mark, Span<ulong> taken, Vector2 apart)
    {
        var camera = view.Camera;
        var (start, lift, size) = mark.Kind switch
        {
            MarkKind.Miss => (PlayerHP.PlaceOver(mark.targetPos, camera), AboveBar, MissSize),
            MarkKind.Damage => (mark.targetPos, AboveTarget, PlainSize),
            _ => (mark.targetPos, AboveTarget, LargeSize),
        };
        var place = camera.Beside(start, mark.Drift + new Vector2(0, lift));
        Span<char> text = stackalloc char[16];
        var length = mark.Write(text);
        // With a gap to the next, or two numbers would read as one.
        var room = new Vector2(length * .7f + .5f, 1) * size * apart;
        var height = size * mark.Scale * camera.CanvasUnitAt(place);
        if (height > 0 && view.Sees(place, height * 2) && Take(taken, camera.ToCanvas(place), room))
            view.Number(text[..length], place, height, mark.Colour, mark.Alpha);
    }

    // Marks a box of the picture as taken; false when some of it was taken already.
    static bool Take(Span<ulong> taken, Vector2 middle, Vector2 size)
    {
        var corner = (middle - size / 2 + new Vector2(Ui.Width, Ui.Height) / 2) / Square;
        var left = Math.Clamp((int)corner.X, 0, 63);
        var bottom = Math.Clamp((int)corner.Y, 0, Rows - 1);
        var columns = ((1UL << (int)MathF.Ceiling(size.X / Square)) - 1) << left;
        var rows = taken.Slice(bottom, Math.Min((int)MathF.Ceiling(size.Y / Square), Rows - bottom));
        foreach (var row in rows)
            if ((row & columns) != 0)
                return false;
        foreach (ref var row in rows)
            row |= columns;
        return true;
    }
}
