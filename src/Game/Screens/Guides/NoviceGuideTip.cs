using Engine;
using Tables;

namespace Game;

/// <summary>Presents what has just opened, one page after another; then the page's icon flies to its place.</summary>
public sealed class NoviceGuideTip : RunScreen
{
    /// <summary>The page of one feature.</summary>
    public sealed class GuideInfo : Component
    {
        public Enums.GuideStep step;
        public GuideIconMove moveG;
        public Element wordsGo;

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

    public string openNewClip = "opennew";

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

    // The hint on how to walk stops nothing, the pages stop time.
    protected override Halt Holds => curStep == Enums.GuideStep.FirstEnterGame ? Halt.Nothing : Halt.Time;

    protected override void Enabled() => ShowNext();

    void ShowNext()
    {
        curStep = Guides.GuideDequeue();
        Halts.Instance.Begin(this, Holds);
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
                    Hud.SetEatExpHintActive(true);
                },
                TimeKind.Real
            );
            return;
        }
        bgImage.Alpha = 1;
        if (Page is { } shown)
        {
            shown.wordsGo.Show();
            Motions.Open(shown.guideGo);
        }
        Sounds.PlayerSoundEffect(openNewClip, 1);
        After(Opening, colseBtnGo.Show, TimeKind.Real);
        Analytics.DoStatistics_OverGuideStep("Normal", (int)curStep);
    }

    public override void Btn_OnCloseClick()
    {
        if (SystemName(curStep) is { } system)
            Analytics.DoStatistics_OpenSystem(system, Clock.Now);
        Analytics.DoStatistics_OverGuideStep("Normal", (int)curStep);
        colseBtnGo.Hide();
        // The stage lifts, so that the icon is seen to arrive at its button.
        Tween.Alpha(bgImage, 0, Flight / 3).Real();
        Page?.wordsGo.Hide();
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
        if (!Finger.Next())
            Host.OnDequeueActionInvoke();
    }
}
