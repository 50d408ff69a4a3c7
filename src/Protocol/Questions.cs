using static Protocol.ServerCommand;

namespace Protocol;

/// <summary>
/// The commands that only ask how things stand, so that sending one again does no harm. The game does so when a change
/// has overtaken the answer. The merchant's list is none of them: each asking draws new goods.
/// </summary>
public static class Questions
{
    static readonly HashSet<ServerCommand> all =
    [
        UpdatePing,
        RoleTalentData,
        OffLineShow,
        GetEquipmentData,
        SevenDayData,
        GetRoleMailList,
        ChestList,
        ShopDailyInfoList,
        FirstGiftStatue,
        GrowthFundStatue,
        MonthCardStatue,
        DiamondDataList,
        GoldDataList,
        RedPointCheck,
        RoleChapterData,
        SignInData,
        NormalDailyGiftData,
        AchievementData,
        DailyTaskData,
        ActivityGiftData,
        ActivityTaskData,
        ActivityExchangeData,
        GetHeroSkinData,
        GetDailyChallengeData,
        GetSkillCollectData,
        GetFreeBoxData,
        GetBoxStageStarData,
        GetStageBoxData,
        GetBoxStageListData,
        GetSurpriseBoxData,
        GetLuckyTurntableData,
        GetVipData,
        GetPaidLeaderboardData,
        GetPetTreeExpData,
        Raffle_LoadData,
        PetPrivilegeData,
        GetRoleAvatarList,
        GetNewRoleDaysGiftData,
        GetInvestBankData,
        GetPassData,
        GetFoundationData_New,
        GetSevenDayTargetData,
        GetNewRaffleData,
        GetNewRaffleGiftData,
        GetNewRaffleTaskData,
        GetPetData,
    ];

    /// <summary>Whether the command only asks, and so is sent again when a change has overtaken it.</summary>
    public static bool IsQuestion(this ServerCommand command) => all.Contains(command);
}
