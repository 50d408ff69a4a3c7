using Engine;
using Tables;

namespace Game;

/// <summary>A row of any list of tasks: what to do, how far it is, and what it brings.</summary>
public abstract class TaskCell : Component
{
    public Picture loadImage,
        iconImage,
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
        var item = Config._itemConfig.GetInfo(itemId)!;
        loadImage.Sprite = item.loadSpName;
        iconImage.Sprite = item.iconName;
        scoreAwardText.Text = $"x{Common.ConvertIntToString(number)}";
        recordState = state;
        progressGo.Shown = state == ClaimState.Open;
        getBtnGo.Shown = state == ClaimState.Done;
        getUsedGo.Shown = state == ClaimState.Claimed;
    }
}

/// <summary>A box at its place on a bar of points.</summary>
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
