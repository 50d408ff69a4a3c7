using Engine;
using Tables;

namespace Game;

/// <summary>What was earned while away, the quick earnings of the day, and the free box.</summary>
public sealed class OfflineDataMgr : Model<OfflineDataMgr>
{
    int fastVedioNum = 1;
    public int GetFastVedioNum => fastVedioNum;
    int fastPowNum = 3; // quick earnings left: free or by video, for stamina
    public int GetFastPowNum => fastPowNum;
    int curOffLineSeconds;
    public int GetCurOffLineSeconds => curOffLineSeconds;
    public int curFreeBoxSeconds { get; private set; } // left when received
    int curBoxMaxSeconds = 1; // below 0: no further box today
    public int GetCurBoxMaxSeconds => curBoxMaxSeconds;
    public DateTime freeBoxLoadTime { get; private set; } = Now;

    public readonly Signal OnRefreshFastOffLineAction = new();
    public readonly Signal OnOffLineChangeAction = new();
    public readonly Signal OnFreeBoxRefreshAction = new();

    public void LoadingData(Json reply)
    {
        var seconds = reply["offlineSeconds"].Int;
        var byVideo = reply["quick_free"].Int;
        var forStamina = reply["quick_num"].Int;

        curOffLineSeconds = seconds;
        fastVedioNum = byVideo;
        fastPowNum = forStamina;
        OnOffLineChangeAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>What a claim would bring now, by the same reply.</summary>
    public static List<PropItem> LootOf(Json reply) =>
        reply["items"].Items().FindAll(item => item.itemId != 0 && item.number > 0);

    /// <summary>Empties the idle loot after it has been claimed.</summary>
    public void GetFreeEarning()
    {
        curOffLineSeconds = 0;
        OnOffLineChangeAction.Raise();
        QuickEarningsChanged();
    }

    public void SpendVideoNum(int num)
    {
        fastVedioNum -= num;
        QuickEarningsChanged();
    }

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

    public void LoadingFreeBoxData(Json reply) =>
        LoadingFreeBoxData(reply["continueSeconds"].Int, reply["totalSeconds"].Int);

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

    public bool CheckOffLineRedPoint() => IsNeverFastOffLineUnLocked() || curOffLineSeconds > IdleRules.LeastSeconds;
}
