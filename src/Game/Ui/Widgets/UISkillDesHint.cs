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

    [NonSerialized]
    Element? about;

    /// <summary>Shows the bubble at its icon.</summary>
    public void SetHint(UIMgr.DescribeClassHigh sac)
    {
        Object.Show();
        about = sac.boxTrans;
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
        if (IsPressBeside(loadRect, about))
            Btn_OnCloseCLick();
    }

    /// <summary>
    /// Whether a press begins beside a bubble and its icon. The second click of a double click on the icon must not close
    /// what the first has opened.
    /// </summary>
    public static bool IsPressBeside(Element bubble, Element? icon) =>
        Ui.Current.WentDown
        && !Ui.Current.IsOver(bubble)
        && !(icon.IsThere() && Ui.Current.IsOver(icon.GetInParents<Button>() ?? icon));

    public void Btn_OnCloseCLick() => Object.Hide();
}
