using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The overlay: toasts, flying icons, banners and flashes above all screens. It takes no presses. Everything on it runs
/// in real time, except the banners of a run and the stamina that it costs.
/// </summary>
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

    /// <summary>
    /// Shows a toast that rises from an element, or from the middle without one. Several may be up at once.
    /// </summary>
    public void ShowCommonTipsEffect(Element? startTrans, string str) => Toast(commonTipsGo, startTrans, str);

    /// <summary>Shows a toast that rises from the middle of the screen.</summary>
    public void ShowCommonTipsEffect(string str) => Toast(commonTipsGo, startTrans: null, str);

    /// <summary>Shows the text of an id as a toast that rises from the middle of the screen.</summary>
    public void ShowCommonTipsEffect(int textId) => Toast(commonTipsGo, startTrans: null, Texts.Lookup(textId));

    /// <summary>Shows a toast in the look of an error.</summary>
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

    /// <summary>Shows the stamina that a run costs, and calls back when the figure has risen.</summary>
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

    // The network code and the models cannot call the overlay, so they ask for toasts through Notices.
    protected override void Created()
    {
        HearAlways(Notices.Instance.Toast, text => ShowCommonTipsEffect_Other(startTrans: null, text));
        HearAlways(Notices.Instance.Hint, ShowCommonTipsEffect);
    }
}

/// <summary>The text of a toast or of a run's cost.</summary>
public sealed class ShowTitleText : Component
{
    public Label hintText;

    public void ShowTitleTextStr(string str) => hintText.Text = str;
}
