using Engine;

namespace Game;

/// <summary>
/// The front of the publisher's SDK: ads, store, store sign-in and milestones. Until <see cref="Init"/> only what
/// asks the device works. Every answer comes at least one frame after its call.
/// </summary>
public static class KV
{
    public delegate void LoginCallBack(string? userData, string? err);
    public delegate void LogoutCallBack(string? err);
    public delegate void AdCallBack(string? error);
    public delegate void PayCallBack(Dictionary<string, string>? payResult, string? error);
    public delegate void AccountChangeCallBack(string? userData);

    [ThreadStatic]
    static IKVPlatform? platform;

    sealed class Handles : Single<Handles>
    {
        public readonly JavaClass DeviceUtils = new(KVAndroid.JC_DEVICE_CLASS_NAME);
    }

    static JavaClass DeviceUtils => Handles.Instance.DeviceUtils;

    /// <summary>Starts the SDK. A second start drops the callbacks that wait in the first.</summary>
    public static void Init()
    {
        platform = new KVAndroid();
        Singles.OnForget(() => platform = null);
    }

    public static void SetAccountChangeCallBack(AccountChangeCallBack? callBack) =>
        platform?.SetAccountChangeCallBack(callBack);

    public static void Level(string levelName, LevelStatus levelStatus) => platform?.Level(levelName, levelStatus);

    public static void Trigger(string eventName, Dictionary<string, object>? eventArg = null) =>
        platform?.Trigger(eventName, eventArg);

    public static void ShowAd(string adAlias, AdCallBack? adCallBack = null) => platform?.ShowAd(adAlias, adCallBack);

    public static void Pay(string payAlias, PayCallBack? payCallBack = null) =>
        Pay(new PayParams { alias = payAlias }, payCallBack);

    public static void Pay(PayParams payParams, PayCallBack? payCallBack = null) =>
        platform?.Pay(payParams, payCallBack);

    public static void Login(string type, LoginCallBack? loginCallBack) => platform?.Login(type, loginCallBack);

    public static void Logout(string type, LogoutCallBack? logoutCallBack) => platform?.Logout(type, logoutCallBack);

    public static void Review(string type) => platform?.Review(type);

    public static void SubmitGameRoleInfo(IRoleInfo roleInfo) => platform?.SubmitGameRoleInfo(roleInfo);

    /// <summary>What was paid and not yet consumed; null before <see cref="Init"/>.</summary>
    public static List<T>? getPurchaseList<T>()
        where T : IPurchase => platform?.GetPurchaseList<T>();

    public static void Consume<T>(List<T> purchases)
        where T : IPurchase => platform?.Consume(purchases);

    // Every hit on the hero vibrates, and a battle must not allocate: the last arguments are used again.
    static object[] vibration = [0];

    public static void Vibrate(int milliseconds)
    {
        var arguments = vibration;
        if ((int)arguments[0] != milliseconds)
        {
            arguments = [milliseconds];
            vibration = arguments;
        }
        DeviceUtils.CallStatic("vibrate", arguments);
    }

    public static string GetReferrer() => DeviceUtils.CallStatic("getReferrer") ?? "";

    public static string GetDeviceId() => DeviceUtils.CallStatic("getDeviceId") ?? "";
}
