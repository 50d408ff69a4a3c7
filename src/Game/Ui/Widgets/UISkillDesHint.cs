using System.Numerics;
using Engine;

namespace Game;

// A bubble over an icon, or under it where the page ends above: what is it, what does it do. A press anywhere else closes it.
public sealed class UISkillDesHint : Component
{
    const float Apart = 30,
        FromEdge = 16,
        ArrowOut = 26;

    public Element loadRect,
        arrow;
    public Label nameText,
        describeText;

    public void SetHint(UIMgr.DescribeClassHigh sac)
    {
        Object.Show();
        nameText.Text = sac.name;
        describeText.Text = sac.describe;
        var icon = sac.boxTrans.Center;
        var room = (Ui.Width - loadRect.Width) / 2 - FromEdge;
        var x = Math.Clamp(icon.X, -room, room);
        var away = (sac.boxTrans.Height + loadRect.Height) / 2 + Apart;
        var page = (Element)Object.Parent!;
        var isUnder = icon.Y + away + loadRect.Height / 2 > page.Center.Y + page.Height / 2;
        loadRect.Position = new(x, isUnder ? icon.Y - away : icon.Y + away, 0);
        arrow.Turn = isUnder ? 180 : 0;
        arrow.Nudge = new Vector2(icon.X - x, isUnder ? loadRect.Height + ArrowOut : 0);
    }

    protected override void Frame()
    {
        if (Ui.Current.WentDown && !Ui.Current.IsOver(loadRect))
            Btn_OnCloseCLick();
    }

    public void Btn_OnCloseCLick() => Object.Hide();
}
