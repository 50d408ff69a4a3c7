using Engine;

namespace Game;

/// <summary>The cycle of most weapons: a wait, then a burst of shots, one a moment after the other.</summary>
public abstract class BurstLauncher : AbstractLauncher
{
    protected float comboInterval = 0.3f;
    protected bool isCombo;
    protected int comboTime; // shots of this burst so far
    protected float attactCd; // seconds waited
    double comboCd; // when the next shot is due

    // Equipment weapons fire on the fixed beat of 0.02 s, the others with the frame.
    protected virtual bool IsOnBeat => false;

    // Whether the interval after the last shot still belongs to the burst, so that the wait begins later.
    protected virtual bool IsRestingAfterLast => false;

    // Whether the first burst comes as soon as the weapon is gained, without a wait.
    protected virtual bool IsReadyAtOnce => true;
    protected virtual bool IsRested => attactCd >= info.cd - Hair;
    protected virtual int ShotsOfBurst => info.num;

    public override void InitData()
    {
        OnRefresh();
        isCombo = false;
        attactCd = 0;
        if (IsReadyAtOnce)
            StartBurst();
    }

    protected virtual void StartBurst()
    {
        isCombo = true;
        comboTime = 0;
        comboCd = 0;
    }

    protected void DelayBurst(float seconds) => comboCd = Clock.GameTime + seconds;

    /// <summary>Releases one shot of the burst. False when there is nothing to aim at: the burst then waits.</summary>
    protected abstract bool Shoot();

    protected override void Frame()
    {
        if (!IsOnBeat)
            Advance();
    }

    protected override void Tick()
    {
        if (IsOnBeat)
            Advance();
    }

    void Advance()
    {
        if (!GameState.IsPlaying || Clock.Delta == 0)
            return;
        if (isCombo && Clock.GameTime >= comboCd - Hair)
            Burst();
        if (isCombo)
            return;
        attactCd += Clock.Delta;
        if (!IsRested)
            return;
        attactCd = 0;
        StartBurst();
    }

    void Burst()
    {
        if (comboTime < ShotsOfBurst)
        {
            if (!Shoot())
                return;
            comboTime++;
            DelayBurst(comboInterval);
            if (IsRestingAfterLast)
                return;
        }
        if (comboTime >= ShotsOfBurst)
            isCombo = false;
    }
}
