using Engine;

namespace Game;

// Stands on the root of every screen and shows or hides it.
public abstract class AbstractUIWindow : Component
{
    public virtual void Show()
    {
        // Called for while it closes: it begins anew, instead of vanishing a moment later.
        if (Get<DlgAction>() is { IsClosing: true })
            Object.Hide();
        Object.Show();
    }

    public virtual void Hide()
    {
        if (Get<DlgAction>() is { IsActive: true } pop)
            pop.Hide();
        else
            Object.Hide();
    }
}

public sealed class NewUIWindow : AbstractUIWindow
{
    public UIWindowID window;
}

// A screen that is opened with one value.
public abstract class NewUIScreen : AbstractUIWindow
{
    [NonSerialized]
    public Params? mParam;
    public event Action<Params?>? onParamChange;

    protected override void Created()
    {
        if (Get<ScreenCycle>() is { } script)
            onParamChange += script.Take;
    }

    // A shop, an award or a lost session may come over a run: the fight must not go on behind it.
    protected override void Enabled()
    {
        if (Halts.IsRunOn && Get<RunScreen>() == null)
            Halts.Instance.Begin(this);
    }

    protected override void Disabled() => Halts.Instance.End(this);

    public void SetParam(Params? param)
    {
        mParam = param;
        onParamChange?.Invoke(param);
    }

    internal void Reopen()
    {
        if (!IsActive || Get<DlgAction>() is { IsClosing: true })
            return;
        Object.Hide();
        Show();
        SetParam(mParam);
    }
}

public sealed class NewUIDlg : NewUIScreen
{
    public UIDlgId dlg;
}

public sealed class NewUITip : NewUIScreen
{
    public UITipId tip;
}

// The class of a dialog or tip. It fills itself when it is enabled, or when its parameter comes, from the models and tables.
// What must happen when it closes stands in Disabled: other screens may hide it too.
public abstract class ScreenCycle : Component
{
    [NonSerialized]
    Routine stay;

    internal void Take(Params? param)
    {
        if (param != null)
            OnSetParams(param);
        else
            OnNoParams();
    }

    // Inside the call that shows it, after Enabled; again for each new value while it is open.
    protected virtual void OnSetParams(Params param) { }

    /// <summary>Called in place of <see cref="OnSetParams"/> for a showing without a value.</summary>
    protected virtual void OnNoParams() { }

    // So long no press closes it: the last one may have been meant for what was there before.
    protected void StayOpen(float seconds, TimeKind kind = TimeKind.Real) => stay = After(seconds, () => { }, kind);

    protected bool isWaiting => stay.IsRunning;

    public virtual void Btn_OnCloseClick()
    {
        if (!isWaiting)
            Object.Hide();
    }
}

// The pop with which a panel opens, each time it is shown, and closes.
public sealed class DlgAction : Component
{
    public Element target;

    [NonSerialized]
    Tween m_Sequence;

    public bool IsClosing { get; private set; }

    protected override void Enabled() => Show();

    protected override void Disabled()
    {
        IsClosing = false;
        m_Sequence.Kill();
        target.Zoom = 1;
    }

    public void Show()
    {
        IsClosing = false;
        m_Sequence = Motions.Open(target);
        Sounds.PlaySoundByType(SoundType.OpenDlg);
    }

    // Hides the screen at its end.
    public void Hide(bool isGuide = false)
    {
        if (IsClosing)
            return;
        IsClosing = true;
        m_Sequence = Motions.Close(target, Object.Hide);
        Sounds.PlaySoundByType(SoundType.OpenDlg);
    }
}
