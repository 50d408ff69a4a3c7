using Engine;
using Protocol;

namespace Game;

/// <summary>
/// Stamina. The server's figures count; between its replies the points come back here, one after another.
/// </summary>
public sealed class PowMgr : Model<PowMgr>, IUpdate
{
    int _curPow,
        _allPow = 30;

    public int EnergyRecoveryStep { get; private set; } = 360; // seconds a point
    bool isCountDown;

    /// <summary>Whether a point is on its way back.</summary>
    public bool IsCountDown => isCountDown;

    float countDown; // seconds to the next point

    /// <summary>The seconds until the next point.</summary>
    public float GetPowNumTime => countDown;

    int surplusExchangeNum_Ad = 5;

    /// <summary>How often stamina can still be had for a video today.</summary>
    public int m_SurplusExchangeNum_Ad => surplusExchangeNum_Ad;

    int surplusExchangeNum_Diamond = 5; // left today

    /// <summary>How often stamina can still be bought for diamonds today.</summary>
    public int m_SurplusExchangeNum_Diamond => surplusExchangeNum_Diamond;

    /// <summary>Raised when the stamina or today's exchanges have changed.</summary>
    public readonly Signal refreshEvent = new();

    /// <summary>The stamina. Setting it starts or stops the countdown.</summary>
    public int curPow
    {
        get => _curPow;
        set
        {
            if (value != _curPow)
            {
                _curPow = Math.Max(value, 0);

                Count();
            }
            Analytics.SetSuperProperties();
        }
    }

    // The countdown runs exactly while something is missing.
    void Count()
    {
        if (IsFullPower())
            countDown = 0;
        else if (!isCountDown)
            countDown = EnergyRecoveryStep;
        isCountDown = !IsFullPower();
    }

    /// <summary>The stamina. It may lie above the maximum.</summary>
    public int GetNowPow() => _curPow;

    /// <summary>The maximum up to which stamina comes back by itself.</summary>
    public int GetAllPower() => _allPow;

    /// <summary>Whether the stamina is at its maximum or above.</summary>
    public bool IsFullPower() => _curPow >= _allPow;

    /// <summary>Whether there is at least that much stamina.</summary>
    public bool hasEnoughPow(int pow) => _curPow >= pow;

    /// <summary>Sets the stamina, the seconds to its next point, its maximum and the exchanges left today.</summary>
    public void LoadingData(int power, int seconds, int maxPow, int surplus_ad, int surplus_diamond)
    {
        surplusExchangeNum_Ad = surplus_ad;
        surplusExchangeNum_Diamond = surplus_diamond;
        EnergyRecoveryStep = Settings.strengthRecoverTime;
        UpdateMgr.Rigist(this);
        CheckServerPowerInfo(power, seconds, maxPow);
    }

    /// <summary>Takes from the reply to an exchange how many of each kind are left today.</summary>
    public void LoadingExchangesLeft(Json reply)
    {
        var exchanges = reply.As<PowerExchangeReply>();
        LoadingExchangesLeft(exchanges.buyStrengthAdCnt, exchanges.buyDiamondCnt);
    }

    /// <summary>Sets how often stamina can still be had for a video and for diamonds today.</summary>
    public void LoadingExchangesLeft(int videos, int diamonds)
    {
        surplusExchangeNum_Ad = videos;
        surplusExchangeNum_Diamond = diamonds;
        refreshEvent.Raise();
    }

    /// <summary>Takes the stamina from a red-point reply.</summary>
    public void CheckServerPowerInfo(Json reply)
    {
        var stamina = reply.As<RedPointCheckReply>();
        CheckServerPowerInfo(stamina.strength, stamina.strengthSeconds, stamina.maxStrength);
    }

    public void CheckServerPowerInfo(int power, int seconds, int maxPow)
    {
        _curPow = power;
        _allPow = maxPow;
        countDown = seconds;
        isCountDown = !IsFullPower();
        refreshEvent.Raise();
    }

    // Runs every frame, also in a pause. The time by which a point was overdue is dropped.
    void IUpdate.Update()
    {
        if (!isCountDown)
            return;
        countDown -= World.Current.Clock.RawDelta;
        if (countDown >= 0)
            return;
        AddPow(1, isProp: false, "NaturalAdd");
        if (isCountDown)
            countDown = EnergyRecoveryStep;
    }

    /// <summary>
    /// Adds stamina. An item (<paramref name="isProp"/>) may exceed the maximum; any other gain stops there.
    /// </summary>
    public void AddPow(int pow, bool isProp, string scene_id)
    {
        if (isProp)
            curPow = Add(curPow, pow);
        else if (!IsFullPower())
            curPow = Math.Min(curPow + pow, _allPow);
        refreshEvent.Raise();
        Analytics.DoStatistics_PowChange(pow, curPow, scene_id);
    }

    /// <summary>Takes that much stamina if there is enough, and says whether it did.</summary>
    public bool expendPow(int pow, string scene_id)
    {
        if (!hasEnoughPow(pow))
            return false;
        if (pow == 0)
            return true;
        curPow -= pow;
        Analytics.DoStatistics_PowChange(pow, curPow, scene_id);
        refreshEvent.Raise();
        return true;
    }

    /// <summary>Spends like <see cref="expendPow"/> and calls back at once with the result.</summary>
    public void Buy(int num, Action<bool> cb, string scene_id) => cb(expendPow(num, scene_id));
}
