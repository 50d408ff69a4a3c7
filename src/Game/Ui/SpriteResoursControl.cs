using Engine;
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

    // Timed boxes, from 501.
    public string GetForwardBoxIcon(int boxId) => boxId > 500 ? Config._itemConfig.IconOf(boxId) : "";
}
