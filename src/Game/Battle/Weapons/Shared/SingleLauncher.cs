namespace Game;

// One thing at a time, the first as soon as the weapon is there.
public abstract class SingleLauncher : AbstractLauncher
{
    protected float attactCd;

    // While it holds, the wait stands.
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
