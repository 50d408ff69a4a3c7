using System.Numerics;
using Engine;

namespace Game;

/// <summary>A chest that throws its lid back for each thing that comes out of it.</summary>
public sealed class BoxAnimatorItem : Component
{
    // Seen from the front, a lid that swings back grows flat, and then its inside rises behind the chest.
    static readonly Vector3 flat = new(1, 0, 1);

    /// <summary>The chest or timed box that this pictures.</summary>
    public int boxId;
    public Element lidGo,
        openLidGo,
        boxAni;
    public List<Picture> lightGo;

    /// <summary>Shuts the chest and opens it again, within 0.2 s.</summary>
    public void Play()
    {
        foreach (var part in (ReadOnlySpan<Element>)[boxAni, lidGo, openLidGo, .. lightGo])
            Tween.KillAll(part);
        boxAni.LocalScale = Vector3.One;
        lidGo.LocalScale = Vector3.One;
        openLidGo.LocalScale = flat;
        foreach (var light in lightGo)
            light.Alpha = 0;
        Tween
            .Sequence()
            .On(boxAni)
            .Append(Tween.Scale(boxAni, new Vector3(1.1f, .84f, 1), .1f))
            .Append(Tween.Scale(boxAni, new Vector3(.94f, 1.1f, 1), .1f))
            .Append(Tween.Scale(boxAni, 1, .14f));
        Tween.Scale(lidGo, flat, .07f).Delay(.1f).Ease(Ease.Linear);
        Tween.Scale(openLidGo, 1, .2f).Delay(.16f).Ease(Ease.OutBack);
    }

    /// <summary>Lets light of this colour fall out of the open chest.</summary>
    public void Shine(Tint colour)
    {
        foreach (var light in lightGo)
        {
            light.Tint = colour;
            Tween.Alpha(light, 1, .12f);
        }
    }
}
