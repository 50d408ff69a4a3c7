using Tables;

namespace Game;

// Which pets can be merged, and what the pet page has to tell.
public partial class PetDataMgr
{
    const int HighestRed = 3;

    public bool IsCheckCompose(int mainOnlyId, int checkOnlyId) =>
        GetPetRecord(mainOnlyId) is { } main
        && GetPetRecord(checkOnlyId) is { } other
        && Row(main) is { } row
        && CanFeed(row, other);

    bool CanFeed(PetInfo main, PetRecord other) =>
        main is not { quality: Enums.PetQuality.Red, childQua: > HighestRed }
        && !other.isLocked
        && other.id != curFightId
        && TakesIn(main, other);

    bool TakesIn(PetInfo main, PetRecord other) => Row(other) is { } row && main.TakesIn(row);

    public bool IsCheckPetCompose(int onlyIndex) =>
        GetPetRecord(onlyIndex) is { } main
        && Row(main) is { } row
        && bag.Values.Count(pet => pet != main && CanFeed(row, pet)) >= row.composeMats[1];

    // Three of a kind below purple.
    public bool IsCheckFastCompose() =>
        bag
            .Values.GroupBy(pet => pet.petId)
            .Any(kind => kind.Count() >= 3 && Row(kind.First()) is { quality: <= Enums.PetQuality.Blue });

    // What an empty place for a material shows.
    public int GetPetComposeMaterial(int mainPetId) =>
        petConfig.GetInfo(mainPetId) is { } main && main.TakesAnyBasePet
            ? petConfig.GetInfo(main.formId, main.quality, 0)?.petId ?? mainPetId
            : mainPetId;

    // Some pet could be merged if locks and the fight were no matter.
    public bool CheckEveryOneComposePet() =>
        bag.Values.Any(main =>
            Row(main) is { } row && bag.Values.Count(pet => pet != main && TakesIn(row, pet)) >= row.composeMats[1]
        );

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
