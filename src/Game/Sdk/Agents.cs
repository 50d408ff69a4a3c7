using Engine;

namespace Game;

/// <summary>The place for a platform's own ads and store. No build has any: all go through <see cref="KV"/>.</summary>
public abstract class PlatformAgent<T> : Single<T>
    where T : PlatformAgent<T>, new()
{
    public void InitSDK() { }

    public void ShowReward(AdLocation location) { }

    public void Buy(string ipaId, string customId) { }

    public void CurIpaId(string ipaId) { }

    public void GetIpaProductInfo() { }
}

/// <summary>The agent for Android. It does nothing.</summary>
public sealed class AndroidAgent : PlatformAgent<AndroidAgent>;

/// <summary>The agent for iOS. It does nothing.</summary>
public sealed class IOSAgent : PlatformAgent<IOSAgent>;

/// <summary>The attribution service's own agent. It does nothing and never learns where a player came from.</summary>
public sealed class AppsFlyerAgent : Service<AppsFlyerAgent>
{
    /// <summary>Where the player came from; always "".</summary>
    public string GetAttribution() => "";

    public void InitSDK() { }

    public void ShowReward(AdLocation location) { }

    public void Buy(string ipaId, string customId) { }

    public void Vibration() { }

    public void RequestReview() { }

    public string countryLanguageCode()
    {
        World.Log.Info("countryLanguageCode");
        return "";
    }
}
