using Engine;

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
        Tasks.LoadingSignInData(reply["dayNum"].Int, reply["state"].Int == 1);
        Stamina.LoadingExchangesLeft(reply);
        Boxes.LoadingBoxData(reply["boxStage"]);
        Account.LoadingTryEquipmentData(reply["tryEqt"]);
        Account.LoadingTemporaryData(reply["temporaryEnhance"]);
        Surprise.LoadingStageData(boxStart, boxEnd, reply["openReward"]);
    }
}
