using System.Globalization;
using Engine;
using Protocol;
using Tables;

namespace Game;

// The boxes won there, which take their time to open, the golden egg that they feed, and the pet licence.
public partial class BoxStageDataMgr
{
    /// <summary>One timed box that the player holds.</summary>
    public sealed class TimeBoxRecord
    {
        /// <summary>Its kind, as an item id.</summary>
        public int boxId;

        /// <summary>The unique id of this very box.</summary>
        public string boxInsId = "";

        /// <summary>Its slot, from 0.</summary>
        public int positionId;

        /// <summary>Its <see cref="TimeBoxState"/>.</summary>
        public int state;

        /// <summary>The seconds that it had left at <see cref="timeRefresh"/>; -1 before it is started.</summary>
        public int cdSeconds = -1;

        /// <summary>How often it was made better.</summary>
        public int levellUpTimes;

        /// <summary>When the server last told of it, in the device's time.</summary>
        public DateTime timeRefresh;
    }

    /// <summary>The golden egg of this period.</summary>
    public sealed class GoldEggRecord
    {
        /// <summary>The energy that opened boxes have given it.</summary>
        public int curGoldEggScore;

        public int cd = (int)TimeSpan.FromDays(7).TotalSeconds; // seconds to the period's end, as received

        /// <summary>How often it has hatched in this period.</summary>
        public int openNum;

        readonly DateTime received = Now;

        /// <summary>Seconds from now until the egg's period ends.</summary>
        public int SecondsLeft => Replies.LeftOf(cd, received);
    }

    /// <summary>The pet licence.</summary>
    public sealed class PrivilegeRecord
    {
        /// <summary>Whether it is active.</summary>
        public bool isOpen;

        /// <summary>1 while today's box waits, else 0.</summary>
        public int rewardState;

        /// <summary>Whether the licence is active and today's box is still to be taken.</summary>
        public bool IsBoxWaiting => isOpen && rewardState == 1;

        /// <summary>The days that it has left.</summary>
        public int dayNum;
    }

    /// <summary>For the dialog that shows what a box held.</summary>
    public sealed class OpenBoxInfo
    {
        /// <summary>The box's kind, and how many things came out.</summary>
        public int boxId,
            num;

        /// <summary>What came out. It is granted already.</summary>
        public List<PropItem> propList = [];
    }

    public OrderedDictionary<string, TimeBoxRecord> timeBoxDic { get; private set; } = [];
    int boxLevelUpNum;

    /// <summary>How many boxes were made better today.</summary>
    public int GetBoxLevelUpNum => boxLevelUpNum;

    int boxAddUpNum; // used today

    /// <summary>How often a box was hurried along today.</summary>
    public int GetBoxAddUpNum => boxAddUpNum;

    int guaranteeBoxFillCount;

    /// <summary>How many other boxes come before the promised one.</summary>
    public int GetGuaranteeBoxFillCount => guaranteeBoxFillCount;

    int guaranteeBoxId = TimedBoxRules.EarlyGuarantee;

    /// <summary>The kind of the promised box.</summary>
    public int GetGuaranteeBoxId => guaranteeBoxId;

    public int theSameCdBoxNum { get; private set; } = 1; // how many boxes may count down together
    GoldEggRecord geRecord = new();

    /// <summary>The golden egg.</summary>
    public GoldEggRecord GetGoldEggRecord() => geRecord;

    PrivilegeRecord priRecord = new();

    /// <summary>The pet licence.</summary>
    public PrivilegeRecord GetPrivilegeRecord() => priRecord;

    /// <summary>Raised when a timed box has come, gone or changed.</summary>
    public readonly Signal OnTimeBoxRefreshAction = new();

    /// <summary>Raised when the licence was loaded or bought.</summary>
    public readonly Signal OnBuyPrivilegeAction = new();

    static int Privilege(int row) => Config._PetPrivilegeConfig.GetInfo(row)?.value ?? 0;

    /// <summary>
    /// Takes the timed boxes, their daily counts and the egg, from the sign-in or a new day's first reply.
    /// </summary>
    public void LoadingBoxData(TimedBoxesReply boxStage)
    {
        timeBoxDic = [];
        foreach (var box in boxStage.boxList)
            timeBoxDic.TryAdd(box.boxInsId, Read(box, timeBoxDic.Count));
        boxLevelUpNum = boxStage.lvUpCnt;
        boxAddUpNum = boxStage.adsFastCnt;
        guaranteeBoxId = boxStage.baodiBoxId;
        guaranteeBoxFillCount = boxStage.baodiCnt;
        geRecord = new()
        {
            curGoldEggScore = boxStage.eggCnt,
            cd = boxStage.eggRefreshSeconds,
            openNum = boxStage.openEggCnt,
        };
        OnTimeBoxRefreshAction.Raise();
    }

    static TimeBoxRecord Read(HeldBox box, int positionId) =>
        new()
        {
            boxId = box.boxId,
            boxInsId = box.boxInsId,
            positionId = positionId,
            state = box.state,
            cdSeconds = box.completeSeconds,
            levellUpTimes = box.lvUp,
            timeRefresh = Now,
        };

    /// <summary>How many timed boxes the player holds.</summary>
    public int HaveBoxNumber() => timeBoxDic.Count;

    /// <summary>The box of a unique id, if it is still there.</summary>
    public TimeBoxRecord? GetTimeBoxRecordByBoxId(string boxInsId) => timeBoxDic.GetValueOrDefault(boxInsId);

    /// <summary>The box in a slot, from 0; null for an empty slot.</summary>
    public TimeBoxRecord? GetTimeBoxRecordByListId(int listId) =>
        timeBoxDic.Values.FirstOrDefault(box => box.positionId == listId);

    /// <summary>
    /// Adds the boxes that a fight has won. Tells of each its kind and whether its countdown could begin at once.
    /// </summary>
    public List<(int BoxId, bool MayCount)> AddWonBoxes(Json reply)
    {
        var won = new List<(int, bool)>();
        foreach (var box in reply.As<ResultBoxStageFightReply>().boxList)
        {
            won.Add((box.boxId, OnStartCountDown()));
            AddTimeBox(box.boxId, box.boxInsId);
        }
        return won;
    }

    /// <summary>Books a sweep of this kind with its price, and returns the boxes that it brought.</summary>
    public List<PropItem> BookMopUp(Json reply, int typeId)
    {
        var sweep = reply.As<BoxStageMopUpReply>();
        foreach (var box in sweep.boxList)
            AddTimeBox(box.boxId, box.boxInsId);
        Items.Spend(sweep.consumeList, "MopUp");
        MopUp(typeId);
        return sweep.boxList.ConvertAll(box => new PropItem { itemId = box.boxId, number = 1 });
    }

    /// <summary>The item ids of the boxes that a starting run can win, as far as slots are free for them.</summary>
    public List<int> WinnableBoxes(Json reply) =>
        [
            .. reply
                .As<StartBoxStageFightReply>()
                .boxList.Take(TimedBoxRules.Slots - HaveBoxNumber())
                .Select(box => box.id),
        ];

    /// <summary>Adds a won box, unless all slots are full or it has been reported before.</summary>
    public void AddTimeBox(int boxId, string boxInsId)
    {
        if (HaveBoxNumber() >= TimedBoxRules.Slots || timeBoxDic.ContainsKey(boxInsId))
            return;
        timeBoxDic[boxInsId] = new()
        {
            boxId = boxId,
            boxInsId = boxInsId,
            positionId = HaveBoxNumber(),
            timeRefresh = Now,
        };
        guaranteeBoxFillCount--;
        if (guaranteeBoxFillCount < 0)
        {
            guaranteeBoxId = TimedBoxRules.GuaranteeAt(curStageId);
            guaranteeBoxFillCount = GuaranteeTimes - 1;
        }
        OnTimeBoxRefreshAction.Raise();
    }

    int GuaranteeTimes => boxConfig.GetInfo(guaranteeBoxId)?.guaranteeTimes ?? 0;

    /// <summary>Whether the count to the guaranteed box stands at its very start.</summary>
    public bool OnStartCountDown() => guaranteeBoxFillCount == GuaranteeTimes + 1;

    /// <summary>
    /// Books a <see cref="TimeBoxOp"/>. If the box stays in its slot, <paramref name="tb"/> is what has become of it.
    /// </summary>
    public void OperateTimeBox(string boxInsId, int operateId, TimeBoxRecord? tb)
    {
        if (!timeBoxDic.TryGetValue(boxInsId, out var box))
            return;
        if (operateId is TimeBoxOp.Open or TimeBoxOp.OpenNow)
        {
            AddEggScore(box.boxId);
            timeBoxDic.Remove(boxInsId);
            foreach (var other in timeBoxDic.Values)
                if (other.positionId > box.positionId)
                    other.positionId--;
        }
        else
        {
            // An answer that comes late may tell of a time before the box was started.
            if (tb?.state >= box.state)
                timeBoxDic[boxInsId] = tb;
            if (operateId == TimeBoxOp.LevelUp)
                boxLevelUpNum++;
            if (operateId == TimeBoxOp.CutTime)
                boxAddUpNum++;
        }
        OnTimeBoxRefreshAction.Raise();
    }

    /// <summary>Marks a box as ready when its countdown has run out on the screen.</summary>
    public void TimeBoxCDOver(string boxInsId)
    {
        if (!timeBoxDic.TryGetValue(boxInsId, out var box))
            return;
        box.cdSeconds = 0;
        box.state = TimeBoxState.Ready;
        OnTimeBoxRefreshAction.Raise();
    }

    /// <summary>Whether as many boxes count down as may, so that no further one can be started.</summary>
    public bool IsCheckTimeBoxCd() =>
        timeBoxDic.Values.Count(box => box.state != TimeBoxState.Waiting) >= theSameCdBoxNum;

    /// <summary>Whether a timed box is ready to open.</summary>
    public bool IsCheckBoxRedPoint() => timeBoxDic.Values.Any(box => box.state == TimeBoxState.Ready);

    void AddEggScore(int boxId)
    {
        const int step = 50,
            last = 250;
        var before = geRecord.curGoldEggScore;
        geRecord.curGoldEggScore += boxConfig.GetInfo(boxId)?.addSocre ?? 0;
        var mark = before / step * step + step;
        if (mark <= last && mark < geRecord.curGoldEggScore)
            Analytics.DoStatistics_EggEnergy(mark.ToString(CultureInfo.InvariantCulture));
    }

    public void OpenGoldEgg() => geRecord.openNum++;

    /// <summary>Replaces the licence with the server's.</summary>
    public void LoadingPrivilegeData(Json reply)
    {
        var licence = reply.As<PetPrivilegeDataReply>();
        var record = new PrivilegeRecord { isOpen = licence.activated };
        if (licence.activated)
        {
            record.dayNum = Math.Max(0, PetLicence.Days - licence.paidDate.Local().DaysUntil(Now));
            record.rewardState = licence.dailyPicked ? 0 : 1;
        }
        SetPrivilege(record);
        OnBuyPrivilegeAction.Raise();
    }

    /// <summary>When the licence of this reply runs out, which is at the hour of its purchase.</summary>
    public static DateTime LicenceEnd(Json reply) =>
        reply.As<PetPrivilegeDataReply>().paidDate.Local() + TimeSpan.FromDays(PetLicence.Days);

    void SetPrivilege(PrivilegeRecord record)
    {
        priRecord = record;
        theSameCdBoxNum = record.isOpen ? Privilege(PetLicence.BoxesAtOnce) : 1;
        Report("current_pethunter", record.isOpen ? "1" : "0");
    }

    /// <summary>Books the bought licence. Its first box can be taken at once.</summary>
    public void BuyPrivilege()
    {
        SetPrivilege(
            new()
            {
                isOpen = true,
                dayNum = PetLicence.Days,
                rewardState = 1,
            }
        );
        OnBuyPrivilegeAction.Raise();
        OnMopUpRefreshAction.Raise();
    }

    /// <summary>Books the licence's box of the day.</summary>
    public void GetPrivilegeAward()
    {
        priRecord.rewardState = 0;
        AddEggScore(PetLicence.DailyBox);
    }
}
