using Engine;
using Protocol;
using Tables;

namespace Game;

// Talents, equipment, heroes and pets. Pieces and pets go by their unique ids, heroes and skins by their table ids.
public partial class ServerSystem
{
    public WebRequest UnlockedRoleTalent(Component host, Action<Json>? cb, int talentId) =>
        Send(host, ServerCommand.UnlockedRoleTalent, new { f_index = talentId }, cb);

    public WebRequest GetEquipmentData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetEquipmentData, null, cb);

    /// <param name="typeId">A <see cref="GearLevelChange"/>.</param>
    public WebRequest Equipment_LevelUpOrDecompose(Component host, Action<Json>? cb, int typeId, int id) =>
        Send(host, ServerCommand.Equipment_LevelUpOrDecompose, new { type = typeId, id }, cb);

    /// <param name="wearList">The piece in each slot from 101 to 106; 0 for an empty slot.</param>
    public WebRequest Equipment_Wear(Component host, Action<Json>? cb, List<int> wearList) =>
        Send(host, ServerCommand.Equipment_Wear, new { wearList }, cb);

    public WebRequest Equipment_Compose(Component host, Action<Json>? cb, int mainEqId, List<int> otherEqList) =>
        Send(host, ServerCommand.Equipment_Compose, new { master = mainEqId, materials = otherEqList }, cb);

    public WebRequest Equipment_FastCompose(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.Equipment_FastCompose, null, cb);

    public WebRequest TryEquipment(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.TryEquipment, new { id }, cb);

    /// <param name="type">A <see cref="CollectionReward"/>.</param>
    public WebRequest GetSkillCollectRewarrd(Component host, Action<Json>? cb, int fIndex, int type) =>
        Send(host, ServerCommand.GetSkillCollectRewarrd, new { id = fIndex, type }, cb);

    public WebRequest GetHeroSkinData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetHeroSkinData, null, cb);

    public WebRequest ChangeHeroId(Component host, Action<Json>? cb, Action<ServerResult>? resultCb, int heroId) =>
        Send(host, ServerCommand.ChangeHeroId, new { heroId }, cb, resultCb);

    public WebRequest ChangeHeroSkinId(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int heroId,
        int skinId
    ) => Send(host, ServerCommand.ChangeHeroSkinId, new { heroId, skinId }, cb, resultCb);

    public WebRequest HeroSkinLevelUp_Grade(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroSkinLevelUp_Grade, new { heroId }, cb);

    public WebRequest HeroSkinLevelUp_Small(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroSkinLevelUp_Small, new { heroId }, cb);

    public WebRequest HeroUnlocked_Normal(Component host, Action<Json>? cb, int heroId) =>
        Send(host, ServerCommand.HeroUnlocked_Normal, new { heroId }, cb);

    public WebRequest HeroUnlocked_Skin(Component host, Action<Json>? cb, int heroId, int skinId) =>
        Send(host, ServerCommand.HeroUnlocked_Skin, new { heroId, skinId }, cb);

    public WebRequest GetPetData(Component host, Action<Json>? cb) => Send(host, ServerCommand.GetPetData, null, cb);

    public WebRequest PetDecompose(Component host, Action<Json>? cb, List<int> idList) =>
        Send(host, ServerCommand.PetDecompose, new { petIds = idList }, cb);

    public WebRequest PetLevelUp(Component host, Action<Json>? cb, int petId) =>
        Send(host, ServerCommand.PetLevelUp, new { petId }, cb);

    public WebRequest PetCompose(Component host, Action<Json>? cb, int mainPetId, List<int> mergeList) =>
        Send(host, ServerCommand.PetCompose, new { mainPetId, mergePetIds = mergeList }, cb);

    public WebRequest PetLockedChange(Component host, Action<Json>? cb, int id, int isLock) =>
        Send(host, ServerCommand.PetLockedChange, new { id, isLock }, cb);

    /// <param name="id">The pet that is to fight; 0 for none.</param>
    public WebRequest PetFightChange(Component host, Action<Json>? cb, int id) =>
        Send(host, ServerCommand.PetFightChange, new { id }, cb);

    public WebRequest OpenPetCell(Component host, Action<Json>? cb) => Send(host, ServerCommand.OpenPetCell, null, cb);

    /// <param name="skillList">The locked skills, which stay as they are.</param>
    public WebRequest PetSkillRefining(
        Component host,
        Action<Json>? cb,
        Action<ServerResult>? resultCb,
        int petId,
        List<int> skillList
    ) => Send(host, ServerCommand.PetSkillRefining, new { petId, locked = skillList }, cb, resultCb);

    public WebRequest PetResetting(Component host, Action<Json>? cb, int petId) =>
        Send(host, ServerCommand.PetResetting, new { petId }, cb);

    public WebRequest PetRefliningResetting(Component host, Action<Json>? cb, int petId) =>
        Send(host, ServerCommand.PetRefliningResetting, new { petId }, cb);

    public WebRequest PetFastCompose(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetFastCompose, null, cb);

    public WebRequest GetPetTreeExpData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.GetPetTreeExpData, null, cb);

    /// <param name="num">The essence of the picked fruit, or -1 for all of them.</param>
    public WebRequest GetPetTreeExpReward(Component host, Action<Json>? cb, int num) =>
        Send(host, ServerCommand.GetPetTreeExpReward, new { num }, cb);

    /// <param name="type">A <see cref="PaidBy"/>.</param>
    public WebRequest PetTreeWater(Component host, Action<Json>? cb, int type) =>
        Send(host, ServerCommand.PetTreeWater, new { type }, cb);

    public WebRequest PetPrivilegeData(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetPrivilegeData, null, cb);

    public WebRequest PetPrivilege_Reward(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.PetPrivilege_Reward, null, cb);
}
