using System.Numerics;
using Engine;

namespace Game;

/// <summary>A bubble with the name and description of a touched icon. A press anywhere else closes it.</summary>
public sealed class UISkillDesHint : Component
{
    const float Apart = 30,
        FromEdge = 16,
        ArrowOut = 26;

    public Element loadRect,
        arrow;
    public Label nameText,
        describeText;

    /// <summary>Shows the bubble at its icon.</summary>
    public void SetHint(UIMgr.DescribeClassHigh sac)
    {
        Object.Show();
        nameText.Text = sac.name;
        describeText.Text = sac.describe;
        Place(loadRect, arrow, sac.boxTrans, (Element)Object.Parent!);
    }

    /// <summary>Puts a bubble over its icon, or under it when the page has no room above, and aims its arrow.</summary>
    public static void Place(Element bubble, Element arrow, Element icon, Element page)
    {
        var at = icon.Center;
        var room = (Ui.Width - bubble.Width) / 2 - FromEdge;
        var x = Math.Clamp(at.X, -room, room);
        var away = (icon.Height + bubble.Height) / 2 + Apart;
        var isUnder = at.Y + away + bubble.Height / 2 > page.Center.Y + page.Height / 2;
        bubble.Position = new(x, isUnder ? at.Y - away : at.Y + away, 0);
        arrow.Turn = isUnder ? 180 : 0;
        arrow.Nudge = new Vector2(at.X - x, isUnder ? bubble.Height + ArrowOut : 0);
    }

    protected override void Frame()
    {
        if (Ui.Current.WentDown && !Ui.Current.IsOver(loadRect))
            Btn_OnCloseCLick();
    }

    public void Btn_OnCloseCLick() => Object.Hide();
}
