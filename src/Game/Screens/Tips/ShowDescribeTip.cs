using Engine;

namespace Game;

/// <summary>A bubble that describes a touched icon. Its parameter is a <see cref="UIMgr.DescribeClass"/>.</summary>
public sealed class ShowDescribeTip : ScreenCycle
{
    public Element loadRect,
        arrow;
    public Label describeText;

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not UIMgr.DescribeClass about)
            return;
        describeText.Text = about.describe;
        Bubbles.Place(loadRect, arrow, about.boxTrans);
    }

    protected override void Frame()
    {
        if (Ui.Current.WentDown && !Ui.Current.IsOver(loadRect))
            Object.Hide();
    }
}
