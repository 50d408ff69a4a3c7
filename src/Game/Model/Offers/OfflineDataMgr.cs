using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>What was earned while away, the quick earnings of the day, and the free box.</summary>
public sealed class OfflineDataMgr : Model<OfflineDataMgr>
{
    int fastVedioNum = 1;

    /// <summary>The quick earnings for a video that are left today.</summary>
    public int GetFastVedioNum => fastVedioNum;

    int fastPowNum = 3;

    /// <summary>The quick earnings for stamina that are left today.</summary>
    public int GetFastPowNum => fastPowNum;

    int curOffLineSeconds;

    /// <summary>For how many seconds loot had gathered when the server last told.</summary>
    public int GetCurOffLineSeconds => curOffLineSeconds;

    public int curFreeBoxSeconds { get; private set; } // left when received
    int curBoxMaxSeconds = 1; // below 0: no further box today

    /// <summary>The whole wait for the next free box, in seconds; below 0 when there is none left today.</summary>
    public int GetCurBoxMaxSeconds => curBoxMaxSeconds;

    public DateTime freeBoxLoadTime { get; private set; } = Now;

    /// <summary>Raised when a quick earning was used or the loot claimed.</summary>
    public readonly Signal OnRefreshFastOffLineAction = new();

    /// <summary>Raised when the time of the loot has changed.</summary>
    public readonly Signal OnOffLineChangeAction = new();

    /// <summary>Raised when the free box's wait was loaded.</summary>
    public readonly Signal OnFreeBoxRefreshAction = new();

    /// <summary>Takes the loot's time and today's quick earnings from the server.</summary>
    public void LoadingData(Json reply)
    {
        var loot = reply.As<OffLineShowReply>();
        curOffLineSeconds = loot.offlineSeconds;
        fastVedioNum = loot.quick_free;
        fastPowNum = loot.quick_num;
        OnOffLineChangeAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>What a claim would bring now, by the same reply.</summary>
    public static List<PropItem> LootOf(Json reply) =>
        reply.As<OffLineShowReply>().items.FindAll(item => item is { id: not 0, num: > 0 }).Props();

    /// <summary>Empties the idle loot after it has been claimed.</summary>
    public void GetFreeEarning()
    {
        curOffLineSeconds = 0;
        OnOffLineChangeAction.Raise();
        QuickEarningsChanged();
    }

    /// <summary>Counts quick earnings for a video as used.</summary>
    public void SpendVideoNum(int num)
    {
        fastVedioNum -= num;
        QuickEarningsChanged();
    }

    /// <summary>Counts quick earnings for stamina as used.</summary>
    public void SpendPowNum(int num)
    {
        fastPowNum -= num;
        QuickEarningsChanged();
    }

    void QuickEarningsChanged()
    {
        OnRefreshFastOffLineAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>
    /// Takes the wait for the next free box from the server. The reply to an opened box tells it in the same way.
    /// </summary>
    public void LoadingFreeBoxData(Json reply)
    {
        var box = reply.As<GetFreeBoxDataReply>();
        LoadingFreeBoxData(box.continueSeconds, box.totalSeconds);
    }

    public void LoadingFreeBoxData(int curSeconds, int maxSeconds)
    {
        curFreeBoxSeconds = curSeconds;
        curBoxMaxSeconds = maxSeconds;
        freeBoxLoadTime = Now;
        OnFreeBoxRefreshAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>The seconds from now until the free box; below 0 once it is due.</summary>
    public int GetCurFreeBoxSeconds() => curFreeBoxSeconds - (int)(Now - freeBoxLoadTime).TotalSeconds;

    /// <summary>Whether a quick earning can be had, despite the name.</summary>
    public bool IsNeverFastOffLineUnLocked() =>
        Account.CurChapterId >= OpenFrom.QuickEarnings && (fastVedioNum > 0 || fastPowNum > 0);

    /// <summary>Whether a quick earning is left or enough loot has gathered.</summary>
    public bool CheckOffLineRedPoint() => IsNeverFastOffLineUnLocked() || curOffLineSeconds > IdleRules.LeastSeconds;
}
