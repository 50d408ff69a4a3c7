using System.Numerics;
using Engine;

namespace Game;

/// <summary>Slides the day's two rules in and out at the start of a daily challenge.</summary>
public sealed class ShowStageHintEffectTip : StartEventTip
{
    const float Away = 1000,
        Slide = .2f,
        Apart = .25f,
        Stay = 2;

    public List<UIDailyBuffShowItem> itemList;

    protected override void Enabled()
    {
        base.Enabled();
        foreach (var (i, (row, entry)) in itemList.Zip(Account.GetDailyBuffEntryList()).Index())
        {
            row.InitData(entry);
            var line = (Element)row.Object;
            Tween.KillAll(line);
            line.Nudge = new Vector2(-Away, 0);
            Tween
                .Sequence()
                .On(line)
                .Real()
                .Wait(Apart * (i + 1))
                .Append(Move(-Away, 0))
                .Wait(Stay)
                .Append(Move(0, -Away));

            Tween Move(float from, float to) => Tween.Number(from, to, Slide, x => line.Nudge = new Vector2(x, 0));
        }
        After(Apart * itemList.Count + Slide + Stay + Slide, Hide, TimeKind.Real);
    }
}
