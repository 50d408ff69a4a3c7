using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>
/// Every reply of the server, so that the code that writes and reads them is made by the build and costs no time at the
/// start. The parts of a reply need no line of their own.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata)]
[JsonSerializable(typeof(AchievementDataReply))]
[JsonSerializable(typeof(ActivityExchangeDataReply))]
[JsonSerializable(typeof(ActivityGiftDataReply))]
[JsonSerializable(typeof(ActivityTaskDataReply))]
[JsonSerializable(typeof(BuyVipDataReply))]
[JsonSerializable(typeof(DailyTaskDataReply))]
[JsonSerializable(typeof(GetFoundationData_NewReply))]
[JsonSerializable(typeof(GetFreeBoxAwardReply))]
[JsonSerializable(typeof(GetFreeBoxDataReply))]
[JsonSerializable(typeof(GetNewRoleDaysGiftDataReply))]
[JsonSerializable(typeof(GetVipAdDataReply))]
[JsonSerializable(typeof(GetVipDataReply))]
[JsonSerializable(typeof(ItemsReply))]
[JsonSerializable(typeof(MonthCardStatueReply))]
[JsonSerializable(typeof(NormalDailyGiftDataReply))]
[JsonSerializable(typeof(OffLineShowReply))]
[JsonSerializable(typeof(SevenDayDataReply))]
[JsonSerializable(typeof(SevenDayLoginsReply))]
[JsonSerializable(typeof(SevenDayMoneyReply))]
[JsonSerializable(typeof(SevenDayPacksReply))]
partial class ReplyTypes : JsonSerializerContext;
