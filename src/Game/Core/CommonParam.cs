using Engine;
using Protocol;
using Tables;

namespace Game;

// The build's switches and addresses. The loading scene fills them in before anything is asked for.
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
        facebookUrl = "",
        discordUrl = "",
        termsOfService = "",
        PrivacyPolicy = "";

    // The accounts at the analytics and attribution services. A desktop build has none and sends nothing out.
    public string AnalyticsAppId = "",
        AnalyticsUrl = "",
        AttributionKey = "";

    public List<string> AssetNameList = ["config.bundle", "prefabconfig.bundle"];

    // What this installation shares with its server.
    public ServerSettings Settings = new();

    // On a desktop one server does it all, for every publisher and environment.
    public void UseServer(string url)
    {
        url = url.TrimEnd('/');
        foreach (var publisher in Enum.GetValues<Enums.PublisherType>())
            CDNURL[publisher] = ServerURL[publisher] = new(url, url, url);
    }

    // Of all content but the tables, which have an address of their own while a build is in review.
    public string ContentUrl => CDNURL[m_PublisherType].For(m_CDNType == Enums.CDNUrlType.Product, false);

    // Publisher, audit or environment, app version, version of the tables.
    public string VersionText =>
        $"{m_PublisherType}-{(isAudit ? "A" : m_ServerType == Enums.ServerURLType.Product ? "P" : "T")}-{Device.Instance.Version}.{Save.assetVersionId}";
}

// The base addresses of one publisher. Paths begin with "/" and are appended as they are.
public sealed record URLInfo(string Test, string Product, string Audit)
{
    public string For(bool isProduct, bool isAudit) =>
        isAudit ? Audit
        : isProduct ? Product
        : Test;
}
