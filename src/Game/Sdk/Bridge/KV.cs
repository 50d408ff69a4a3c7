using Engine;

namespace Game;

/// <summary>
/// The front of the publisher's SDK: ads, store, store sign-in and milestones. Until <see cref="Init"/> only what
/// asks the device works. Every answer comes at least one frame after its call.
/// </summary>
public static class KV
{
    /// <summary>Hears the player's data as JSON, or an error.</summary>
    public delegate void LoginCallBack(string? userData, string? err);

    /// <summary>Hears null after a sign-out, or an error.</summary>
    public delegate void LogoutCallBack(string? err);

    /// <summary>Hears null when the ad was watched, or an error.</summary>
    public delegate void AdCallBack(string? error);

    /// <summary>Hears the receipt and its signature, or an error.</summary>
    public delegate void PayCallBack(Dictionary<string, string>? payResult, string? error);

    /// <summary>Hears the data of another player who has signed in.</summary>
    public delegate void AccountChangeCallBack(string? userData);

    [ThreadStatic]
    static IKVPlatform? platform;

    /// <summary>Keeps the handle on the device's class for the game of this thread.</summary>
    sealed class Handles : Single<Handles>
    {
        public readonly JavaClass DeviceUtils = new(KVAndroid.JC_DEVICE_CLASS_NAME);
    }

    static JavaClass DeviceUtils => Handles.Instance.DeviceUtils;

    /// <summary>Whether <see cref="Init"/> was called.</summary>
    public static bool HasStarted => platform != null;

    /// <summary>Starts the SDK. A second start drops the callbacks that wait in the first.</summary>
    public static void Init()
    {
        platform = new KVAndroid();
        Singles.OnForget(() => platform = null);
    }

    public static void SetAccountChangeCallBack(AccountChangeCallBack? callBack) =>
        platform?.SetAccountChangeCallBack(callBack);

    public static void Level(string levelName, LevelStatus levelStatus) => platform?.Level(levelName, levelStatus);

    /// <summary>Reports a milestone.</summary>
    public static void Trigger(string eventName, Dictionary<string, object>? eventArg = null) =>
        platform?.Trigger(eventName, eventArg);

    /// <summary>Plays an ad. <see cref="KVAdCallBack"/> hears what becomes of it.</summary>
    public static void ShowAd(string adAlias, AdCallBack? adCallBack = null) => platform?.ShowAd(adAlias, adCallBack);

    /// <summary>Starts the purchase of a product. <see cref="KVPayCallBack"/> hears what becomes of it.</summary>
    public static void Pay(string payAlias, PayCallBack? payCallBack = null) =>
        Pay(new PayParams { alias = payAlias }, payCallBack);

    public static void Pay(PayParams payParams, PayCallBack? payCallBack = null) =>
        platform?.Pay(payParams, payCallBack);

    /// <summary>Signs in to the store of that type.</summary>
    public static void Login(string type, LoginCallBack? loginCallBack) => platform?.Login(type, loginCallBack);

    public static void Logout(string type, LogoutCallBack? logoutCallBack) => platform?.Logout(type, logoutCallBack);

    /// <summary>Asks the player to rate the game in the store.</summary>
    public static void Review(string type) => platform?.Review(type);

    /// <summary>Tells the publisher about the player.</summary>
    public static void SubmitGameRoleInfo(IRoleInfo roleInfo) => platform?.SubmitGameRoleInfo(roleInfo);

    /// <summary>What was paid and not yet consumed; null before <see cref="Init"/>.</summary>
    public static List<T>? getPurchaseList<T>()
        where T : IPurchase => platform?.GetPurchaseList<T>();

    /// <summary>Tells the store that these purchases were delivered.</summary>
    public static void Consume<T>(List<T> purchases)
        where T : IPurchase => platform?.Consume(purchases);

    // Every hit on the hero vibrates, and a battle must not allocate: the last arguments are used again.
    static object[] vibration = [0];

    /// <summary>Lets the device vibrate, whatever the player's switch says.</summary>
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

    /// <summary>The device's advertising id; "" without one.</summary>
    public static string GetDeviceId() => DeviceUtils.CallStatic("getDeviceId") ?? "";
}
