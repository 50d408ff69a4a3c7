using System.Numerics;
using Engine;
using Tables;

namespace Game;

// The screen is dark but for one control, and a finger points at it.
public sealed class ForceGuideTip : ScreenCycle
{
    const float Before = .2f,
        Dim = .5f,
        Parked = 3000,
        LowerEdge = -450;

    public Element fingerRect,
        closeBtnGo;
    public Picture bgGo;

    Enums.GuideStepEnum curStep;

    protected override void OnSetParams(Params param)
    {
        StopRoutines();
        Guides.ResetGuideStep();
        curStep = (Enums.GuideStepEnum)param.GetInt();
        fingerRect.Hide();
        fingerRect.AnchoredPosition = new(0, Parked);
        closeBtnGo.Shown = curStep != Enums.GuideStepEnum.Talent;
        Tween.KillAll(bgGo);
        bgGo.Alpha = 0;
        After(
            Before,
            () =>
            {
                Tween.Alpha(bgGo, 1, Dim).Real();
                fingerRect.Show();
                After(Before, Point, TimeKind.Real);
            },
            TimeKind.Real
        );
    }

    void Point()
    {
        if (Guides.OpenGuideByStep(curStep) is { } target)
        {
            // From below, but at the lower edge of the screen from above.
            var isLow = target.Center.Y < LowerEdge;
            fingerRect.Turn = isLow ? 180 : 0;
            fingerRect.Position = new(target.Center + new Vector2(0, target.Height * (isLow ? .4f : -.4f)), 0);
        }
        // Nobody answered: without a way out the player would sit in the dark.
        else
            closeBtnGo.Show();
    }

    protected override void Disabled() => Guides.ResetGuideStep();

    // Skips the rest of this group.
    public override void Btn_OnCloseClick()
    {
        if (curStep != Enums.GuideStepEnum.Empty)
            Guides.AddGuideStep(NoviceGuideDataMgr.LastOfGroup(curStep));
        Guides.ResetGuideStep();
        if (Guides.m_ForceGuideQueue.Count > 0)
            Finger.Point(Guides.ForceGuideDequeue());
        else
        {
            Object.Hide();
            Host.OnDequeueActionInvoke();
        }
    }
}
