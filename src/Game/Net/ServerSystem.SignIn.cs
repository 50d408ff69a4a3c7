using Engine;
using Protocol;

namespace Game;

// Opening a session. These go to the sign-in address and send no session.
public partial class ServerSystem
{
    string SignInName => UserName_Arraignment != "0" ? UserName_Arraignment : UserName;
    static string Password => Build.Settings.GuestPassword;

    /// <summary>Sets the name that signs in: the device's id.</summary>
    public void SetUserName(string userName)
    {
        UserName = userName;
        Save.m_UserName = userName;
    }

    /// <summary>Signs a test build in under a typed name.</summary>
    public void SetTestUserName(string userName) => SetUserName(userName);

    public WebRequest Game_Init(Component host, Action<Json>? cb) =>
        Send(host, ServerCommand.Game_Init, parameters: null, cb);

    /// <summary>Signs in by the device's id. Without one nothing is sent.</summary>
    public WebRequest Game_Register(Component host, string advId, Action<Json>? cb, Action<ServerResult>? resultCb)
    {
        if (SignInName is "" or "None")
            return WebRequest.None;
        return Send(
            host,
            ServerCommand.Game_Register,
            new
            {
                userName = SignInName,
                password = Password,
                advId,
                extend = ExtendData(),
            },
            cb,
            resultCb
        );
    }

    /// <summary>Signs in by the store's player id.</summary>
    public WebRequest Game_RegisterNew(
        Component host,
        string advId,
        string openId,
        Action<Json>? cb,
        Action<ServerResult>? resultCb
    ) =>
        Send(
            host,
            ServerCommand.Game_RegisterNew,
            new
            {
                channelId = "bindId",
                channelInfo = new ChannelInfo(openId, SignInName, Password, advId),
                extend = ExtendData(),
            },
            cb,
            resultCb
        );

    /// <summary>The device's date when the last sign-in was sent. Its reply tells of that day, however late.</summary>
    public DateTime SignInDate { get; private set; }

    /// <summary>Signs in by whichever of the two commands this build uses.</summary>
    public WebRequest SignIn(Component host, Action<Json> cb, Action<ServerResult>? resultCb = null)
    {
        SignInDate = World.Current.Clock.Now.Date;
        var sdk = SDKControl.Instance;
        if (Build.newLogInType != 0 && sdk.HasStorePlayer)
            return Game_RegisterNew(host, sdk.AdVideoID(), sdk.googleUserId, cb, resultCb);
        return Game_Register(host, sdk.AdVideoID(), cb, resultCb);
    }

    static object ExtendData() =>
        new
        {
            deviceOS = "Android",
            deviceVendor = Device.Instance.Graphics,
            deviceId = Device.Instance.Id,
            enterNetwork = NetworkName,
            clientVersion = Device.Instance.Version,
            subVersion = Build.m_ChannelType.ToString(),
        };

    /// <summary>The kind of network, as the server and analytics are told it.</summary>
    public static string NetworkName => Device.Instance.IsReachable ? "WiFi" : "无网络";
}
