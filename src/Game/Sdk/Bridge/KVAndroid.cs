using Engine;

namespace Game;

/// <summary>Turns each operation of the SDK into a static call on one of the publisher's classes.</summary>
public sealed class KVAndroid : IKVPlatform
{
    /// <summary>The names of the publisher's four classes.</summary>
    public const string JC_CONTROL_CLASS_NAME = "com.zq.sdk.SDKControl",
        JC_ROLE_CLASS_NAME = "com.zq.sdk.SDKRole",
        JC_PAY_CLASS_NAME = "com.zq.sdk.SDKPay",
        JC_DEVICE_CLASS_NAME = "com.zq.sdk.utils.DeviceUtils";

    readonly JavaClass? jcControl,
        jcRole,
        jcPay;
    readonly KVAdCallBack adCallBack = new();
    readonly KVPayCallBack payCallBack = new();
    readonly KVLoginCallBack loginCallBack = new();

    static Log Log => World.Current.Log;

    /// <summary>
    /// The game goes on without a class that is missing: what needs it then only leaves a line in the log.
    /// </summary>
    public KVAndroid()
    {
        try
        {
            jcControl = new(JC_CONTROL_CLASS_NAME);
            jcRole = new(JC_ROLE_CLASS_NAME);
            jcPay = new(JC_PAY_CLASS_NAME);
            jcControl.CallStatic("setAdCallBack", adCallBack);
            jcControl.CallStatic("setPayCallBack", payCallBack);
            jcControl.CallStatic("setLoginCallBack", loginCallBack);
        }
        catch (Exception problem)
        {
            Log.Error(nameof(KVAndroid), problem);
        }
    }

    JavaClass? Control => Bound(jcControl, JC_CONTROL_CLASS_NAME);
    JavaClass? Store => Bound(jcPay, JC_PAY_CLASS_NAME);

    static JavaClass? Bound(JavaClass? handle, string name)
    {
        if (handle == null)
            Log.Info($"{name} is not bound");
        return handle;
    }

    public void Level(string levelName, LevelStatus levelStatus) =>
        Control?.CallStatic("level", levelName, (int)levelStatus);

    public void Trigger(string eventName, Dictionary<string, object>? eventArg) =>
        Control?.CallStatic("trigger", eventName, eventArg == null ? null : Json.Write(eventArg));

    public void ShowAd(string adAlias, KV.AdCallBack? callBack) =>
        Ask("showAd", adAlias, adCallBack.callBacks, adAlias, callBack);

    public void Pay(PayParams payParams, KV.PayCallBack? callBack) =>
        Ask("pay", Json.Write(payParams), payCallBack.callBacks, payParams.alias, callBack);

    public void Login(string type, KV.LoginCallBack? callBack) =>
        Ask("login", type, loginCallBack.callBacks, type, callBack);

    public void Logout(string type, KV.LogoutCallBack? callBack) =>
        Ask("logout", type, loginCallBack.logoutCallBacks, type, callBack);

    // A request without a callback leaves the one that waits under its key.
    void Ask<T>(string method, string argument, Dictionary<string, T> waiting, string key, T? callBack)
        where T : Delegate
    {
        if (Control is not { } control)
            return;
        if (callBack != null)
            waiting[key] = callBack;
        control.CallStatic(method, argument);
    }

    public void SetAccountChangeCallBack(KV.AccountChangeCallBack? callBack)
    {
        if (Control != null && callBack != null)
            loginCallBack.accountChangeCallBack = callBack;
    }

    public void Review(string type) => Control?.CallStatic("review", type);

    public void SubmitGameRoleInfo(IRoleInfo roleInfo) =>
        Bound(jcRole, JC_ROLE_CLASS_NAME)?.CallStatic("submitGameRoleInfo", Json.Write<object>(roleInfo));

    public List<T> GetPurchaseList<T>()
        where T : IPurchase
    {
        if (Store?.CallStatic("getPurchaseList") is not { Length: > 0 } text)
            return [];
        // A long list comes as the name of a file, which must lie in the player's own folder.
        if (Device.IsPlainName(text) && Device.Instance.FileOf(text) is { } path && File.Exists(path))
        {
            Log.Info($"purchases from {path}");
            text = File.ReadAllText(path);
        }
        try
        {
            return Json.Read<List<T>>(text);
        }
        catch (FormatException)
        {
            Log.Info("the store's purchases are no list");
            return [];
        }
    }

    public void Consume<T>(List<T> purchases)
        where T : IPurchase => Store?.CallStatic("consume", Json.Write(purchases));
}
