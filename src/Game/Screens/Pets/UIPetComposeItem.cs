using Engine;

namespace Game;

/// <summary>A slot of the page that merges pets.</summary>
public sealed class UIPetComposeItem : MergeSlot
{
    public UIPetItem m_PetItem;

    protected override Element Cell => (Element)m_PetItem.Object;

    protected override (int Template, int Level) Read(int onlyId) =>
        Pets.GetPetRecord(onlyId) is { } pet ? (pet.petId, pet.lv) : default;

    protected override void Show(int template, int level, bool isShowLevel, bool isLikeBody) =>
        m_PetItem.InitData(template, level, isShowLevel, isLikeBody);

    public override int GetMaterialId(int main) => Pets.GetPetComposeMaterial(main);

    public override bool IsLikeBody(int main) => Config._petConfig.GetInfo(main)?.TakesAnyBasePet != false;
}
