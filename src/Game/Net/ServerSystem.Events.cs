using Engine;
using Protocol;
using Tables;

namespace Game;

// Tasks, events, mail and small rewards.
public partial class ServerSystem
{
    public WebRequest SevenDayData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.SevenDayData, null, cb);

    public WebRequest GetSevenDayAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetSevenDayAward, new { index }, cb);

    public WebRequest GetScoreAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetScoreAward, new { index }, cb);

    public WebRequest GetSevenDayTargetReward(Component host, Action<Json>? cb, int type, int item) =>
        Send(host, ServerCommand.GetSevenDayTargetReward, new { item, type }, cb);

    public WebRequest GetSevenDayTargetData(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.GetSevenDayTargetData, new { type }, cb);

    public WebRequest AchievementData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.AchievementData, null, cb);

    public WebRequest GetAchievemeAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetAchievemeAward, new { taskId }, cb);

    public WebRequest DailyTaskData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.DailyTaskData, null, cb);

    public WebRequest GetDailyTaskAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetDailyTaskAward, new { taskId }, cb);

    public WebRequest GetDailyTaskRecordAward(Component host, Action<Json>? cb, int fIndex) =>
        Send(host, ServerCommand.GetDailyTaskRecordAward, new { fIndex }, cb);

    public WebRequest ActivityTaskData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityTaskData, null, cb);

    public WebRequest ActivityExchangeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityExchangeData, null, cb);

    public WebRequest GetActivityTaskAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetActivityTaskAward, new { taskId }, cb);

    public WebRequest BuyActivityExchangeAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuyActivityExchangeAward, new { index }, cb);

    public WebRequest SignInData(Component host, Action<Json>? cb) => Send(host, ServerCommand.SignInData, null, cb);

    public WebRequest SignInGetReward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.SignInGetReward, null, cb);

    /// <param name="pickupType">A <see cref="SurprisePickup"/>.</param>
    /// <param name="f_value">The days that a reward is for; 2 for the daily box.</param>
    public WebRequest GetEveryDayBoxData(Component host, Action<Json>? cb, int pickupType, int f_value) =>
        Send(host, ServerCommand.GetEveryDayBoxData, new { pickupType, f_value }, cb);

    public WebRequest GetAdditionsBox(Component host, Action<Json>? cb, bool additions) =>
        Send(host, ServerCommand.GetAdditionsBox, new { additions }, cb);

    public WebRequest GetSurpriseBoxData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetSurpriseBoxData, null, cb);

    public WebRequest BuyBox(Component host, Action<Json>? cb, string boxId) =>
        Send(host, ServerCommand.BuyBox, new { boxId }, cb);

    public WebRequest GetLuckyTurntableData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetLuckyTurntableData, null, cb);

    public WebRequest BuyLuckyTurntable(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.BuyLuckyTurntable, null, cb, resultCb);

    public WebRequest GetPaidLeaderboardData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPaidLeaderboardData, null, cb);

    public WebRequest GetPaidLeaderboardBox(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPaidLeaderboardBox, null, cb);

    public WebRequest OpenGoldEgg(Component host, Action<Json>? cb) => Send(host, ServerCommand.OpenGoldEgg, null, cb);

    public WebRequest Raffle_LoadData(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.Raffle_LoadData, null, cb, resultCb);

    /// <param name="type">A <see cref="RaffleDrawType"/>.</param>
    public WebRequest Raffle_Run(Component host, Action<Json>? cb, Action<ServerResult>? result, int type) =>
        Send(host, ServerCommand.Raffle_Run, new { type }, cb, result);

    public WebRequest GetNewRaffleData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRaffleData, null, cb);

    public WebRequest NewRaffleTicketReward(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int times
    ) => Send(host, ServerCommand.NewRaffleTicketReward, new { times }, cb, resultCb);

    public WebRequest BuyNewRaffleTicket(Component host, Action<Json>? cb, int num) =>
        Send(host, ServerCommand.BuyNewRaffleTicket, new { num }, cb);

    public WebRequest GetNewRaffleGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRaffleGiftData, null, cb);

    public WebRequest GetNewRaffleTaskData(Component host, Action<Json>? cb, int taskClass) =>
        Send(host, ServerCommand.GetNewRaffleTaskData, new { taskClass }, cb);

    public WebRequest GetNewRaffleTaskReward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetNewRaffleTaskReward, new { taskId }, cb);

    public WebRequest GetRoleMailList(Component host, Action<Json>? cb, string language) =>
        Send(host, ServerCommand.GetRoleMailList, new { language }, cb);

    public WebRequest ReadRoleMail(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.ReadRoleMail, new { id = index }, cb);

    public WebRequest GetFreeBoxData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFreeBoxData, null, cb);

    public WebRequest GetFreeBoxAward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFreeBoxAward, null, cb);

    public WebRequest BoxScore_Reward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.BoxScore_Reward, null, cb);

    public WebRequest RedeemCode(Component host, Action<Json>? cb, string cdkey, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.RedeemCode, new { cdkey }, cb, resultCb);

    public WebRequest GetModuleVedioReward(Component host, Action<Json>? cb, int moduleId, int num) =>
        Send(host, ServerCommand.GetModuleVedioReward, new { moduleId, num }, cb);
}
