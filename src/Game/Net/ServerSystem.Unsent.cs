/*
 * Wraps each command in a call to Send, which posts it to urlPort_Short under m_Session, so a
 * sign-in reply must have set both first. A null for the parameters goes out as an empty body.
 */
using Engine;
using Protocol;

namespace Game;

// Commands that the game does not send, since the sign-in reply or a newer command brings the same.
// The server refuses them as unknown.
public partial class ServerSystem
{
    /// <summary>
    /// Takes no amounts from the caller: all four members go out as 0.
    /// </summary>
    public WebRequest ResultCheck(Component host, Action<Json>? cb) =>
        Send(
            host,
            ServerCommand.ResultCheck,
            new
            {
                gold = 0,
                diamonds = 0,
                expr = 0,
                strength = 0,
            },
            cb
        );

    public WebRequest GetStageBoxData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetStageBoxData, parameters: null, cb);

    public WebRequest RoleTalentData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.RoleTalentData, parameters: null, cb);

    public WebRequest GetSkillCollectData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetSkillCollectData, parameters: null, cb);

    /// <summary>
    /// The same command number also arrives over the socket, where SocketClientControl takes it as
    /// a delivery.
    /// </summary>
    public WebRequest FinishOrder(Component host, Action<Json>? cb, int orderId) =>
        Send(host, ServerCommand.FinishOrder, new { orderId }, cb);

    public WebRequest FirstGiftStatue(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.FirstGiftStatue, parameters: null, cb);

    /// <summary>
    /// The round goes out under the key page, as in GetFoundationData_New.
    /// </summary>
    public WebRequest GrowthFundStatue(Component host, Action<Json>? cb, int roundId) =>
        Send(host, ServerCommand.GrowthFundStatue, new { page = roundId }, cb);

    /// <summary>
    /// The argument names become the JSON keys, so renaming one changes the message.
    /// </summary>
    public WebRequest GetFoundationAward(Component host, Action<Json>? cb, int foundationType, int index) =>
        Send(host, ServerCommand.GetFoundationAward, new { foundationType, index }, cb);
}
