using Engine;

namespace Game;

// The window between the runs: five pages, the bar above and the bar below them.
public sealed class MainWindow : Component
{
    [NonSerialized]
    bool isDue;

    // Every red point looks again at what it stands for.
    public static Signal RedPoints => All.Instance.Points;

    sealed class All : Single<All>
    {
        public readonly Signal Points = new();
    }

    protected override void Enabled()
    {
        Listen();
        After(
            0.1f,
            () =>
            {
                SoundSys.Instance.PlayBGMusic(BgMusicType.Main);
                WindowNodeControl.Instance.RefreshState(1, 2, 3, 4, 5, 6, 7, 8, 9);
                ServerSystem.Instance.OffLineShow(
                    WindowNodeControl.Instance,
                    OfflineDataMgr.Instance.LoadingData,
                    null
                );
                ServerSystem.Instance.GetFreeBoxData(
                    WindowNodeControl.Instance,
                    OfflineDataMgr.Instance.LoadingFreeBoxData
                );
            }
        );
        GameManager.Instance.SetTimeScale_Init(1);
        RefreshRedPoint();
    }

    void Listen()
    {
        Hear(EventManager.Instance.OnMainRedPointRefreshEvent, RefreshRedPoint);
        Hear(ShopDataMgr.Instance.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(SurpriseBoxDataMgr.Instance.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(LuckyTurntableDataMgr.Instance.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(PaidLeaderboardMgr.Instance.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(VipDataMgr.Instance.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(OfflineDataMgr.Instance.OnRefreshFastOffLineAction, RefreshRedPoint);
        Hear(ProbabilityDropMgr.Instance.OnRefreshPoropItem, RefreshRedPoint);
    }

    // A reply may raise it many times over: the points look once a frame.
    public void RefreshRedPoint() => isDue = true;

    protected override void Frame()
    {
        if (!isDue)
            return;
        isDue = false;
        All.Instance.Points.Raise();
    }
}
