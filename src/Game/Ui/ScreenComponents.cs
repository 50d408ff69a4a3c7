using Engine;

namespace Game;

/// <summary>Stands on the root of every screen and shows or hides it.</summary>
public abstract class AbstractUIWindow : Component
{
    public virtual void Show()
    {
        // A screen that is shown while it closes begins anew, or it would vanish a moment later.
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

/// <summary>A screen that is opened with one value.</summary>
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

/// <summary>
/// The class of a dialog or tip. It fills itself when it is enabled, or when its parameter comes, from the models
/// and tables. What must happen when it closes stands in Disabled: other screens may hide it too.
/// </summary>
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

    /// <summary>
    /// Gets the value that the screen is shown with, after Enabled, and each new one while it is open.
    /// </summary>
    protected virtual void OnSetParams(Params param) { }

    /// <summary>Called in place of <see cref="OnSetParams"/> for a showing without a value.</summary>
    protected virtual void OnNoParams() { }

    /// <summary>
    /// Lets no press close the screen for so long: a press may still be meant for what was there before.
    /// </summary>
    protected void StayOpen(float seconds, TimeKind kind = TimeKind.Real) => stay = After(seconds, () => { }, kind);

    protected bool isWaiting => stay.IsRunning;

    public virtual void Btn_OnCloseClick()
    {
        if (!isWaiting)
            Object.Hide();
    }
}

/// <summary>The pop with which a panel opens, each time it is shown, and closes.</summary>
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

    /// <summary>Plays the closing animation, and hides the screen at its end.</summary>
    public void Hide(bool isGuide = false)
    {
        if (IsClosing)
            return;
        IsClosing = true;
        m_Sequence = Motions.Close(target, Object.Hide);
        Sounds.PlaySoundByType(SoundType.OpenDlg);
    }
}
