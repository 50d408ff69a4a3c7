using Engine;

namespace Game;

// One prize of a raffle's board.
public abstract class PrizeCell : Component
{
    // Plates by rarity; the tables count from 1.
    static readonly string[] spList = ["UI_Plate_5", "UI_Plate_4", "UI_Plate_3", "UI_Plate_2"];

    public Picture loadImage,
        iconImage;
    public Element selectGo,
        farmeImage,
        cancelGo;
    public Label numberText;

    protected void Show(int itemId, int number, int loadId)
    {
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        numberText.Text = $"x{Common.ConvertIntToString(number)}";
        loadImage.Sprite = spList.ElementAtOrDefault(loadId - 1) ?? spList[^1];
    }

    protected void Refresh(bool isGone)
    {
        selectGo.Hide();
        farmeImage.Alpha = 0;
        cancelGo.Shown = isGone;
    }

    // The light passes.
    public void FarmeLampTween()
    {
        Tween.KillAll(farmeImage);
        farmeImage.Alpha = 1;
        Tween.Alpha(farmeImage, 0, .15f).Real();
    }

    // Drawn.
    public void ResultSelect()
    {
        Sounds.PlayerSoundEffect("prize", 1);
        selectGo.Show();
        Motions.Steps((Element)Object, (1.2f, .1f), (.9f, .15f), (1, .05f));
    }
}

// A light that runs round the board and comes to rest on the drawn prize, in real time.
public static class RunningLight
{
    const int Rounds = 7,
        MostOffset = 9;
    const float Step = .05f;

    // Sets off quickly and counts the last cells out.
    static readonly Curve lightingCurve = new((0, 1.8f), (.12f, .7f), (.72f, .7f), (1, 4.6f));

    // The cells that light up, from 0. "picked" counts from 1.
    public static IEnumerable<int> Way(int cells, int picked, int offset)
    {
        var steps = Rounds * cells - offset;
        for (var i = 0; i < steps; i++)
            yield return (picked + offset + i) % cells;
    }

    public static IEnumerator<Wait> Run(IReadOnlyList<PrizeCell> cells, int picked)
    {
        var offset = ScreenDice.Between(0, MostOffset);
        var (done, all) = (0, Rounds * cells.Count - offset);
        foreach (var place in Way(cells.Count, picked, offset))
        {
            cells[place].FarmeLampTween();
            Sounds.PlaySoundTone(0, .6f, 1);
            yield return Wait.Real(Step * lightingCurve.At((float)done++ / all));
        }
    }
}
