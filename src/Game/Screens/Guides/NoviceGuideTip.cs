using Engine;
using Tables;

namespace Game;

// Presents what has just opened, one page after another; then the page's icon flies to its place.
public sealed class NoviceGuideTip : ScreenCycle
{
    // One page.
    public sealed class GuideInfo : Component
    {
        public Enums.GuideStep step;
        public GuideIconMove moveG;

        public Element guideGo => (Element)Object;
    }

    const float WalkHint = 2,
        Opening = .6f,
        Flight = 1,
        AfterFlight = 1.1f;

    public List<GuideInfo> guideList;
    public Element walkGo,
        colseBtnGo,
        bgImage;

    Enums.GuideStep curStep;

    GuideInfo? Page => guideList.Find(page => page.step == curStep);

    // What analytics calls the feature.
    static string? SystemName(Enums.GuideStep step) =>
        step switch
        {
            Enums.GuideStep.UnlockedTalent => "Talent",
            Enums.GuideStep.UnlockedShop => "Shop",
            Enums.GuideStep.UnlockedEquipment => "Equipment",
            Enums.GuideStep.UnlockedOffLine => "OffLine",
            Enums.GuideStep.UnlockedFirstGift => "FirstGift",
            Enums.GuideStep.UnlockedSevenDay => "SevenDay",
            Enums.GuideStep.UnlockedMonthCard => "MonthCard",
            Enums.GuideStep.UnlockedFoundation => "Foundation",
            Enums.GuideStep.UnlockedSignIn => "SignIn",
            Enums.GuideStep.UnlockedChallenge => "Challenge",
            Enums.GuideStep.UnlockedDailyGift => "NormalGift",
            Enums.GuideStep.UnlockedTask => "Task",
            Enums.GuideStep.UnlockedPiggBank => "PiggBank",
            Enums.GuideStep.UnlockedDialChallenge => "DailyChallenge",
            Enums.GuideStep.UnlockedFreeEarningBox => "FreeEarningBox",
            _ => null,
        };

    protected override void Enabled() => ShowNext();

    protected override void Disabled() => Halts.Instance.End(this);

    void ShowNext()
    {
        curStep = Guides.GuideDequeue();
        foreach (var page in guideList)
            page.guideGo.Shown = page.step == curStep;
        colseBtnGo.Hide();
        var isWalk = curStep == Enums.GuideStep.FirstEnterGame;
        walkGo.Shown = isWalk;
        bgImage.Shown = !isWalk;
        if (isWalk)
        {
            After(
                WalkHint,
                () =>
                {
                    Object.Hide();
                    PlayWindow.Instance.SetEatExpHintActive(true);
                },
                TimeKind.Real
            );
            return;
        }
        Halts.Instance.Begin(this, play: false);
        if (Page is { } shown)
            Motions.Open(shown.guideGo);
        Sounds.PlayerSoundEffect("opennew", 1);
        After(Opening, colseBtnGo.Show, TimeKind.Real);
        Analytics.DoStatistics_OverGuideStep("Normal", (int)curStep);
    }

    public override void Btn_OnCloseClick()
    {
        if (SystemName(curStep) is { } system)
            Analytics.DoStatistics_OpenSystem(system, Clock.Now);
        Analytics.DoStatistics_OverGuideStep("Normal", (int)curStep);
        colseBtnGo.Hide();
        Page?.moveG.StartMove(Flight);
        After(AfterFlight, Next, TimeKind.Real);
    }

    void Next()
    {
        Guides.OnRefreshGuideStepChangeAction.Raise();
        if (Guides.m_GuideQueue.Count > 0)
        {
            ShowNext();
            return;
        }
        Object.Hide();
        if (Guides.m_ForceGuideQueue.Count == 0)
        {
            Host.OnDequeueActionInvoke();
            return;
        }
        var step = Guides.ForceGuideDequeue();
        Guides.ResetGuideStep();
        Finger.Point(step);
    }
}
