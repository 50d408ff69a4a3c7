using System.Numerics;
using Engine;

namespace Game;

// A bubble over an icon: what is it, what does it do. A press anywhere else closes it.
public sealed class UISkillDesHint : Component
{
    const float Above = 30, FromEdge = 16;

    public Element loadRect, arrow;
    public Label nameText, describeText;

    public void SetHint(UIMgr.DescribeClassHigh sac)
    {
        Object.Show();
        (nameText.Text, describeText.Text) = (sac.name, sac.describe);
        var icon = sac.boxTrans.Center;
        var room = (Ui.Width - loadRect.Width) / 2 - FromEdge;
        var x = Math.Clamp(icon.X, -room, room);
        loadRect.Position = new(x, icon.Y + (sac.boxTrans.Height + loadRect.Height) / 2 + Above, 0);
        arrow.Nudge = new Vector2(icon.X - x, 0);
    }

    protected override void Frame()
    {
        if (Ui.Current.WentDown && !Ui.Current.IsOver(loadRect)) Btn_OnCloseCLick();
    }

    public void Btn_OnCloseCLick() => Object.Hide();
}
