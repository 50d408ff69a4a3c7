using Engine;

namespace Game;

/// <summary>The game's one entry to store, ads, store sign-in, review and attribution.</summary>
public sealed class SDKControl : Service<SDKControl>
{
    const int NoAdText = 9010066;
    const string StoreName = "Google",
        NotAsked = "GG",
        NoPosition = "None";
    const float AdPatience = 2;

    // The purchases that the store has yet to answer, oldest first.
    readonly List<(string IpaId, Action<bool, string, string> CallBack)> newBuyCallBack = [];
    Action<bool>? adCallBack;
    AdLocation curAdLocation;
    bool isADFaildHint;
    Routine adFialdCoro;

    /// <summary>Tells the device's id once the store sign-in has been tried.</summary>
    public readonly Signal<string> OnLoadingUserNameAction = new();

    /// <summary>The store's player id: "GG" until it was asked for, "" without one.</summary>
    public string googleUserId { get; private set; } = NotAsked;

    /// <summary>Whether the store has named a player id.</summary>
    public bool HasStorePlayer => googleUserId is not (NotAsked or "");

    /// <summary>Starts the SDK and, once for each start of the game, signs in to the store.</summary>
    public void InitSDKData()
    {
        KV.Init();
        ADjustAgent.Instance.SendEarly();
        if (googleUserId == NotAsked)
            KV.Login(StoreName, (_, _) => OnLoadingUserNameAction.Raise(Device.Instance.Id));
        else
            OnLoadingUserNameAction.Raise(Device.Instance.Id);
    }

    /// <summary>Takes the result of the store's sign-in: the player's data as JSON, or an error.</summary>
    public void UserSetGooglePlayerId(string playerData, bool isSuccess)
    {
        googleUserId = "";
        if (isSuccess && Json.TryParse(playerData, out var player))
        {
            if (player.Has("playerId"))
                googleUserId = player["playerId"].Text;
            if (player.Has("playerIcon") && player["playerIcon"].Text is not "" and var icon)
                Save.playerIconUrl = icon;
        }
        Analytics.UserSet(UserSetType.UserSet, "google_user_id", googleUserId);
    }

    /// <summary>The advertising id, which the sign-in sends.</summary>
    public string AdVideoID()
    {
        var id = KV.GetDeviceId();
        UserSetGoogleAdId(id);
        return id;
    }

    public void UserSetGoogleAdId(string googleId) => Analytics.UserSet(UserSetType.UserSet, "google_ad_id", googleId);

    /// <summary>
    /// Plays a rewarded video, whatever the type. The callback hears true only for one watched to its end.
    /// </summary>
    public void ShowAd(AdLocation location, Action<bool> callBack, AdType type)
    {
        LogInControl.Instance.isPlayAd = true;
        adCallBack = callBack;
        curAdLocation = location;
        KV.ShowAd("reward");
        LoadAdFailedHint();
        Analytics.DoStatistics_ADClick(location.ToString(), NoPosition, Clock.Now);
    }

    /// <summary>Tells the player when no ad has come up after two seconds of real time.</summary>
    public void LoadAdFailedHint()
    {
        adFialdCoro.Stop();
        isADFaildHint = true;
        adFialdCoro = Delay.DelayInvoke(this, Tell, AdPatience, timeScale: false);

        void Tell()
        {
            if (isADFaildHint)
                Notices.Instance.Hint.Raise(Language.GetMessageByTextId(NoAdText));
        }
    }

    /// <summary>The ad is on the screen.</summary>
    public void OnAdPlayTA()
    {
        Analytics.DoStatistics_ADPlayShow(curAdLocation.ToString(), NoPosition, Clock.Now);
        isADFaildHint = false;
    }

    /// <summary>The ad is over; "true" in any letter case means that it was watched.</summary>
    public void OnAdCallBack(string isSuccess)
    {
        World.Log.Info($"OnAdCallBack {isSuccess}");
        var callBack = adCallBack;
        adCallBack = null;
        callBack?.Invoke(IsTrue(isSuccess));
        LogInControl.Instance.isPlayAd = false;
        if (!IsTrue(isSuccess))
            return;
        Shop.AddVideoNum();
        Analytics.DoStatistics_ADFinish(curAdLocation.ToString(), NoPosition, Clock.Now);
    }

    /// <summary>
    /// Starts a purchase in the store. Its callback hears once: success, the receipt and its signature.
    /// </summary>
    /// <param name="ipaId">The product, see <see cref="Protocol.StoreProductId"/>.</param>
    /// <param name="customId">The server's number of the order.</param>
    public void Buy(string ipaId, string customId, Action<bool, string, string> callBack)
    {
        newBuyCallBack.Add((ipaId, callBack));
        KV.Pay(ipaId);
    }

    /// <summary>The store's answer, which goes to the oldest waiting purchase of that product.</summary>
    public void OnBuyCallBack(string isSuccess, string purchaseData, string signature, string ipaId)
    {
        World.Log.Info($"OnBuyCallBack {isSuccess}");
        var place = newBuyCallBack.FindIndex(purchase => purchase.IpaId == ipaId);
        if (place < 0)
            return;
        var callBack = newBuyCallBack[place].CallBack;
        newBuyCallBack.RemoveAt(place);
        callBack(IsTrue(isSuccess), purchaseData, signature);
    }

    static bool IsTrue(string result) => result.Equals("TRUE", StringComparison.OrdinalIgnoreCase);

    /// <summary>Asks the player to rate the game in the store.</summary>
    public void RequestReview() => KV.Review(StoreName);

    /// <summary>Lets the device vibrate briefly, if the player has that switched on.</summary>
    public void Vibration()
    {
        if (Switches.GetCurVibrateState())
            KV.Vibrate(100);
    }

    /// <summary>Where the player came from, as JSON; "" when that is not known.</summary>
    public string GetAttribution() => AppsFlyerAgent.Instance.GetAttribution();

    /// <summary>Starts attribution.</summary>
    public void EnableThirdPartySharing() => AppsFlyerControl.Instance.InitData();
}
