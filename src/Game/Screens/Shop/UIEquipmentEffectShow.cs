using System.Numerics;
using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>The light about a thing that comes out of a chest, and how it comes: the rarer, the grander.</summary>
public sealed class UIEquipmentEffectShow : Component
{
    /// <summary>The skins of the light for one quality; star pieces may have one of their own.</summary>
    public sealed record EffectInfo(EquipmentQuality quality, string effectGo, string? effectGo_S = null);

    const int Epic = (int)EquipmentQuality.Purple;

    static readonly List<EffectInfo> effectList =
    [
        new(EquipmentQuality.White, "glow quality1 60%"),
        new(EquipmentQuality.Green, "glow quality2"),
        new(EquipmentQuality.Blue, "glow quality3"),
        new(EquipmentQuality.Purple, "rays quality4 200%", "rays gold 240%"),
        new(EquipmentQuality.Orange, "rays quality5 240%"),
        new(EquipmentQuality.Red, "rays quality6 240%"),
    ];

    public Picture lightImage;

    [NonSerialized]
    Vector2 place;

    protected override void Created() => place = ((Element)Object).AnchoredPosition;

    /// <summary>Chooses the light for a quality, counted from 1.</summary>
    public void SetEffect(int quality, bool isItemS)
    {
        var effect = effectList.Find(one => (int)one.quality == quality) ?? effectList[0];
        lightImage.Skin = Ui.Current.Skin(isItemS ? effect.effectGo_S ?? effect.effectGo : effect.effectGo);
    }

    /// <summary>
    /// Lifts the thing out of the chest. Epic things turn over once, star pieces twice; legendary ones swell further.
    /// </summary>
    public void Appear(int quality, bool isStar)
    {
        var cell = (Element)Object;
        var rise = quality switch
        {
            < Epic => .22f,
            Epic when !isStar => .34f,
            _ => .46f,
        };
        Tween.KillAll(cell);
        cell.Zoom = 0;
        cell.Turn =
            quality < Epic ? 0
            : isStar ? 720
            : 360;
        cell.AnchoredPosition = place - new Vector2(0, 380);
        Tween.Anchored(cell, place, rise).Ease(Ease.OutBack);
        if (quality >= Epic)
            Tween.Turn(cell, 0, rise);
        Tween
            .Sequence()
            .On(cell)
            .Append(Tween.Scale(cell, quality > Epic ? 1.4f : 1.2f, rise))
            .Append(Tween.Scale(cell, .92f, .1f))
            .Append(Tween.Scale(cell, 1, .1f));
    }
}
