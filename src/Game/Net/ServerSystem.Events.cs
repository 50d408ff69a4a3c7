using Engine;
using Protocol;

namespace Game;

// Tasks, events, mail and small rewards.
public partial class ServerSystem
{
    /// <summary>Asks for the missions and the score of the first seven days.</summary>
    public WebRequest SevenDayData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.SevenDayData, parameters: null, cb);

    /// <summary>Claims a mission of the first seven days, by its row.</summary>
    public WebRequest GetSevenDayAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetSevenDayAward, new { index }, cb);

    /// <summary>Claims a reward for the week's score, by its row.</summary>
    public WebRequest GetScoreAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.GetScoreAward, new { index }, cb);

    /// <summary>Claims a target on the page of that <see cref="Tables.SevenTargetType"/>.</summary>
    public WebRequest GetSevenDayTargetReward(Component host, Action<Json>? cb, int type, int item) =>
        Send(host, ServerCommand.GetSevenDayTargetReward, new { item, type }, cb);

    /// <summary>Asks for the page of that <see cref="Tables.SevenTargetType"/>.</summary>
    public WebRequest GetSevenDayTargetData(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.GetSevenDayTargetData, new { type }, cb);

    /// <summary>Asks for the goals.</summary>
    public WebRequest AchievementData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.AchievementData, parameters: null, cb);

    /// <summary>Claims a step of a goal.</summary>
    public WebRequest GetAchievemeAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetAchievemeAward, new { taskId }, cb);

    /// <summary>Asks for the day's tasks and points.</summary>
    public WebRequest DailyTaskData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.DailyTaskData, parameters: null, cb);

    /// <summary>Claims a task of the day.</summary>
    public WebRequest GetDailyTaskAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetDailyTaskAward, new { taskId }, cb);

    /// <summary>Claims a box for the day's points.</summary>
    public WebRequest GetDailyTaskRecordAward(Component host, Action<Json>? cb, int fIndex) =>
        Send(host, ServerCommand.GetDailyTaskRecordAward, new { fIndex }, cb);

    /// <summary>Asks for the event's tasks.</summary>
    public WebRequest ActivityTaskData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityTaskData, parameters: null, cb);

    /// <summary>Asks for what the event's tokens buy.</summary>
    public WebRequest ActivityExchangeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.ActivityExchangeData, parameters: null, cb);

    /// <summary>Claims a task of the event.</summary>
    public WebRequest GetActivityTaskAward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetActivityTaskAward, new { taskId }, cb);

    /// <summary>Buys goods with the event's tokens.</summary>
    public WebRequest BuyActivityExchangeAward(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.BuyActivityExchangeAward, new { index }, cb);

    /// <summary>Counts today as a login day, and asks for what <see cref="DayReply"/> reads.</summary>
    public WebRequest SignInData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.SignInData, parameters: null, cb);

    /// <summary>Claims today's reward of the sign-in calendar.</summary>
    public WebRequest SignInGetReward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.SignInGetReward, parameters: null, cb);

    /// <summary>Claims today's surprise box or a reward for its days.</summary>
    /// <param name="pickupType">A <see cref="SurprisePickup"/>.</param>
    /// <param name="f_value">The days that a reward is for; 2 for the daily box.</param>
    public WebRequest GetEveryDayBoxData(Component host, Action<Json>? cb, int pickupType, int f_value) =>
        Send(host, ServerCommand.GetEveryDayBoxData, new { pickupType, f_value }, cb);

    /// <summary>Makes up for a missed day of the surprise box (true), or starts its days anew (false).</summary>
    public WebRequest GetAdditionsBox(Component host, Action<Json>? cb, bool additions) =>
        Send(host, ServerCommand.GetAdditionsBox, new { additions }, cb);

    /// <summary>Asks for the surprise box event.</summary>
    public WebRequest GetSurpriseBoxData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetSurpriseBoxData, parameters: null, cb);

    /// <summary>Opens a bargain box that is paid for, or one of its companions.</summary>
    public WebRequest BuyBox(Component host, Action<Json>? cb, string boxId, Action<ServerResult>? resultCb = null) =>
        Send(host, ServerCommand.BuyBox, new { boxId }, cb, resultCb);

    /// <summary>Asks for the lucky wheel.</summary>
    public WebRequest GetLuckyTurntableData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetLuckyTurntableData, parameters: null, cb);

    /// <summary>Makes the spin that was paid for.</summary>
    public WebRequest BuyLuckyTurntable(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.BuyLuckyTurntable, parameters: null, cb, resultCb);

    /// <summary>Asks for the ranking.</summary>
    public WebRequest GetPaidLeaderboardData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPaidLeaderboardData, parameters: null, cb);

    /// <summary>Claims the ranking's box.</summary>
    public WebRequest GetPaidLeaderboardBox(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPaidLeaderboardBox, parameters: null, cb);

    /// <summary>Hatches the golden egg.</summary>
    public WebRequest OpenGoldEgg(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.OpenGoldEgg, parameters: null, cb);

    /// <summary>Asks for the daily raffle. A closed one answers without data.</summary>
    public WebRequest Raffle_LoadData(Component host, Action<Json>? cb, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.Raffle_LoadData, parameters: null, cb, resultCb);

    /// <summary>Draws in the daily raffle.</summary>
    /// <param name="type">A <see cref="RaffleDrawType"/>.</param>
    public WebRequest Raffle_Run(Component host, Action<Json>? cb, Action<ServerResult>? result, int type) =>
        Send(host, ServerCommand.Raffle_Run, new { type }, cb, result);

    /// <summary>Asks for the ticket raffle's board and tickets.</summary>
    public WebRequest GetNewRaffleData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRaffleData, parameters: null, cb);

    /// <summary>Draws with one ticket or five.</summary>
    public WebRequest NewRaffleTicketReward(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int times
    ) => Send(host, ServerCommand.NewRaffleTicketReward, new { times }, cb, resultCb);

    /// <summary>Buys so many tickets for diamonds.</summary>
    public WebRequest BuyNewRaffleTicket(Component host, Action<Json>? cb, int num) =>
        Send(host, ServerCommand.BuyNewRaffleTicket, new { num }, cb);

    /// <summary>Asks how often each pack of tickets was bought.</summary>
    public WebRequest GetNewRaffleGiftData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetNewRaffleGiftData, parameters: null, cb);

    /// <summary>Asks for one class of the ticket raffle's tasks.</summary>
    public WebRequest GetNewRaffleTaskData(Component host, Action<Json>? cb, int taskClass) =>
        Send(host, ServerCommand.GetNewRaffleTaskData, new { taskClass }, cb);

    /// <summary>Claims a step of a raffle task. Despite its name, the id is that step's row.</summary>
    public WebRequest GetNewRaffleTaskReward(Component host, Action<Json>? cb, int taskId) =>
        Send(host, ServerCommand.GetNewRaffleTaskReward, new { taskId }, cb);

    /// <summary>Asks for the letters in a language, such as "us" or "zh-CN".</summary>
    public WebRequest GetRoleMailList(Component host, Action<Json>? cb, string language) =>
        Send(host, ServerCommand.GetRoleMailList, new { language }, cb);

    /// <summary>Claims the attachments of the letter with this unique id.</summary>
    public WebRequest ReadRoleMail(Component host, Action<Json>? cb, int index) =>
        Send(host, ServerCommand.ReadRoleMail, new { id = index }, cb);

    /// <summary>Asks for the wait until the next free box.</summary>
    public WebRequest GetFreeBoxData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFreeBoxData, parameters: null, cb);

    /// <summary>Claims the free box.</summary>
    public WebRequest GetFreeBoxAward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetFreeBoxAward, parameters: null, cb);

    /// <summary>Exchanges the chests' points for a star piece.</summary>
    public WebRequest BoxScore_Reward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.BoxScore_Reward, parameters: null, cb);

    /// <summary>Claims what a gift code brings.</summary>
    public WebRequest RedeemCode(Component host, Action<Json>? cb, string cdkey, Action<ServerResult>? resultCb) =>
        Send(host, ServerCommand.RedeemCode, new { cdkey }, cb, resultCb);

    /// <summary>Claims a feature's one gift for a video. The server decides the amount.</summary>
    public WebRequest GetModuleVedioReward(Component host, Action<Json>? cb, int moduleId, int num) =>
        Send(host, ServerCommand.GetModuleVedioReward, new { moduleId, num }, cb);
}
