using Tables;

namespace Game;

/// <summary>Answers the pet screens' questions to the tables.</summary>
public static class PetRows
{
    /// <summary>Tells whether a pet has the highest grade, which cannot be merged any further.</summary>
    public static bool IsHighest(this PetInfo row) =>
        row is { quality: Enums.PetQuality.Red, childQua: QualitySteps.LastRed };

    /// <summary>A pet's template.</summary>
    public static PetInfo? Row(this PetDataMgr.PetRecord pet) => Config._petConfig.GetInfo(pet.petId);

    /// <summary>Returns the essence that it costs to reach a level; 0 beyond the last one.</summary>
    public static int LevelCost(int level) => Config._petLevelConfig.GetInfo(level)?.pieceValue ?? 0;

    /// <summary>Returns unique ids in the order of the lists in which pets are picked.</summary>
    public static IEnumerable<int> SortList(this IEnumerable<PetDataMgr.PetRecord> pets) =>
        pets.OrderByDescending(pet => pet.Row()?.quality)
            .ThenByDescending(pet => pet.isLocked)
            .ThenByDescending(pet => pet.Row()?.formId)
            .ThenByDescending(pet => pet.lv)
            .Select(pet => pet.id);
}
