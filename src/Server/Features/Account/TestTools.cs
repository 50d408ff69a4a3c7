using Protocol;

namespace Server;

/// <summary>For developers; a server in normal use does not know these.</summary>
public sealed class TestTools(Player player) : Feature(player)
{
    public void GameDataReset(int command, IdNum data = default)
    {
        Require(player.Server.IsTest, ServerError.UnknownCommand);
        if (command == TestCommand.ResetAccount)
        {
            player.Forget();
            new SignIn(player).Welcome();
        }
        else if (command == TestCommand.GrantItem)
            Bag.Gain([data]);
        else
            throw new Refusal(ServerError.Unreadable);
    }
}
