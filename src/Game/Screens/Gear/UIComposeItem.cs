using Engine;
using Tables;

namespace Game;

/// <summary>A slot of the page that merges equipment.</summary>
public sealed class UIComposeItem : MergeSlot
{
    public UIEquipmentItem m_EquipmentItem;

    static EquipmentInfo? Row(int template) => Config._equipmentConfig.GetInfo(template);

    protected override Element Cell => (Element)m_EquipmentItem.Object;

    protected override (int Template, int Level) Read(int onlyId) =>
        Bag.GetEquipmentData(onlyId) is { } piece ? (piece.equipmentIndex, piece.level) : default;

    protected override void Show(int template, int level, bool isShowLevel, bool isLikeBody) =>
        m_EquipmentItem.InitData(template, level, isShowLevel, isLikeBody);

    public override int GetMaterialId(int main) => Bag.GetEquipmentComposeMaterial(main);

    public override bool IsLikeBody(int main) => Row(main) is { TakesAnyDesign: true };
}
