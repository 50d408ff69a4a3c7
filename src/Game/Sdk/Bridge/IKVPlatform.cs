namespace Game;

/// <summary>What <see cref="KV"/> needs of a platform.</summary>
public interface IKVPlatform
{
    /// <summary>Reports that a level was begun, won or lost.</summary>
    void Level(string levelName, LevelStatus levelStatus);

    /// <summary>Reports a milestone.</summary>
    void Trigger(string eventName, Dictionary<string, object>? eventArg);

    /// <summary>Plays an ad.</summary>
    void ShowAd(string adAlias, KV.AdCallBack? adCallBack);

    /// <summary>Starts a purchase.</summary>
    void Pay(PayParams payParams, KV.PayCallBack? payCallBack);

    /// <summary>Signs in to the store of that type.</summary>
    void Login(string type, KV.LoginCallBack? loginCallBack);

    /// <summary>Signs out of the store of that type.</summary>
    void Logout(string type, KV.LogoutCallBack? logoutCallBack);

    /// <summary>Names who hears when another player signs in to the store.</summary>
    void SetAccountChangeCallBack(KV.AccountChangeCallBack? callBack);

    /// <summary>Asks the player to rate the game in the store.</summary>
    void Review(string type);

    /// <summary>Tells the publisher about the player.</summary>
    void SubmitGameRoleInfo(IRoleInfo roleInfo);

    /// <summary>What was paid and not yet consumed.</summary>
    List<T> GetPurchaseList<T>()
        where T : IPurchase;

    /// <summary>Tells the store that these purchases were delivered.</summary>
    void Consume<T>(List<T> purchases)
        where T : IPurchase;
}
