using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

/// <summary>Knows which pictures and colours belong to a slot or a quality.</summary>
public sealed class SpriteResoursControl : Single<SpriteResoursControl>
{
    static Ramp Ramp(EquipmentQuality quality) => Ui.Current.Palette.Ramp($"quality{(int)quality}");

    /// <summary>The colour in which a quality's name is written.</summary>
    public Tint GetEquipmentColor(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Tint.Mix(Ramp(_quality).Mid, Ramp(_quality).Hi, .7f) : Tint.White;

    /// <summary>Returns the colour of words that stand on the colour of a quality.</summary>
    public Tint GetEquipmentColor_2(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Tint.Mix(Ramp(_quality).Hi, Tint.White, .75f) : Tint.White;

    /// <summary>The small sign of a slot of the gear.</summary>
    public string GetEquipmentBodySprite(EquipmentType _type) => Enum.IsDefined(_type) ? $"slot_{(int)_type}" : "";

    /// <summary>The ground under a slot's sign.</summary>
    public Skin? GetEquipmentBodySprite_Parent(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Ui.Current.Skin($"tag quality{(int)_quality} r12 lip2 rim3") : null;

    /// <summary>The plate of a cell.</summary>
    public string GetEquipmentBodySprite_Load(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? $"UI_Plate_{(int)_quality}" : "";

    /// <summary>The picture of a VIP level; "" for a level that has none.</summary>
    public string GetVipSprite(int idIndex) =>
        idIndex >= 1 && idIndex <= Config.vipLevelConfig.Rows.Count ? $"vip_level_{idIndex}" : "";

    /// <summary>The picture of a timed box; "" for any other id.</summary>
    public string GetForwardBoxIcon(int boxId) =>
        boxId is >= Item.WoodenBox and <= Item.LastTimedBox ? Config._itemConfig.IconOf(boxId) : "";
}
