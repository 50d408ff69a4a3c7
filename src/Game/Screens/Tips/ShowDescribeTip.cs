using Engine;

namespace Game;

/// <summary>A bubble that describes a touched icon. Its parameter is a <see cref="UIMgr.DescribeClass"/>.</summary>
public sealed class ShowDescribeTip : ScreenCycle
{
    public Element loadRect,
        arrow;
    public Label describeText;

    [NonSerialized]
    Element? icon;

    protected override void OnSetParams(Params param)
    {
        if (param.Getobject() is not UIMgr.DescribeClass about)
            return;
        icon = about.boxTrans;
        describeText.Text = about.describe;
        Bubbles.Place(loadRect, arrow, icon);
    }

    protected override void Frame()
    {
        if (UISkillDesHint.IsPressBeside(loadRect, icon))
            Object.Hide();
    }
}
