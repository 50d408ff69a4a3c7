using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// Which pictures and colours belong to a kind or quality.
public sealed class SpriteResoursControl : Single<SpriteResoursControl>
{
    static Ramp Ramp(EquipmentQuality quality) => Ui.Current.Palette.Ramp($"quality{(int)quality}");

    public Tint GetEquipmentColor(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Ramp(_quality).Mid : Tint.White;

    /// <summary>Returns the colour of words that stand on the colour of a quality.</summary>
    public Tint GetEquipmentColor_2(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Tint.Mix(Ramp(_quality).Hi, Tint.White, .75f) : Tint.White;

    // The small sign of a slot, the ground under it, and the plate of a cell.
    public string GetEquipmentBodySprite(EquipmentType _type) => Enum.IsDefined(_type) ? $"slot_{(int)_type}" : "";

    public Skin? GetEquipmentBodySprite_Parent(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? Ui.Current.Skin($"tag quality{(int)_quality} r12 lip2 rim3") : null;

    public string GetEquipmentBodySprite_Load(EquipmentQuality _quality) =>
        Enum.IsDefined(_quality) ? $"UI_Plate_{(int)_quality}" : "";

    /// <summary>The picture of a VIP level; "" for a level that has none.</summary>
    public string GetVipSprite(int idIndex) =>
        idIndex >= 1 && idIndex <= Config.vipLevelConfig.Rows.Count ? $"vip_level_{idIndex}" : "";

    /// <summary>The picture of a timed box; "" for any other id.</summary>
    public string GetForwardBoxIcon(int boxId) =>
        boxId is >= Item.WoodenBox and <= Item.LastTimedBox ? Config._itemConfig.IconOf(boxId) : "";
}
