using System.Numerics;
using Engine;

namespace Game;

// What flies, rises or flashes above all screens and takes no presses. Only the stamina text stands still in a pause.
public sealed partial class UIDynamicEffectMgr : SceneSingle<UIDynamicEffectMgr>
{
    // Hidden templates.
    public ShowTitleText commonTipsGo,
        otherTipsGo,
        m_powerDownGo;

    public float toastSeconds = 1,
        toastRise = 100;

    static T Copy<T>(T template, SceneObject parent, Vector2 at)
        where T : Component
    {
        var copy = (Element)template.Object.Clone(parent);
        copy.AnchoredPosition = at;
        copy.Show();
        return copy.Get<T>()!;
    }

    // A line that rises from the element that was touched, or from the middle. Each shows at once, whatever else does.
    public void ShowCommonTipsEffect(Element? startTrans, string str) => Toast(commonTipsGo, startTrans, str);

    public void ShowCommonTipsEffect(string str) => Toast(commonTipsGo, null, str);

    public void ShowCommonTipsEffect(int textId) => Toast(commonTipsGo, null, Texts.Lookup(textId));

    // The same for what went wrong.
    public void ShowCommonTipsEffect_Other(Element? startTrans, string str) => Toast(otherTipsGo, startTrans, str);

    void Toast(ShowTitleText template, Element? startTrans, string str)
    {
        var from = UIAnchoredPositionChange(startTrans.IsThere() ? startTrans : centerTrans);
        var toast = Copy(template, Object, from);
        toast.ShowTitleTextStr(str);
        var element = (Element)toast.Object;
        // Text of any length stays on the screen.
        var room = Math.Max((Ui.Width - element.Width) / 2 - 10, 0);
        from.X = Math.Clamp(from.X, -room, room);
        element.AnchoredPosition = from;
        Tween.Anchored(element, from + new Vector2(0, toastRise), toastSeconds).Real().Then(element.Destroy);
        Tween.Alpha(element, 0, toastSeconds * .25f).Delay(toastSeconds * .75f).Real();
    }

    // The stamina that a run costs; then the run.
    public void CreatePowerEffect(Action? cb, int num)
    {
        var text = Copy(m_powerDownGo, Object, default);
        text.ShowTitleTextStr("-" + num);
        Tween
            .Anchored((Element)text.Object, new(0, 100), .7f)
            .Then(() =>
            {
                text.Object.Destroy();
                cb?.Invoke();
            });
    }

    // The rooms below ask for these by other ways.
    protected override void Created()
    {
        HearAlways(Notices.Instance.Toast, text => ShowCommonTipsEffect_Other(null, text));
        HearAlways(Notices.Instance.Hint, ShowCommonTipsEffect);
    }
}

// A text that is copied and set.
public sealed class ShowTitleText : Component
{
    public Label hintText;

    public void ShowTitleTextStr(string str) => hintText.Text = str;
}
