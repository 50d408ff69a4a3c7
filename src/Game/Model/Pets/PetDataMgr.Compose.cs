using Tables;

namespace Game;

// Which pets can be merged, and what the pet page has to tell.
public partial class PetDataMgr
{
    /// <summary>Whether the second pet can be merged into the first.</summary>
    public bool IsCheckCompose(int mainOnlyId, int checkOnlyId) =>
        GetPetRecord(mainOnlyId) is { } main
        && GetPetRecord(checkOnlyId) is { } other
        && Row(main) is { } row
        && CanFeed(row, other);

    bool CanFeed(PetInfo main, PetRecord other) =>
        main is not { quality: Enums.PetQuality.Red, childQua: >= QualitySteps.LastRed }
        && !other.isLocked
        && other.id != curFightId
        && TakesIn(main, other);

    bool TakesIn(PetInfo main, PetRecord other) => Row(other) is { } row && main.TakesIn(row);

    /// <summary>Whether the bag holds enough material to merge this pet.</summary>
    public bool IsCheckPetCompose(int onlyIndex) =>
        GetPetRecord(onlyIndex) is { } main
        && Row(main) is { } row
        && bag.Values.Count(pet => pet != main && CanFeed(row, pet)) >= row.composeMats[1];

    /// <summary>Whether the bag holds three of a kind below purple that are not locked.</summary>
    public bool IsCheckFastCompose() =>
        bag
            .Values.Where(pet => !pet.isLocked)
            .GroupBy(pet => pet.petId)
            .Any(kind => kind.Count() >= 3 && Row(kind.First()) is { quality: <= Enums.PetQuality.Blue });

    /// <summary>The template that an empty place for this pet's material shows.</summary>
    public int GetPetComposeMaterial(int mainPetId) =>
        petConfig.GetInfo(mainPetId) is { } main && main.TakesAnyBasePet
            ? petConfig.GetInfo(main.formId, main.quality, 0)?.petId ?? mainPetId
            : mainPetId;

    /// <summary>Whether some pet could be merged, counting locked and fighting ones as material too.</summary>
    public bool CheckEveryOneComposePet() =>
        bag.Values.Any(main =>
            Row(main) is { } row && bag.Values.Count(pet => pet != main && TakesIn(row, pet)) >= row.composeMats[1]
        );

    /// <summary>Whether a pet is new, can be merged or raised, or is better than the one that fights.</summary>
    public bool CheckPetRedPoint()
    {
        if (addPetNum > 0 || CheckEveryOneComposePet())
            return true;
        if (GetFightingPet() is not { } fighting)
            return bag.Count > 0;
        return petPieceNum >= (petLevelConfig.GetInfo(fighting.lv)?.pieceValue ?? int.MaxValue)
            || bag.Values.Any(pet => Row(pet)?.qualityIndex > Row(fighting)?.qualityIndex);
    }
}
