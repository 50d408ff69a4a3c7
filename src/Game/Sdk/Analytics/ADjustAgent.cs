using Engine;

namespace Game;

/// <summary>Milestones of a player; the name is what is sent.</summary>
public enum AdjustEventName
{
    Chapter1_success,
    Chapter2_success,
    Chapter3_success,
    Chapter5_success,
    Chapter6_success,
    NewUserPay,
    BuyFirstGift,
    BuyHighMonthCard,
    BuyGoldFoundation,
    ADS_10,
    ADS_20,
    ADS_40,
    UserLevel_5,
    UserLevel_10,
    UserLevel_20,
    UserLevel_40,
    UserLevel_60,
    RevenueNum,
    VideoShow,
    LogInDay_01,
    LogInDay_02,
    LogInDay_03,
    LogInDay_07,
}

/// <summary>Hands milestones to the publisher's SDK, whether analytics is on or not.</summary>
public sealed class ADjustAgent : Single<ADjustAgent>
{
    readonly List<AdjustEventName> early = []; // raised before the SDK has started, which would drop them

    /// <summary>Reports a milestone, or keeps it until the SDK has started.</summary>
    public void ADjustEventCustom(AdjustEventName eventName)
    {
        if (!Enum.IsDefined(eventName))
            return;
        if (KV.HasStarted)
            KV.Trigger(eventName.ToString());
        else
            early.Add(eventName);
    }

    /// <summary>Reports what was kept. The SDK has started.</summary>
    public void SendEarly()
    {
        foreach (var eventName in early)
            KV.Trigger(eventName.ToString());
        early.Clear();
    }
}
