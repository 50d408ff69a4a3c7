using Engine;

namespace Game;

/// <summary>
/// What a phone has and a desktop has not. It stands behind the bridge in place of the publisher's classes, leads
/// each call to a local service that behaves like the real one, and calls the proxies back.
/// </summary>
public sealed class LocalSdk : Single<LocalSdk>
{
    /// <summary>
    /// A class as the bridge sees it: a method's name and its arguments lead to a text, or to nothing.
    /// </summary>
    public delegate string? Class(string method, object?[] arguments);

    const int ThanksText = 1901016;

    KVAdCallBack? adProxy;
    KVPayCallBack? payProxy;
    KVLoginCallBack? loginProxy;

    public LocalSdk() =>
        Classes = new()
        {
            [KVAndroid.JC_CONTROL_CLASS_NAME] = ControlClass,
            [KVAndroid.JC_ROLE_CLASS_NAME] = RoleClass,
            [KVAndroid.JC_PAY_CLASS_NAME] = PayClass,
            [KVAndroid.JC_DEVICE_CLASS_NAME] = DeviceClass,
        };

    /// <summary>What plays each of the publisher's classes, by its name.</summary>
    public Dictionary<string, Class> Classes { get; }

    public IAds Ads { get; set; } = new LocalAds();
    public IStoreAccount StoreAccount { get; set; } = new LocalStoreAccount();

    /// <summary>The store. A test may put its own in place of this and the other services.</summary>
    public IStore Store
    {
        get => field ??= new LocalStore();
        set;
    }

    /// <summary>The analytics service.</summary>
    public IAnalytics Analytics
    {
        get => field ??= new FileAnalytics();
        set;
    }

    /// <summary>The attribution service.</summary>
    public IAttribution Attribution { get; set; } = new LogAttribution();

    string? ControlClass(string method, object?[] arguments)
    {
        switch (method, arguments)
        {
            case ("setAdCallBack", [KVAdCallBack proxy]):
                adProxy = proxy;
                break;
            case ("setPayCallBack", [KVPayCallBack proxy]):
                payProxy = proxy;
                Store.Open();
                break;
            case ("setLoginCallBack", [KVLoginCallBack proxy]):
                loginProxy = proxy;
                break;
            case ("level", [string name, int status]):
                Attribution.Send("level", (name, $"{(LevelStatus)status}"));
                break;
            case ("trigger", [string name, null]):
                Attribution.Send(name);
                break;
            case ("trigger", [string name, string values]):
                Attribution.Send(name, [.. Json.Parse(values).Members.Select(value => (value.Key, value.Value.Text))]);
                break;
            case ("showAd", [string alias]):
                ShowAd(alias);
                break;
            case ("pay", [string request]):
                Pay(Json.Read<PayParams>(request));
                break;
            case ("login", [string type]):
                StoreAccount.Login(
                    data => loginProxy?.onLoginSuccess(type, data),
                    error => loginProxy?.onLoginFailed(type, error)
                );
                break;
            case ("logout", [string type]):
                World.Current.Post(() => loginProxy?.onLogout(type, error: null));
                break;
            case ("review", [string]):
                // No store asks for stars here; the player is thanked all the same.
                Notices.Instance.Toast.Raise(Language.GetMessageByTextId(ThanksText));
                break;
            default:
                throw new MissingMethodException(KVAndroid.JC_CONTROL_CLASS_NAME, method);
        }
        return null;
    }

    void ShowAd(string alias) =>
        Ads.ShowAd(
            alias,
            () => adProxy?.onAdShowed(alias),
            () =>
            {
                adProxy?.onAdReward(alias);
                adProxy?.onAdClosed(alias);
            },
            error => adProxy?.onAdFailed(alias, error)
        );

    void Pay(PayParams request) =>
        Store.Pay(
            request.alias,
            purchase => payProxy?.onPaySuccess(request.alias, Json.Write(purchase)),
            error =>
            {
                if (error == IStore.Cancelled)
                    payProxy?.onPayCancel(request.alias);
                else
                    payProxy?.onPayFail(request.alias, error);
            }
        );

    // No publisher keeps a list of players here.
    static string? RoleClass(string method, object?[] arguments) =>
        (method, arguments) is ("submitGameRoleInfo", [string])
            ? null
            : throw new MissingMethodException(KVAndroid.JC_ROLE_CLASS_NAME, method);

    string? PayClass(string method, object?[] arguments)
    {
        switch (method, arguments)
        {
            case ("getPurchaseList", []):
                return Json.Write(Store.getPurchaseList());
            case ("consume", [string purchases]):
                Store.Consume(Json.Read<List<GooglePurchase>>(purchases));
                return null;
            default:
                throw new MissingMethodException(KVAndroid.JC_PAY_CLASS_NAME, method);
        }
    }

    static string? DeviceClass(string method, object?[] arguments)
    {
        switch (method, arguments)
        {
            case ("vibrate", [int]):
                Device.Instance.Vibrate();
                return null;
            case ("getReferrer", []):
                return "";
            case ("getDeviceId", []):
                return Device.Instance.Id;
            default:
                throw new MissingMethodException(KVAndroid.JC_DEVICE_CLASS_NAME, method);
        }
    }
}
