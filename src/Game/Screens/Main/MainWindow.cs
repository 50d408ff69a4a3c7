using Engine;
using Tables;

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
                Sounds.PlayBGMusic(BgMusicType.Main);
                Host.RefreshState([.. Enum.GetValues<RedPointGroup>()]);
                Send.OffLineShow(Host, Idle.LoadingData, null);
                Send.GetFreeBoxData(Host, Idle.LoadingFreeBoxData);
            }
        );
        GameState.SetTimeScale_Init(1);
        RefreshRedPoint();
    }

    void Listen()
    {
        Hear(EventManager.Instance.OnMainRedPointRefreshEvent, RefreshRedPoint);
        Hear(Shop.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(Surprise.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(Wheel.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(Ranking.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(Vip.OnRefreshRedPointAction, RefreshRedPoint);
        Hear(Idle.OnRefreshFastOffLineAction, RefreshRedPoint);
        Hear(Items.OnRefreshPoropItem, RefreshRedPoint);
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
