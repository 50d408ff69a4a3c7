using Engine;
using Tables;

namespace Game;

// A row of any list of tasks: what to do, how far it is, and what it brings.
public abstract class TaskCell : Component
{
    public Picture iconImage,
        fillImage;
    public Label mesText,
        fillText,
        scoreAwardText;
    public Element progressGo,
        getBtnGo,
        getUsedGo;

    [NonSerialized]
    public int recordState; // a ClaimState

    [NonSerialized]
    protected readonly Claim claim = new();

    protected void Show(int desId, int value, int curValue, int itemId, int number, int state)
    {
        mesText.Text = Texts.Format(desId, value);
        fillText.Text = $"{curValue}/{value}";
        fillImage.Fill = (float)curValue / value;
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        scoreAwardText.Text = $"x{Common.ConvertIntToString(number)}";
        Show(state);
    }

    protected void Show(int state)
    {
        recordState = state;
        progressGo.Shown = state == ClaimState.Open;
        getBtnGo.Shown = state == ClaimState.Done;
        getUsedGo.Shown = state == ClaimState.Claimed;
    }
}

// A box at its place on a bar of points.
public abstract class BoxCell : Component
{
    public Element boxGo,
        boxOpenGo,
        selectGo,
        effectGo;

    [NonSerialized]
    protected readonly Claim claim = new();

    protected void Show(bool isTaken, bool isReached)
    {
        boxGo.Shown = !isTaken;
        boxOpenGo.Shown = isTaken;
        selectGo.Shown = isTaken;
        effectGo.Shown = !isTaken && isReached;
    }
}
