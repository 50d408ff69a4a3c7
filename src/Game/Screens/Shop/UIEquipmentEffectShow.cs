using System.Numerics;
using Engine;

namespace Game;

// The light about a thing that comes out of a chest, and how it comes: the rarer, the grander.
public sealed class UIEquipmentEffectShow : Component
{
    public Picture effectGo,
        effectGo_S;

    [NonSerialized]
    Vector2 place;

    protected override void Created() => place = ((Element)Object).AnchoredPosition;

    // Lights by quality; star pieces have rays of their own.
    public void SetEffect(int quality, bool isItemS)
    {
        effectGo.Skin = Ui.Current.Skin($"glow quality{quality}");
        effectGo_S.Skin = Ui.Current.Skin(
            isItemS ? "rays berry 90%" : $"rays quality{quality} {(quality >= 4 ? 80 : 0)}%"
        );
        effectGo_S.Shown = isItemS || quality >= 4;
    }

    protected override void Frame() => effectGo_S.Turn -= 24 * Clock.RealDelta;

    // Out of the chest and up; epic things turn over once, legendary ones shake the air.
    public void Appear(int quality)
    {
        var cell = (Element)Object;
        var rise = quality switch
        {
            < 4 => .22f,
            4 => .34f,
            _ => .46f,
        };
        Tween.KillAll(cell);
        cell.Zoom = 0;
        cell.Turn = quality >= 4 ? 360 : 0;
        cell.AnchoredPosition = place - new Vector2(0, 300);
        Tween.Anchored(cell, place, rise).Ease(Ease.OutBack);
        if (quality >= 4)
            Tween.Turn(cell, 0, rise);
        Tween
            .Sequence()
            .On(cell)
            .Append(Tween.Scale(cell, quality > 4 ? 1.4f : 1.2f, rise))
            .Append(Tween.Scale(cell, .92f, .1f))
            .Append(Tween.Scale(cell, 1, .1f));
    }
}
