using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The build's switches and addresses. The loading scene fills them in before anything is asked for.</summary>
public sealed class CommonParam : Single<CommonParam>
{
    /// <summary>Whether analytics is on.</summary>
    public bool isOpenTAStatistics;

    /// <summary>The mode of analytics: 0 normal, 1 debug, 2 debug only.</summary>
    public int taMode = 1;

    /// <summary>Whether the game keeps a socket open for the delivery of purchases.</summary>
    public bool isOpenSocket = true;

    /// <summary>Whether the settings offer the field for gift codes.</summary>
    public bool isOpenRedeemCode = true;

    /// <summary>Who publishes this build.</summary>
    public Enums.PublisherType m_PublisherType;

    /// <summary>Whether content comes from the test or the live address.</summary>
    public Enums.CDNUrlType m_CDNType;

    /// <summary>Whether the game signs in to the test or the live server.</summary>
    public Enums.ServerURLType m_ServerType;

    /// <summary>The store through which this build is handed out.</summary>
    public Enums.ChannelType m_ChannelType;

    /// <summary>Whether this build is in a store's review.</summary>
    public bool isAudit;

    /// <summary>Whether this is a test build, with the tester's tools.</summary>
    public bool isOpenTest;

    /// <summary>Whether new players get the guides.</summary>
    public bool isOpenGuide = true;

    /// <summary>When this is not 0, the game signs in with the store's player id once it knows one.</summary>
    public int newLogInType;

    /// <summary>The addresses of content server and game server, for each publisher.</summary>
    public Dictionary<Enums.PublisherType, URLInfo> CDNURL = [],
        ServerURL = [];

    /// <summary>The content server's folder of the bundles.</summary>
    public string Platform_Path = "/Rouge/Android";

    /// <summary>This platform's key in the bulletin and the version file.</summary>
    public string Platform_Tab = "android";

    /// <summary>The content server's path of the version file.</summary>
    public string Version_Path = "/Rouge/Version/AssetVersion";

    /// <summary>The content server's path of the bulletin.</summary>
    public string Bulletin_Path = "/Rouge/Version/Bulletin";

    /// <summary>The content server's path of the tuning document.</summary>
    public string Popup_Path = "/Rouge/Version/PopupConfig";

    /// <summary>The links that open in the browser. A link without an address does not show.</summary>
    public string AppStoreURL_Android = "",
        CallMeURL = "",
        facebookUrl = "",
        discordUrl = "",
        termsOfService = "",
        PrivacyPolicy = "";

    /// <summary>
    /// The accounts at the analytics and attribution services. A desktop build has none and sends nothing out.
    /// </summary>
    public string AnalyticsAppId = "",
        AnalyticsUrl = "",
        AttributionKey = "";

    /// <summary>The bundles that the start brings up to date.</summary>
    public List<string> AssetNameList = ["config.bundle", "prefabconfig.bundle"];

    /// <summary>What this installation shares with its server.</summary>
    public ServerSettings Settings = new();

    /// <summary>On a desktop one server does it all, for every publisher and environment.</summary>
    public void UseServer(string url)
    {
        url = url.TrimEnd('/');
        foreach (var publisher in Enum.GetValues<Enums.PublisherType>())
        {
            ServerURL[publisher] = URLInfo.InitIfo(url, url, url);
            CDNURL[publisher] = ServerURL[publisher];
        }
    }

    /// <summary>Where bulletin, version file and tuning come from, also while a build is in review.</summary>
    public string ContentUrl(Enums.PublisherType pType, Enums.CDNUrlType cdnType) =>
        cdnType switch
        {
            Enums.CDNUrlType.Product => CDNURL[pType].Product,
            Enums.CDNUrlType.Test => CDNURL[pType].Test,
            _ => "",
        };

    /// <summary>Where this build signs in.</summary>
    public string SignInUrl => ServerURL[m_PublisherType].For(IsProduct, isAudit).Url;

    /// <summary>Publisher, environment, app version and version of the tables, as in "Tembry-T-1.0.0.26".</summary>
    public string VersionText =>
        $"{m_PublisherType}-{EnvironmentLetter}-{Device.Instance.Version}.{Save.assetVersionId}";

    bool IsProduct => m_ServerType == Enums.ServerURLType.Product;

    char EnvironmentLetter
    {
        get
        {
            if (isAudit)
                return 'A';
            return IsProduct ? 'P' : 'T';
        }
    }
}

/// <summary>A build's choice among the addresses.</summary>
public sealed class PublisherData
{
    /// <summary>Who publishes the build.</summary>
    public Enums.PublisherType publishType;

    /// <summary>Which content server it uses.</summary>
    public Enums.CDNUrlType cdnType;

    /// <summary>Which game server it uses.</summary>
    public Enums.ServerURLType m_UrlType;

    /// <summary>The store through which it is handed out.</summary>
    public Enums.ChannelType channelType;
}

/// <summary>The base addresses of one publisher. Paths begin with "/" and are appended as they are.</summary>
public sealed class URLInfo
{
    public string Test { get; private init; } = "";
    public string Product { get; private init; } = "";
    public string Audit { get; private init; } = "";

    public static URLInfo InitIfo(string test, string product, string audit) =>
        new()
        {
            Test = test,
            Product = product,
            Audit = audit,
        };

    /// <summary>
    /// The address of an environment, and its name in the log. A review holds over the build's own choice.
    /// </summary>
    public (string Url, string Name) For(bool isProduct, bool isAudit)
    {
        if (isAudit)
            return (Audit, "提审服");
        return isProduct ? (Product, "正式服") : (Test, "测试服");
    }
}
