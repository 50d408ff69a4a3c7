using Engine;
using Protocol;

namespace Game;

/// <summary>
/// Reads what the server tells of the present day. It comes with the sign-in, and again with a new day's first reply.
/// </summary>
public static class DayReply
{
    /// <summary>
    /// Hands each model its part. The surprise box's dates are not among it, so the caller names them.
    /// </summary>
    public static void Load(Json reply, string boxStart, string boxEnd)
    {
        var day = reply.As<SignInDataReply>();
        Tasks.LoadingSignInData(day.dayNum, day.state == 1);
        Stamina.LoadingExchangesLeft(day.buyStrengthAdCnt, day.buyDiamondCnt);
        Boxes.LoadingBoxData(day.boxStage);
        Account.LoadingTryEquipmentData(day.tryEqt);
        Account.LoadingTemporaryData(day.temporaryEnhance);
        Surprise.LoadingStageData(boxStart, boxEnd, day.openReward);
    }
}
