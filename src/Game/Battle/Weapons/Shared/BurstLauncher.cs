using Engine;

namespace Game;

/// <summary>The cycle of most weapons: a wait, then a burst of shots, one a moment after the other.</summary>
public abstract class BurstLauncher : AbstractLauncher
{
    /// <summary>The seconds between two shots of a burst.</summary>
    protected float comboInterval = 0.3f;
    protected bool isCombo;

    /// <summary>How many shots of this burst have left.</summary>
    protected int comboTime;

    /// <summary>The seconds waited since the last burst.</summary>
    protected float attactCd;
    double comboCd; // when the next shot is due

    /// <summary>True fires on the fixed tick of 0.02 s, as worn weapons do; false fires with the frame.</summary>
    protected virtual bool IsOnBeat => false;

    /// <summary>
    /// Whether the interval after the last shot still belongs to the burst, so that the wait begins later.
    /// </summary>
    protected virtual bool IsRestingAfterLast => false;

    /// <summary>Whether the first burst comes as soon as the weapon is gained, without a wait.</summary>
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

    /// <summary>Begins a burst, whose first shot is due at once.</summary>
    protected virtual void StartBurst()
    {
        isCombo = true;
        comboTime = 0;
        comboCd = 0;
    }

    /// <summary>Lets the next shot of the burst wait so many seconds.</summary>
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
