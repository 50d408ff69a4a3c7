using Engine;
using Protocol;

namespace Game;

/// <summary>A row of any list of tasks: what to do, how far it is, and what it brings.</summary>
public abstract class TaskCell : Component
{
    public Picture loadImage,
        iconImage,
        fillImage;

    /// <summary>What to do, how far it is, and how much it brings.</summary>
    public Label mesText,
        fillText,
        scoreAwardText;
    public Element progressGo,
        getBtnGo,
        getUsedGo;

    /// <summary>The <see cref="ClaimState"/> that the row shows. Its list sorts by it.</summary>
    [NonSerialized]
    public int recordState;

    /// <summary>The command that claims the task.</summary>
    [field: NonSerialized]
    protected Claim claim => field ??= new(this);

    /// <summary>
    /// Fills the row: the text id and its target, the progress, the reward and the <see cref="ClaimState"/>.
    /// </summary>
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
    /// <summary>The shut box, the open one, the tick, and the glow of a box that can be taken.</summary>
    public Element boxGo,
        boxOpenGo,
        selectGo,
        effectGo;

    /// <summary>The command that claims the box.</summary>
    [field: NonSerialized]
    protected Claim claim => field ??= new(this);

    /// <summary>Shows the box as out of reach, ready or taken.</summary>
    protected void Show(bool isTaken, bool isReached)
    {
        boxGo.Shown = !isTaken;
        boxOpenGo.Shown = isTaken;
        selectGo.Shown = isTaken;
        effectGo.Shown = !isTaken && isReached;
    }
}
