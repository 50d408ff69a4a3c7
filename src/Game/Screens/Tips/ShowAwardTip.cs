using Engine;

namespace Game;

/// <summary>Shows what a box holds that cannot be opened yet, in a bubble above it.</summary>
public sealed class ShowAwardTip : ScreenCycle
{
    public UIAwardItem itemGo;
    public Element loadRect,
        groupTrans,
        arrow;
    public Label titleText;

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not SevenDayDataMgr.ScoreAwardClass award)
            return;
        titleText.TextId = award.titleId;
        UIAwardItem.Fill(itemGo, groupTrans, award.itemList);
        Bubbles.Place(loadRect, arrow, award.boxTrans);
    }
}

/// <summary>Places the bubbles of the tips.</summary>
static class Bubbles
{
    const float Above = 30,
        Side = 16;

    /// <summary>Puts a bubble over an element and wholly on the screen, and aims its arrow at the element.</summary>
    public static void Place(Element bubble, Element arrow, Element? at)
    {
        if (!at.IsThere())
            return;
        var target = at.Center;
        var size = bubble.Size;
        var most = Math.Max((Ui.Width - size.X) / 2 - Side, 0);
        var x = Math.Clamp(target.X, -most, most);
        bubble.Position = new(x, Math.Min(target.Y + at.Height / 2 + Above, Ui.Height / 2 - size.Y - Side), 0);
        arrow.AnchoredPosition = arrow.AnchoredPosition with
        {
            X = Math.Clamp(target.X - x, -size.X / 2 + 50, size.X / 2 - 50),
        };
    }
}
