using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The build's switches and addresses. The loading scene fills them in before anything is asked for.</summary>
public sealed class CommonParam : Single<CommonParam>
{
    public bool isOpenTAStatistics; // analytics
    public int taMode = 1; // of analytics: 0 normal, 1 debug, 2 debug only
    public bool isOpenSocket = true;
    public bool isOpenRedeemCode = true;
    public Enums.PublisherType m_PublisherType;
    public Enums.CDNUrlType m_CDNType;
    public Enums.ServerURLType m_ServerType;
    public Enums.ChannelType m_ChannelType;
    public bool isAudit; // the build is in store review
    public bool isOpenTest;
    public bool isOpenGuide = true;
    public int newLogInType; // not 0: sign in with the store's player id, once one is known

    public Dictionary<Enums.PublisherType, URLInfo> CDNURL = [],
        ServerURL = [];

    public string Platform_Path = "/Rouge/Android";
    public string Platform_Tab = "android";
    public string Version_Path = "/Rouge/Version/AssetVersion";
    public string Bulletin_Path = "/Rouge/Version/Bulletin";
    public string Popup_Path = "/Rouge/Version/PopupConfig";

    // Opened in the browser. A link without an address does not show.
    public string AppStoreURL_Android = "",
        CallMeURL = "",
        facebookUrl = "",
        discordUrl = "",
        termsOfService = "",
        PrivacyPolicy = "";

    // The accounts at the analytics and attribution services. A desktop build has none and sends nothing out.
    public string AnalyticsAppId = "",
        AnalyticsUrl = "",
        AttributionKey = "";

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
    public Enums.PublisherType publishType;
    public Enums.CDNUrlType cdnType;
    public Enums.ServerURLType m_UrlType;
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
