using Engine;

namespace Game;

/// <summary>
/// A raffle's dialog: a light runs round its board, in real time, and comes to rest on the drawn prize.
/// </summary>
public abstract class BoardDlg : ScreenCycle
{
    const int MostOffset = 9;
    const float Step = .05f;

    // A step's length in the course of a draw: the light speeds up, and slows down over the last cells.
    static readonly Curve lightingCurve = new((0, 1.8f), (.12f, .7f), (.72f, .7f), (1, 4.6f));

    /// <summary>Rounds that the light runs; the two are added up.</summary>
    public int turnsOne = 5,
        turnsWait = 2;

    /// <summary>Frames about the whole board. The first shines while the light runs.</summary>
    public List<Element> lightingFarmeList;

    /// <summary>Shows only the frame of that number; -1 shows none.</summary>
    public void SetLightingEffetActive(int id)
    {
        foreach (var (i, frame) in lightingFarmeList.Index())
            frame.Shown = i == id;
    }

    /// <summary>The cells that light up in turn, counted from 0. The picked one counts from 1.</summary>
    public static List<int> Way(int cells, int turns, int picked, int offset) =>
        [.. Enumerable.Range(picked + offset, turns * cells - offset).Select(step => step % cells)];

    /// <summary>Lets the light run round the cells and stop on the picked one, counted from 1.</summary>
    protected IEnumerator<Wait> RunLight(IReadOnlyList<PrizeCell> cells, int picked)
    {
        SetLightingEffetActive(0);
        var way = Way(cells.Count, turnsOne + turnsWait, picked, ScreenDice.Between(0, MostOffset));
        var due = Clock.RealTime;
        foreach (var (step, place) in way.Index())
        {
            cells[place].FarmeLampTween(PrizeCell.Lamp.Fade);
            // Counted by the clock, so that slow frames pass several cells instead of drawing the run out.
            due += Step * lightingCurve.At((float)step / way.Count);
            if (due <= Clock.RealTime)
                continue;
            Sounds.PlaySoundTone(index: 0, volume: .6f, pitch: 1);
            yield return Wait.Real((float)(due - Clock.RealTime));
        }
        SetLightingEffetActive(-1);
    }

    protected override void Disabled() => SetLightingEffetActive(-1);
}
