using System.Numerics;
using Engine;
using Tables;

namespace Game;

// A new player's first minute: fifteen lines pass by, and the first run begins.
public sealed class FirstPlayTip : ScreenCycle
{
    const int minLanguageId = 1012019,
        maxLanguageId = 1012033;
    const float Apart = 100,
        Current = 200; // between two lines; where the spoken one stands
    const float Slow = 1,
        Fast = .3f,
        DoubleTap = .3f,
        FastFor = 1;

    public Element nextBtnGo,
        parentTans,
        hintGo;
    public Label itemTextGo;
    public Button areaBtn;

    readonly List<Label> itemList = [];
    double lastTap,
        fastTill;

    protected override void Enabled()
    {
        nextBtnGo.Hide();
        hintGo.Show();
        foreach (var line in itemList)
            line.Destroy();
        itemList.Clear();
        for (var id = minLanguageId; id <= maxLanguageId; id++)
        {
            var line = (Label)itemTextGo.Clone(parentTans);
            line.TextId = id;
            line.AnchoredPosition = new(0, Current - Apart * itemList.Count);
            line.Alpha = itemList.Count == 0 ? 1 : 0;
            line.Show();
            itemList.Add(line);
        }
        After(.5f, () => Save.isFirstPlayPPT = true, TimeKind.Real);
        Start(Scroll());
    }

    IEnumerator<Wait> Scroll()
    {
        for (var s = 0; s < itemList.Count; s++)
        {
            var seconds = Clock.RealTime < fastTill ? Fast : Slow;
            var began = Clock.GameTime;
            for (var i = 0; i < itemList.Count; i++)
            {
                Tween.KillAll(itemList[i]);
                Tween.Alpha(itemList[i], i <= s && i > s - 3 ? (3 - (s - i)) / 3f : 0, seconds);
                Tween.Anchored(itemList[i], new Vector2(0, (s - i) * Apart + Current), seconds);
            }
            // Who hurries does not wait for the slow line either.
            yield return Wait.Until(() =>
                Clock.GameTime - began >= 1.5f * (Clock.RealTime < fastTill ? Fast : seconds)
            );
        }
        nextBtnGo.Show();
        hintGo.Hide();
    }

    // Who is in a hurry taps twice, or keeps the finger down.
    public void Btn_OnPointFastClick()
    {
        if (Clock.RealTime - lastTap < DoubleTap)
            StatrContinueCLick();
        lastTap = Clock.RealTime;
    }

    public void StatrContinueCLick() => fastTill = Clock.RealTime + FastFor;

    protected override void Frame()
    {
        if (areaBtn.IsHeld)
            StatrContinueCLick();
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Save.isFirstPlayPPT = true;
        if (Guides.IsCheckGuidePassState(Enums.GuideStep.FirstEnterGame))
        {
            Host.OnAddActionQueueClick(PropTriggerType.LogIn);
            return;
        }
        Guides.GuideEnqueue(Enums.GuideStep.FirstEnterGame);
        Run.InitData(1, Enums.StageType.Normal);
        Screens.ShowTip(UITipId.NoviceGuide);
    }
}
