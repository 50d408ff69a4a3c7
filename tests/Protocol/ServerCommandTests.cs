using System.Reflection;
using Game;
using Protocol;
using Server;

namespace Tests;

// A command stands in three places under one name, and its reply has a type. Whoever forgets one is told which.
public sealed class ServerCommandTests
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    // These go over the socket.
    static readonly ServerCommand[] messages = [ServerCommand.SocketBinding, ServerCommand.SocketHeartbeat];

    // No screen sends these, and the server does not know them.
    static readonly ServerCommand[] unused =
    [
        ServerCommand.Game_Init,
        ServerCommand.ResultCheck,
        ServerCommand.RoleTalentData,
        ServerCommand.FinishOrder,
        ServerCommand.FirstGiftStatue,
        ServerCommand.GrowthFundStatue,
        ServerCommand.GetFoundationAward,
        ServerCommand.GetSkillCollectData,
        ServerCommand.GetStageBoxData,
    ];

    [Fact]
    public void Every_command_is_answered_by_the_server_and_sent_by_the_game()
    {
        var answered = Commands.Methods.Select(Commands.CommandOf).ToHashSet();
        var problems = new List<string>();
        foreach (var answer in Commands.Methods)
            if (answer.ReturnType != typeof(void) && !ReplyData.Format.TryGetTypeInfo(answer.ReturnType, out _))
                problems.Add(
                    $"{answer.Name} answers with {answer.ReturnType.Name}, which needs a line in src/Protocol/Replies/ReplyTypes.cs"
                );
        foreach (var command in Enum.GetValues<ServerCommand>().Except([.. messages, .. unused]))
        {
            if (!answered.Contains(command))
                problems.Add($"ServerCommand.{command} needs a public method of that name in src/Server/Features");
            if (!typeof(ServerSystem).GetMethods(Own).Any(method => method.Name == $"{command}"))
                problems.Add($"ServerCommand.{command} needs a method of that name in ServerSystem (src/Game/Net)");
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    [Fact]
    public void A_public_helper_of_a_feature_is_named()
    {
        var problem = Assert.Throws<ArgumentException>(() => Commands.CommandOf(typeof(object).GetMethod("ToString")!));
        Assert.StartsWith("Object.ToString is public but no ServerCommand", problem.Message);
    }
}
