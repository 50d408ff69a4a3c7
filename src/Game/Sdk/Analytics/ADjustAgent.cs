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
    /// <summary>Reports a milestone.</summary>
    public void ADjustEventCustom(AdjustEventName eventName)
    {
        if (Enum.IsDefined(eventName))
            KV.Trigger(eventName.ToString());
    }
}
