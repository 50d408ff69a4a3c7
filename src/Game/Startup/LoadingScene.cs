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
        CommonParam.Instance.Settings = ServerSettings.Open(dataFolder);
        CommonParam.Instance.UseServer(serverUrl);
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
        return Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
    }
}
