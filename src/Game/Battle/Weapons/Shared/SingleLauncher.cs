namespace Game;

/// <summary>A weapon that releases one thing after each wait, the first as soon as it is gained.</summary>
public abstract class SingleLauncher : AbstractLauncher
{
    protected float attactCd;

    // The wait stands still while the last release is still at work.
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
