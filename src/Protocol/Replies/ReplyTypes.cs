using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>
/// Every reply of the server, so that the code that writes and reads them is made by the build and costs no time at the
/// start. The parts of a reply need no line of their own.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AchievementDataReply))]
[JsonSerializable(typeof(BoxStageMopUpReply))]
[JsonSerializable(typeof(DailyTaskDataReply))]
[JsonSerializable(typeof(EmptyReply))]
[JsonSerializable(typeof(Equipment_LevelUpOrDecomposeReply))]
[JsonSerializable(typeof(GetBoxStageListDataReply))]
[JsonSerializable(typeof(GetBoxStageStarDataReply))]
[JsonSerializable(typeof(GetDailyChallengeDataReply))]
[JsonSerializable(typeof(GetEquipmentDataReply))]
[JsonSerializable(typeof(GetPetDataReply))]
[JsonSerializable(typeof(InsideGradeUpReply))]
[JsonSerializable(typeof(InsidePowerUpReply))]
[JsonSerializable(typeof(ItemsReply))]
[JsonSerializable(typeof(MergedGearReply))]
[JsonSerializable(typeof(OneItemReply))]
[JsonSerializable(typeof(OpenPetCellReply))]
[JsonSerializable(typeof(PetComposeReply))]
[JsonSerializable(typeof(PetFastComposeReply))]
[JsonSerializable(typeof(PetLevelUpReply))]
[JsonSerializable(typeof(PetPrivilegeDataReply))]
[JsonSerializable(typeof(PetResettingReply))]
[JsonSerializable(typeof(PetSkillRefiningReply))]
[JsonSerializable(typeof(PetTreeReply))]
[JsonSerializable(typeof(ResultBoxStageFightReply))]
[JsonSerializable(typeof(RoleChapterDataReply))]
[JsonSerializable(typeof(StartBoxStageFightReply))]
[JsonSerializable(typeof(TryEquipmentReply))]
partial class ReplyTypes : JsonSerializerContext;
