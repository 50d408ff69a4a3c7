using System.Numerics;
using Engine;

namespace Game;

/// <summary>Icons that burst out of the video button and fly into the bar of VIP points.</summary>
public sealed class ExpIconItem : Component
{
    const float NearestBurst = 5.1f,
        FurthestBurst = 60.1f;

    public Element item,
        startPoint,
        endPoint,
        target;

    /// <summary>Lets so many icons fly, and calls back when the last one has arrived.</summary>
    public void Create(int num, Action callback) =>
        Create2DItem(target.PointOf(startPoint), target.PointOf(endPoint), num, callback);

    void Create2DItem(Vector2 start, Vector2 end, int countNum, Action callback)
    {
        var flying = countNum;
        for (var i = 0; i < countNum; i++)
        {
            var icon = (Element)item.Clone(target);
            icon.Show();
            icon.AnchoredPosition = start;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / countNum);
            var burst = start + new Vector2(sin, cos) * LookDice.Between(NearestBurst, FurthestBurst);
            Tween.Scale(icon, 2, 1.1f).Real();
            Tween
                .Sequence()
                .On(icon)
                .Real()
                .Append(Tween.Anchored(icon, burst, .33f))
                .Append(Tween.Anchored(icon, end, LookDice.Between(.2f, .4f)).Ease(Ease.InSine))
                .Then(() => Arrive(icon));
        }

        void Arrive(Element icon)
        {
            icon.Destroy();
            Motions.Steps(endPoint, (1.5f, .1f), (1, .1f));
            if (--flying == 0)
                callback();
        }
    }
}
