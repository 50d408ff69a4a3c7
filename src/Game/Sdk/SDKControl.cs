using Engine;

namespace Game;

// The game's one entry to store, ads, store sign-in and review.
public sealed class SDKControl : Service<SDKControl>
{
    const int NoAdText = 9010066,
        ThanksText = 1901016;

    Action<bool>? adCallBack;
    Action<bool, string, string>? newBuyCallBack;
    AdLocation curAdLocation;
    bool isADFaildHint;
    Routine adFialdCoro;

    // Told the device's id once the store sign-in has been tried.
    public Action<string>? OnLoadingUserNameAction;

    // The store's player id: "GG" until it was asked for, "" without one.
    public string googleUserId = "GG";

    public void InitSDKData()
    {
        KV.Instance.Store.Open();
        if (googleUserId != "GG")
        {
            OnLoadingUserNameAction?.Invoke(Device.Instance.Id);
            return;
        }
        KV.Instance.Account.Login(data => Answer(data, true), error => Answer(error, false));

        void Answer(string playerData, bool isSuccess)
        {
            OnLoadingUserNameAction?.Invoke(Device.Instance.Id);
            UserSetGooglePlayerId(playerData, isSuccess);
        }
    }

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

    // The advertising id: this device's own.
    public string AdVideoID()
    {
        Analytics.UserSet(UserSetType.UserSet, "google_ad_id", Device.Instance.Id);
        return Device.Instance.Id;
    }

    // True only for an ad watched to its end.
    public void ShowAd(AdLocation location, Action<bool> callBack)
    {
        LogInControl.Instance.isPlayAd = true;
        adCallBack = callBack;
        curAdLocation = location;
        KV.Instance.Ads.ShowAd("reward", OnAdPlayTA, () => OnAdCallBack(true), _ => OnAdCallBack(false));
        LoadAdFailedHint();
        Analytics.DoStatistics_ADClick(location.ToString(), "None", Clock.Now);
    }

    // Says so when no ad has come up after 2 s.
    public void LoadAdFailedHint()
    {
        adFialdCoro.Stop();
        isADFaildHint = true;
        adFialdCoro = After(
            2,
            () =>
            {
                if (isADFaildHint)
                    Notices.Instance.Hint.Raise(Language.GetMessageByTextId(NoAdText));
            },
            TimeKind.Real
        );
    }

    public void OnAdPlayTA()
    {
        Analytics.DoStatistics_ADPlayShow(curAdLocation.ToString(), "None", Clock.Now);
        isADFaildHint = false;
        ADjustAgent.Instance.ADjustEventCustom(AdjustEventName.VideoShow);
    }

    public void OnAdCallBack(bool isSuccess)
    {
        var callBack = adCallBack;
        adCallBack = null;
        callBack?.Invoke(isSuccess);
        LogInControl.Instance.isPlayAd = false;
        if (!isSuccess)
            return;
        Shop.AddVideoNum();
        Analytics.DoStatistics_ADFinish(curAdLocation.ToString(), "None", Clock.Now);
    }

    // The product is "iap_" and the pay id; the answer holds the receipt and its signature.
    public void Buy(string ipaId, Action<bool, string, string> callBack)
    {
        newBuyCallBack = callBack;
        KV.Instance.Store.Pay(
            ipaId,
            paid => OnBuyCallBack(true, paid.purchaseData, paid.signature),
            _ => OnBuyCallBack(false, "", "")
        );
    }

    public void OnBuyCallBack(bool isSuccess, string purchaseData, string signature)
    {
        var callBack = newBuyCallBack;
        newBuyCallBack = null;
        callBack?.Invoke(isSuccess, purchaseData, signature);
    }

    // No store asks for stars here; the player is thanked all the same.
    public void RequestReview() => Notices.Instance.Toast.Raise(Language.GetMessageByTextId(ThanksText));

    public void Vibration()
    {
        if (SoundManager.Instance.GetCurVibrateState())
            Device.Instance.Vibrate();
    }
}
