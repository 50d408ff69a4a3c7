using System.Numerics;
using Engine;

namespace Game;

/// <summary>The day's two rules, shown once on the page of the daily challenge.</summary>
public sealed class DailyBuffShowTip : ScreenCycle
{
    const float Away = 1000,
        Begin = 2,
        Dim = .2f,
        Fall = .5f,
        Apart = .3f,
        ClosableAfter = 2.8f;

    public Element bgImage,
        tipsGo;
    public List<UIDailyBuffShowItem> dailyBuffList;

    bool isPointClick; // closing is allowed
    float bgAphal;

    protected override void Created() => bgAphal = bgImage.Alpha;

    protected override void Enabled()
    {
        isPointClick = false;
        tipsGo.Hide();
        bgImage.Alpha = 0;
        After(
            ClosableAfter,
            () =>
            {
                tipsGo.Show();
                isPointClick = true;
            }
        );
        foreach (var (row, entry) in dailyBuffList.Zip(Account.GetDailyBuffEntryList()))
        {
            row.InitData(entry);
            ((Element)row.Object).Nudge = new Vector2(0, Away);
        }
        Start(Present());
    }

    IEnumerator<Wait> Present()
    {
        yield return Wait.Game(Begin);
        Tween.Alpha(bgImage, bgAphal, Dim);
        foreach (var row in dailyBuffList)
        {
            var line = (Element)row.Object;
            Tween.Number(Away, 0, Fall, y => line.Nudge = new Vector2(0, y)).On(line);
            yield return Wait.Game(Apart);
        }
    }

    public override void Btn_OnCloseClick()
    {
        if (isPointClick)
            Object.Hide();
    }
}
