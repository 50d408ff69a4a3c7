using Engine;
using Protocol;

namespace Game;

// Talents, equipment, heroes and pets. Pieces and pets go by their unique ids, heroes and skins by their table ids.
public partial class ServerSystem
{
    /// <summary>Learns a talent.</summary>
    public WebRequest UnlockedRoleTalent(Component host, Action<Json>? cb, int talentId) =>
        Send(host, ServerCommand.UnlockedRoleTalent, new { f_index = talentId }, cb);

    /// <summary>Asks for the bag.</summary>
    public WebRequest GetEquipmentData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetEquipmentData, parameters: null, cb);

    /// <summary>Raises a piece or puts it back to level 1.</summary>
    /// <param name="typeId">A <see cref="GearLevelChange"/>.</param>
    public WebRequest Equipment_LevelUpOrDecompose(Component host, Action<Json>? cb, int typeId, int id) =>
        Send(host, ServerCommand.Equipment_LevelUpOrDecompose, new { type = typeId, id }, cb);

    /// <summary>Tells the server what the hero wears.</summary>
    /// <param name="wearList">The piece in each slot from 101 to 106; 0 for an empty slot.</param>
    public WebRequest Equipment_Wear(Component host, Action<Json>? cb, List<int> wearList) =>
        Send(host, ServerCommand.Equipment_Wear, new { wearList }, cb);

    /// <summary>Merges the other pieces into the main one.</summary>
    public WebRequest Equipment_Compose(Component host, Action<Json>? cb, int mainEqId, List<int> otherEqList) =>
        Send(host, ServerCommand.Equipment_Compose, new { master = mainEqId, materials = otherEqList }, cb);

    /// <summary>Merges every three of a kind below purple.</summary>
    public WebRequest Equipment_FastCompose(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.Equipment_FastCompose, parameters: null, cb);

    /// <summary>Takes a template on trial for the next run.</summary>
    public WebRequest TryEquipment(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.TryEquipment, new { id }, cb);

    /// <summary>Claims a weapon's reward in the album.</summary>
    /// <param name="type">A <see cref="CollectionReward"/>.</param>
    public WebRequest GetSkillCollectRewarrd(Component host, Action<Json>? cb, int fIndex, int type) =>
        Send(host, ServerCommand.GetSkillCollectRewarrd, new { id = fIndex, type }, cb);

    /// <summary>Asks for heroes, skins, pieces and coins.</summary>
    public WebRequest GetHeroSkinData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetHeroSkinData, parameters: null, cb);

    /// <summary>Chooses the hero who fights.</summary>
    public WebRequest ChangeHeroId(Component host, Action<Json>? cb, Action<ServerResult>? resultCb, int heroId) =>
        Send(host, ServerCommand.ChangeHeroId, new { heroId }, cb, resultCb);

    /// <summary>Chooses the skin that a hero wears.</summary>
    public WebRequest ChangeHeroSkinId(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int heroId,
        int skinId
    ) => Send(host, ServerCommand.ChangeHeroSkinId, new { heroId, skinId }, cb, resultCb);

    /// <summary>Buys a hero's next grade with his pieces.</summary>
    public WebRequest HeroSkinLevelUp_Grade(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroSkinLevelUp_Grade, new { heroId }, cb);

    /// <summary>Buys a hero's next level with hero coins.</summary>
    public WebRequest HeroSkinLevelUp_Small(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroSkinLevelUp_Small, new { heroId }, cb);

    /// <summary>Unlocks a hero with his pieces.</summary>
    public WebRequest HeroUnlocked_Normal(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroUnlocked_Normal, new { heroId }, cb);

    /// <summary>Unlocks a skin with its pieces.</summary>
    public WebRequest HeroUnlocked_Skin(Component host, Action<Json>? cb, int heroId, int skinId) =>
        Send(host, ServerCommand.HeroUnlocked_Skin, new { heroId, skinId }, cb);

    /// <summary>Asks for the pets and the essence.</summary>
    public WebRequest GetPetData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPetData, parameters: null, cb);

    /// <summary>Dissolves pets into essence.</summary>
    public WebRequest PetDecompose(Component host, Action<Json>? cb, List<int> idList) =>
        Send(host, ServerCommand.PetDecompose, new { petIds = idList }, cb);

    /// <summary>Buys a pet's next level with essence.</summary>
    public WebRequest PetLevelUp(Component host, Action<Json>? cb, int petId) =>
        Send(host, ServerCommand.PetLevelUp, new { petId }, cb);

    /// <summary>Merges the listed pets into the main one.</summary>
    public WebRequest PetCompose(Component host, Action<Json>? cb, int mainPetId, List<int> mergeList) =>
        Send(host, ServerCommand.PetCompose, new { mainPetId, mergePetIds = mergeList }, cb);

    /// <summary>Locks a pet (1) or unlocks it (0).</summary>
    public WebRequest PetLockedChange(Component host, Action<Json>? cb, int id, int isLock) =>
        Send(host, ServerCommand.PetLockedChange, new { id, isLock }, cb);

    /// <summary>Chooses the pet that fights.</summary>
    /// <param name="id">The pet that is to fight; 0 for none.</param>
    public WebRequest PetFightChange(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.PetFightChange, new { id }, cb);

    /// <summary>Buys the next place of the pet bag.</summary>
    public WebRequest OpenPetCell(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.OpenPetCell, parameters: null, cb);

    /// <summary>Draws a pet's skills anew.</summary>
    /// <param name="skillList">The locked skills, which stay as they are.</param>
    public WebRequest PetSkillRefining(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int petId,
        List<int> skillList
    ) => Send(host, ServerCommand.PetSkillRefining, new { petId, locked = skillList }, cb, resultCb);

    /// <summary>Puts a pet back to level 1, for its essence.</summary>
    public WebRequest PetResetting(Component host, Action<Json>? cb, int petId) =>
        Send(host, ServerCommand.PetResetting, new { petId }, cb);

    /// <summary>Gives a pet back the skills from before its last refining.</summary>
    public WebRequest PetRefliningResetting(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int petId
    ) => Send(host, ServerCommand.PetRefliningResetting, new { petId }, cb, resultCb);

    /// <summary>Merges every three pets of a kind below purple.</summary>
    public WebRequest PetFastCompose(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetFastCompose, parameters: null, cb);

    /// <summary>Asks for the tree.</summary>
    public WebRequest GetPetTreeExpData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPetTreeExpData, parameters: null, cb);

    /// <summary>Picks essence from the tree.</summary>
    /// <param name="num">The essence of the picked fruit, or -1 for all of them.</param>
    public WebRequest GetPetTreeExpReward(Component host, Action<Json>? cb, int num) =>
        Send(host, ServerCommand.GetPetTreeExpReward, new { num }, cb);

    /// <summary>Waters the tree.</summary>
    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest PetTreeWater(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.PetTreeWater, new { type }, cb);

    /// <summary>Asks for the pet licence.</summary>
    public WebRequest PetPrivilegeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetPrivilegeData, parameters: null, cb);

    /// <summary>Claims the licence's box of the day.</summary>
    public WebRequest PetPrivilege_Reward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetPrivilege_Reward, parameters: null, cb);
}
