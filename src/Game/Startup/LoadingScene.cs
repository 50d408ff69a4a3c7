using Engine;
using Protocol;
using Tables;

namespace Game;

// The first scene of a game. The folder holds all that this player's device remembers, and the keys that it shares with its server.
public static class LoadingScene
{
    public static LoadingPanel Open(string dataFolder, string serverUrl)
    {
        Device.Instance.DataFolder = dataFolder;
        Build.Settings = ServerSettings.Open(dataFolder);
        Build.UseServer(serverUrl);
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
        return Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
    }
}
