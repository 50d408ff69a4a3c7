using System.Globalization;
using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The new player's week: missions of seven days, a score with rewards, and targets for logins and purchases.
/// </summary>
public sealed class SevenDayDataMgr : Model<SevenDayDataMgr>
{
    /// <summary>How far one mission is.</summary>
    public sealed record TaskRecord
    {
        /// <summary>Its day, its number on that day, and how much of it is done.</summary>
        public int day,
            missionId,
            num;

        /// <summary>Its <see cref="ClaimState"/>.</summary>
        public int stateId;
    }

    /// <summary>What the bubble beside a closed box shows: a title, the box and its contents.</summary>
    public sealed class ScoreAwardClass
    {
        /// <summary>The text id of the bubble's title.</summary>
        public int titleId;

        /// <summary>The box at which the bubble points.</summary>
        public Element? boxTrans;

        /// <summary>What the box holds.</summary>
        public List<PropItem> itemList = [];
    }

    public List<int> scoreRewardList { get; private set; } = []; // the rewards for the score that are taken
    public List<TaskRecord> taskRecordList { get; private set; } = [];
    int scoreRecord;

    /// <summary>The week's score.</summary>
    public int GetCurScore() => scoreRecord;

    int curDay = 1;

    /// <summary>The day of the week that has come, from 1 to 7.</summary>
    public int GetCurDay() => curDay;

    int remainTime; // seconds, as received

    /// <summary>The seconds that the week had left when the server last told.</summary>
    public int GetRemainTime() => remainTime;

    // The targets whose reward was taken, by page. A page is there once its reply has come.
    public Dictionary<int, List<int>> targetAwardDic { get; private set; } = [];
    public Dictionary<int, int> buyRecordDic { get; private set; } = []; // purchases by pay id
    float accumulatedRecharge;

    /// <summary>The dollars spent during the week.</summary>
    public float GetAccumulatedRecharge => accumulatedRecharge;

    int maxTargetDay; // logins that count

    /// <summary>The login days that count towards the targets.</summary>
    public int GetMaxTargetDay => maxTargetDay;

    /// <summary>Raised when a page was loaded, or something was claimed or bought.</summary>
    public readonly Signal OnSevenDayRefreshAction = new();

    SevenTargetConfig targetConfig = null!;

    public SevenDayDataMgr() => LoadingConfigData();

    /// <summary>Takes the tables from their holder: at creation, and again whenever they have been replaced.</summary>
    public void LoadingConfigData() => targetConfig = Config._SevenTargetConfig;

    /// <summary>Replaces missions, score and day with the server's.</summary>
    public void LoadingData_Server(Json reply)
    {
        var week = reply.As<SevenDayDataReply>();
        scoreRewardList = week.active7RateReward;
        taskRecordList = week.taskList.ConvertAll(task => new TaskRecord
        {
            day = task.dayNum,
            missionId = task.mission,
            num = task.num,
            stateId = task.state,
        });
        scoreRecord = week.active7DayRate;
        curDay = week.dayNum;
        remainTime = week.remainTime;
        Changed();
    }

    void Changed()
    {
        OnSevenDayRefreshAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>Takes the page of that <see cref="SevenTargetType"/> from the server.</summary>
    public void LoadingNewTargetData(Json reply, int type)
    {
        switch (type)
        {
            case SevenTargetType.Logins:
                var logins = reply.As<SevenDayLoginsReply>();
                targetAwardDic[type] = logins.items;
                maxTargetDay = logins.maxDay;
                break;
            case SevenTargetType.MoneySpent:
                var money = reply.As<SevenDayMoneyReply>();
                accumulatedRecharge = float.Parse(money.chargeCount, CultureInfo.InvariantCulture);
                targetAwardDic[type] = money.items;
                break;
            case SevenTargetType.Packs:
                buyRecordDic = reply.As<SevenDayPacksReply>().items;
                break;
        }
        OnSevenDayRefreshAction.Raise();
    }

    /// <summary>Takes the seconds that the week has left from the sign-in.</summary>
    public void LoadingTaskRemainTime(int time) => remainTime = time;

    /// <summary>Adds to the week's score.</summary>
    public void AddCurScore(int num) => scoreRecord = Add(scoreRecord, num);

    /// <summary>Whether this reward for the score has been taken.</summary>
    public bool GetScoreAwardState(int index) => scoreRewardList.Contains(index);

    /// <summary>Marks a reward for the score as taken.</summary>
    public void AddScoreAwardState(int index)
    {
        if (GetScoreAwardState(index))
            return;
        scoreRewardList.Add(index);
        Changed();
    }

    /// <summary>A copy of that mission, if it has been loaded.</summary>
    public TaskRecord? GetTaskRecord(int day, int mission) => Find(day, mission) is { } task ? task with { } : null;

    TaskRecord? Find(int day, int mission) => taskRecordList.Find(task => task.day == day && task.missionId == mission);

    /// <summary>Marks a mission's reward as taken.</summary>
    public void SetTaskRecord(int day, int mission)
    {
        if (Find(day, mission) is { } task)
            task.stateId = ClaimState.Claimed;
        Changed();
    }

    /// <summary>Whether a mission of that day waits to be claimed.</summary>
    public bool IsHaveFinishTask(int day) =>
        taskRecordList.Exists(task => task.day == day && task.stateId == ClaimState.Done);

    bool IsReached(SevenTargetInfo target) =>
        target.taskType switch
        {
            SevenTargetType.Logins => maxTargetDay >= target.value,
            SevenTargetType.MoneySpent => accumulatedRecharge >= target.value,
            _ => false,
        };

    /// <summary>The <see cref="ClaimState"/> of a target on the page of that <see cref="SevenTargetType"/>.</summary>
    public int GetSevenTargetState(int taskType, int taskId)
    {
        if (!targetAwardDic.TryGetValue(taskType, out var taken))
            return ClaimState.Open;
        if (taken.Contains(taskId))
            return ClaimState.Claimed;
        return targetConfig.GetInfo(taskType, taskId) is { } target && IsReached(target)
            ? ClaimState.Done
            : ClaimState.Open;
    }

    /// <summary>Marks a target's reward as taken.</summary>
    public void GetTargetTaskReward(int taskType, int taskId)
    {
        if (!targetAwardDic.TryGetValue(taskType, out var taken) || taken.Contains(taskId))
            return;
        taken.Add(taskId);
        OnSevenDayRefreshAction.Raise();
    }

    /// <summary>How often that pack was bought.</summary>
    public int GetGiftBuyTimes(int payId) => buyRecordDic.GetValueOrDefault(payId);

    /// <summary>Counts a bought pack.</summary>
    public void BuyGift(int payId)
    {
        buyRecordDic[payId] = GetGiftBuyTimes(payId) + 1;
        OnSevenDayRefreshAction.Raise();
    }

    /// <summary>Adds a purchase, in dollars, to what was spent during the week.</summary>
    public void AddAccumulatedRecharge(float price)
    {
        accumulatedRecharge = AddPrice(accumulatedRecharge, price);
        OnSevenDayRefreshAction.Raise();
    }

    public bool IsHaveBoxAward() =>
        Config._sevenRewardConfig.Rows.Exists(reward =>
            reward.scoreNum <= scoreRecord && !GetScoreAwardState(reward.index)
        );

    /// <summary>Whether a mission or a reward for the score can be claimed.</summary>
    public bool CheckSevenDayRedPoint() =>
        IsHaveBoxAward() || taskRecordList.Exists(task => task.day <= curDay && task.stateId == ClaimState.Done);

    /// <summary>Whether a target of that <see cref="SevenTargetType"/> can be claimed.</summary>
    public bool CheckSevenDayTargetRedPoint(int taskType) =>
        targetConfig
            .GetInfoList(taskType)
            .Exists(target => GetSevenTargetState(taskType, target.unit) == ClaimState.Done);

    /// <summary>Whether anything of the week can be claimed.</summary>
    public bool CheckSevenDayAllStateRedPoint() =>
        CheckSevenDayRedPoint()
        || CheckSevenDayTargetRedPoint(SevenTargetType.Logins)
        || CheckSevenDayTargetRedPoint(SevenTargetType.MoneySpent);
}
