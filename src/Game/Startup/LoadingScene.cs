using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The first scene of a game.</summary>
public static class LoadingScene
{
    /// <summary>Reads the data folder and shows the loading panel, which leads on by itself.</summary>
    /// <param name="dataFolder">
    /// Holds all that this player's device remembers, and the keys that it shares with its server.
    /// </param>
    /// <param name="isTest">Makes this a test build, with the test tools and the developer's log.</param>
    /// <param name="mended">
    /// What the player's own server had to mend in that folder, see <see cref="Device.Mended"/>.
    /// </param>
    /// <exception cref="IOException">A file of the folder cannot be opened or written.</exception>
    public static LoadingPanel Open(
        string dataFolder,
        string serverUrl,
        bool isTest = false,
        IReadOnlyDictionary<string, bool>? mended = null
    )
    {
        var device = Device.Instance;
        device.DataFolder = dataFolder;
        foreach (var (file, isFromCopy) in mended ?? new Dictionary<string, bool>())
            device.Mended[file] = isFromCopy;

        // Every file is read here, so that what is wrong with one is known before anything relies on it.
        Build.Settings = ServerSettings.Open(
            dataFolder,
            isFromCopy => device.Mended[ServerSettings.FileName] = isFromCopy
        );
        device.FindId(remembered: Save.m_UserName);
        _ = LocalSdk.Instance.Store;

        Build.UseServer(serverUrl);
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
        var panel = Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
        panel.isOpenTest |= isTest;
        panel.isOpenDebug |= isTest;
        return panel;
    }
}
