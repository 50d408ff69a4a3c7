using Engine;

namespace Game;

// The publisher's classes call these back. A callback waits under its alias or type and runs at most once.
// Receipts and the player's data stay out of the log.

/// <summary>Hears what becomes of an ad.</summary>
public sealed class KVAdCallBack
{
    /// <summary>The callbacks that wait, by the ad's alias.</summary>
    internal readonly Dictionary<string, KV.AdCallBack> callBacks = [];

    public void onAdLoaded(string adAlias) => World.Current.Log.Info($"onAdLoaded {adAlias}");

    public void onAdClicked(string adAlias) => World.Current.Log.Info($"onAdClicked {adAlias}");

    /// <summary>The ad is on the screen.</summary>
    public void onAdShowed(string adAlias)
    {
        World.Current.Log.Info($"onAdShowed {adAlias}");
        SDKControl.Instance.OnAdPlayTA();
        ADjustAgent.Instance.ADjustEventCustom(AdjustEventName.VideoShow);
    }

    /// <summary>The ad has earned its reward.</summary>
    public void onAdReward(string adAlias)
    {
        World.Current.Log.Info($"onAdReward {adAlias}");
        Answer(adAlias, error: null);
    }

    /// <summary>The ad was watched to its end.</summary>
    public void onAdClosed(string adAlias)
    {
        World.Current.Log.Info($"onAdClosed {adAlias}");
        SDKControl.Instance.OnAdCallBack("true");
        Answer(adAlias, error: null);
    }

    /// <summary>The ad did not come, or was left early.</summary>
    public void onAdFailed(string adAlias, string error)
    {
        World.Current.Log.Info($"onAdFailed {adAlias}: {error}");
        SDKControl.Instance.OnAdCallBack("false");
        Answer(adAlias, error);
    }

    void Answer(string adAlias, string? error)
    {
        if (callBacks.Remove(adAlias, out var callBack))
            callBack(error);
    }
}

/// <summary>Hears what becomes of a purchase.</summary>
public sealed class KVPayCallBack
{
    /// <summary>The callbacks that wait, by the product.</summary>
    internal readonly Dictionary<string, KV.PayCallBack> callBacks = [];

    /// <summary>The purchase was paid.</summary>
    /// <param name="payResultValue">A JSON object of texts, among them "purchaseData" and "signature".</param>
    public void onPaySuccess(string payAlias, string payResultValue)
    {
        World.Current.Log.Info($"onPaySuccess {payAlias}");
        var result = Read(payResultValue);
        if (
            result != null
            && result.TryGetValue("purchaseData", out var purchaseData)
            && result.TryGetValue("signature", out var signature)
        )
            SDKControl.Instance.OnBuyCallBack("true", purchaseData, signature, payAlias);
        else
            World.Current.Log.Info($"the store's result for {payAlias} holds no receipt");
        if (callBacks.Remove(payAlias, out var callBack))
            callBack(result, null);
    }

    /// <summary>The purchase has failed.</summary>
    public void onPayFail(string payAlias, string error)
    {
        World.Current.Log.Info($"onPayFail {payAlias}: {error}");
        SDKControl.Instance.OnBuyCallBack("false", "", "", payAlias);
        if (callBacks.Remove(payAlias, out var callBack))
            callBack(null, error);
    }

    /// <summary>The player has left the purchase.</summary>
    public void onPayCancel(string payAlias) => onPayFail(payAlias, IStore.Cancelled);

    static Dictionary<string, string>? Read(string text)
    {
        try
        {
            return Json.Read<Dictionary<string, string>>(text);
        }
        catch (FormatException)
        {
            return null;
        }
    }
}

/// <summary>Hears who is signed in to the store.</summary>
public sealed class KVLoginCallBack
{
    /// <summary>The callbacks that wait for a sign-in, by the store's type.</summary>
    internal readonly Dictionary<string, KV.LoginCallBack> callBacks = [];

    /// <summary>The callbacks that wait for a sign-out, by the store's type.</summary>
    internal readonly Dictionary<string, KV.LogoutCallBack> logoutCallBacks = [];

    /// <summary>Who hears when another player signs in.</summary>
    internal KV.AccountChangeCallBack? accountChangeCallBack;

    /// <summary>The player is signed in. His data is JSON.</summary>
    public void onLoginSuccess(string loginType, string userData)
    {
        World.Current.Log.Info($"onLoginSuccess {loginType}");
        if (callBacks.Remove(loginType, out var callBack))
            callBack(userData, null);
        SDKControl.Instance.UserSetGooglePlayerId(userData, isSuccess: true);
    }

    /// <summary>The sign-in has failed.</summary>
    public void onLoginFailed(string loginType, string error)
    {
        World.Current.Log.Info($"onLoginFailed {loginType}: {error}");
        if (callBacks.Remove(loginType, out var callBack))
            callBack(null, error);
        SDKControl.Instance.UserSetGooglePlayerId(error, isSuccess: false);
    }

    /// <summary>The player is signed out, unless there is an error.</summary>
    public void onLogout(string loginType, string? error)
    {
        World.Current.Log.Info($"onLogout {loginType} {error}");
        if (logoutCallBacks.Remove(loginType, out var callBack))
            callBack(error);
    }

    public void onAccountChange(string newUserData) => accountChangeCallBack?.Invoke(newUserData);
}
