using Protocol;

namespace Tests;

// Looks at the clock, so no other test may run beside it.
[CollectionDefinition(nameof(ServerTests), DisableParallelization = true)]
[Collection(nameof(ServerTests))]
public class ServerTests
{
    [Fact]
    public async Task The_main_scene_gets_all_its_answers_at_once()
    {
        using var server = new TestServer();
        await Arrival.CanBeDoneIn(
            milliseconds: 250,
            async () =>
            {
                var replies = await Task.WhenAll(
                    MainScene()
                        .Select(async request =>
                            (request.Command, Reply: await server.Post(request.Command, request.Parameters))
                        )
                );
                foreach (var (command, reply) in replies)
                    Assert.True(reply.IsAccepted && reply.Body != "", $"{command}: {reply.OpCode}");
            }
        );
    }

    // Everything that the game asks for when its main scene appears.
    internal static IEnumerable<(ServerCommand Command, object? Parameters)> MainScene()
    {
        yield return (ServerCommand.GetRoleMailList, new { language = "us" });
        yield return (ServerCommand.ChestList, null);
        yield return (ServerCommand.ShopDailyInfoList, null);
        yield return (ServerCommand.MonthCardStatue, null);
        for (var page = 1; page <= 4; page++)
            yield return (ServerCommand.GetFoundationData_New, new { page });
        yield return (ServerCommand.AchievementData, null);
        yield return (ServerCommand.DailyTaskData, null);
        yield return (ServerCommand.NormalDailyGiftData, null);
        yield return (ServerCommand.ActivityGiftData, null);
        yield return (ServerCommand.ActivityTaskData, null);
        yield return (ServerCommand.ActivityExchangeData, null);
        yield return (ServerCommand.GetSecrectShopData, new { stageId = 1 });
        yield return (ServerCommand.GetHeroSkinData, null);
        yield return (ServerCommand.GetDailyChallengeData, null);
        yield return (ServerCommand.GetFreeBoxData, null);
        yield return (ServerCommand.GetBoxStageStarData, null);
        yield return (ServerCommand.GetBoxStageListData, null);
        yield return (ServerCommand.GetSurpriseBoxData, null);
        yield return (ServerCommand.GetVipData, null);
        yield return (ServerCommand.SevenDayData, null);
        yield return (ServerCommand.GetPetData, null);
        yield return (ServerCommand.GetPetTreeExpData, null);
        yield return (ServerCommand.Raffle_LoadData, null);
        yield return (ServerCommand.PetPrivilegeData, null);
        yield return (ServerCommand.GetNewRoleDaysGiftData, null);
        yield return (ServerCommand.GetInvestBankData, null);
        yield return (ServerCommand.GetPassData, null);
        for (var type = 1; type <= 3; type++)
            yield return (ServerCommand.GetSevenDayTargetData, new { type });
        yield return (ServerCommand.GetNewRaffleData, null);
        yield return (ServerCommand.GetNewRaffleGiftData, null);
        for (var taskClass = 1; taskClass <= 2; taskClass++)
            yield return (ServerCommand.GetNewRaffleTaskData, new { taskClass });
        yield return (ServerCommand.RoleChapterData, null);
        yield return (ServerCommand.RedPointCheck, new { modules = new[] { 1, 2, 3, 4, 5, 6, 7 } });
        yield return (ServerCommand.RepairOrder, null);
        yield return (ServerCommand.OffLineShow, null);
        yield return (ServerCommand.GetLuckyTurntableData, null);
        yield return (ServerCommand.GetPaidLeaderboardData, null);
        yield return (ServerCommand.GetEquipmentData, null);
    }
}
