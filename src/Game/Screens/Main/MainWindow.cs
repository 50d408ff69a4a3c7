using Engine;

namespace Game;

// The window between the runs: five pages, the bar above and the bar below them.
public sealed class MainWindow : Component
{
    [NonSerialized]
    bool isDue;

    // Every red point looks again at what it stands for.
    public static event Action? RedPoints
    {
        add => All.Instance.Points += value;
        remove => All.Instance.Points -= value;
    }

    sealed class All : Single<All>
    {
        public Action? Points;
    }

    protected override void Enabled()
    {
        Listen(true);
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

    protected override void Disabled() => Listen(false);

    void Listen(bool on)
    {
        Hear(ref EventManager.Instance.OnMainRedPointRefreshEvent, on);
        Hear(ref ShopDataMgr.Instance.OnRefreshRedPointAction, on);
        Hear(ref SurpriseBoxDataMgr.Instance.OnRefreshRedPointAction, on);
        Hear(ref LuckyTurntableDataMgr.Instance.OnRefreshRedPointAction, on);
        Hear(ref PaidLeaderboardMgr.Instance.OnRefreshRedPointAction, on);
        Hear(ref VipDataMgr.Instance.OnRefreshRedPointAction, on);
        Hear(ref OfflineDataMgr.Instance.OnRefreshFastOffLineAction, on);
        Hear(ref ProbabilityDropMgr.Instance.OnRefreshPoropItem, on);
    }

    void Hear(ref Action? happening, bool on)
    {
        if (on)
            happening += RefreshRedPoint;
        else
            happening -= RefreshRedPoint;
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
