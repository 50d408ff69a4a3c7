namespace Game;

/// <summary>A weapon that releases one thing after each wait, the first as soon as it is gained.</summary>
public abstract class SingleLauncher : AbstractLauncher
{
    /// <summary>The seconds waited since the last release.</summary>
    protected float attactCd;

    /// <summary>True while the last release is still at work; the wait does not run then.</summary>
    protected virtual bool IsBusy => false;

    public override void InitData()
    {
        OnRefresh();
        attactCd = info.cd;
    }

    protected abstract void Release();

    protected override void Frame()
    {
        if (!GameState.IsPlaying || IsBusy)
            return;
        attactCd += Clock.Delta;
        if (attactCd < info.cd - Hair)
            return;
        attactCd = 0;
        Release();
    }
}
