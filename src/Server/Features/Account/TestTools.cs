using Protocol;

namespace Server;

/// <summary>For developers; a server in normal use does not know these.</summary>
public sealed class TestTools(Player player) : Feature(player)
{
    const int Reset = 1,
        Grant = 2;

    public object? GameDataReset(int command, IdNum data = default)
    {
        Require(player.Server.IsTest, ServerError.UnknownCommand);
        if (command == Reset)
        {
            player.Forget();
            new SignIn(player).Welcome();
        }
        else if (command == Grant)
            Bag.Gain([data]);
        else
            throw new Refusal(ServerError.Unreadable);
        return null;
    }
}
