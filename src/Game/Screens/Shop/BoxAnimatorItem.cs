using System.Numerics;
using Engine;

namespace Game;

// A chest that jumps open for each thing that comes out of it.
public sealed class BoxAnimatorItem : Component
{
    public int boxId;
    public Element lidGo,
        lightGo,
        boxAni;

    public void Play()
    {
        Tween.KillAll(boxAni);
        Tween.KillAll(lidGo);
        boxAni.LocalScale = Vector3.One;
        lidGo.AnchoredPosition = default;
        lidGo.Turn = 0;
        lightGo.Alpha = 0;
        Tween
            .Sequence()
            .On(boxAni)
            .Append(Tween.Scale(boxAni, new Vector3(1.1f, .84f, 1), .1f))
            .Append(Tween.Scale(boxAni, new Vector3(.94f, 1.1f, 1), .1f))
            .Append(Tween.Scale(boxAni, 1, .14f));
        Tween.Anchored(lidGo, new(0, 74), .16f).Delay(.12f).Ease(Ease.OutBack);
        Tween.Turn(lidGo, -9, .16f).Delay(.12f);
        Tween.Alpha(lightGo, 1, .12f).Delay(.12f);
    }
}
