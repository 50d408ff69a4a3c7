using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>A new player's first minute: fifteen lines pass by, and the first run begins.</summary>
public sealed class FirstPlayTip : ScreenCycle
{
    const int minLanguageId = 1012019,
        maxLanguageId = 1012033;
    const int FireGoesOut = 1012023;
    const float Apart = 100,
        Current = 200; // between two lines; where the spoken one stands
    const float Slow = 1,
        Fast = .3f,
        DoubleTap = .3f,
        FastFor = 1;

    public Element nextBtnGo,
        parentTans,
        hintGo,
        fireGo;
    public Label itemTextGo;
    public Button areaBtn;

    readonly List<Label> itemList = [];
    int stepId;
    double clickNewTime, // the last tap
        fastUntil;

    bool isKeepClick => Clock.RealTime < fastUntil;

    protected override void Enabled()
    {
        nextBtnGo.Hide();
        hintGo.Show();
        fireGo.Alpha = 1;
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
        for (stepId = 0; stepId < itemList.Count; stepId++)
        {
            var seconds = isKeepClick ? Fast : Slow;
            if (minLanguageId + stepId == FireGoesOut)
                Tween.Alpha(fireGo, 0, 2 * seconds);
            for (var i = 0; i < itemList.Count; i++)
            {
                // The spoken line is bright; the two before it fade as they rise.
                var age = stepId - i;
                Tween.KillAll(itemList[i]);
                Tween.Alpha(itemList[i], age is >= 0 and < 3 ? (3 - age) / 3f : 0, seconds);
                Tween.Anchored(itemList[i], new Vector2(0, age * Apart + Current), seconds);
            }
            yield return Wait.Game(1.5f * seconds);
        }
        nextBtnGo.Show();
        hintGo.Hide();
    }

    /// <summary>A double tap hurries the lines for a second.</summary>
    public void Btn_OnPointFastClick()
    {
        if (Clock.RealTime - clickNewTime < DoubleTap)
            StatrContinueCLick();
        clickNewTime = Clock.RealTime;
    }

    /// <summary>Hurries the lines for a second from now; a held press calls it in every frame.</summary>
    public void StatrContinueCLick() => fastUntil = Clock.RealTime + FastFor;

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
            Host.OnAddActionQueueClick(PropTriggerType.LogIn);
        else
            Entrance.BeginFirstRun(1);
    }
}
