namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetPetData"/>.</summary>
/// <param name="currentPet">The unique id of the fighting pet; 0 for none.</param>
/// <param name="petCoin">The balance of essence.</param>
/// <param name="packageCellNum">The open places of the bag.</param>
public sealed record GetPetDataReply(int currentPet, int petCoin, int packageCellNum, List<OwnedPet> petBagList);

/// <summary>A pet.</summary>
/// <param name="id">The unique id of this very pet.</param>
/// <param name="petId">What the pet is: a row of PetConfig.tsv.</param>
/// <param name="curPetCoin">Always 0.</param>
/// <param name="isLock">1 for a pet that is kept safe from merging and dissolving, else 0.</param>
/// <param name="skills">Its passive skills, as rows of PetSkillConfig.tsv.</param>
public sealed record OwnedPet(
    int id,
    int petId,
    int lv,
    int curPetCoin,
    int isLock,
    int quality,
    int qualityLevel,
    List<int> skills
);

/// <summary>Answers <see cref="ServerCommand.PetLevelUp"/>.</summary>
/// <param name="lv">The pet's new level.</param>
/// <param name="coin">The essence that is left.</param>
/// <param name="consumeItems">The price.</param>
public sealed record PetLevelUpReply(int lv, int coin, List<IdNum> consumeItems);

/// <summary>Answers <see cref="ServerCommand.PetCompose"/>.</summary>
/// <param name="returnCoin">The essence that the levels of the used pets had cost.</param>
/// <param name="mainPet">The pet that came out.</param>
public sealed record PetComposeReply(int returnCoin, OwnedPet mainPet);

/// <summary>Answers <see cref="ServerCommand.PetFastCompose"/>.</summary>
/// <param name="returnCoin">The essence that the levels of the used pets had cost.</param>
/// <param name="merged">The unique ids of the used pets.</param>
/// <param name="upgrade">The pets that came out.</param>
public sealed record PetFastComposeReply(int returnCoin, List<int> merged, List<OwnedPet> upgrade);

/// <summary>Answers <see cref="ServerCommand.OpenPetCell"/> with the price.</summary>
public sealed record OpenPetCellReply(List<IdNum> consumeItems);

/// <summary>Answers <see cref="ServerCommand.PetSkillRefining"/>.</summary>
/// <param name="items">The price.</param>
/// <param name="skills">The pet's skills from now on.</param>
public sealed record PetSkillRefiningReply(List<IdNum> items, List<int> skills);

/// <summary>Answers <see cref="ServerCommand.PetResetting"/> with the essence that the pet's levels had cost.</summary>
public sealed record PetResettingReply(int petCoin);

/// <summary>
/// Answers <see cref="ServerCommand.GetPetTreeExpData"/> and <see cref="ServerCommand.PetTreeWater"/>.
/// </summary>
/// <param name="canPickupNum">The essence that is ready to be picked.</param>
/// <param name="dailyContent">The waterings left today, by <see cref="PaidBy"/>.</param>
public sealed record PetTreeReply(
    int currentLevel,
    int currentExp,
    int canPickupNum,
    Dictionary<int, int> dailyContent
);
