namespace Game;

/// <summary>What <see cref="KV"/> needs of a platform.</summary>
public interface IKVPlatform
{
    void Level(string levelName, LevelStatus levelStatus);
    void Trigger(string eventName, Dictionary<string, object>? eventArg);
    void ShowAd(string adAlias, KV.AdCallBack? adCallBack);
    void Pay(PayParams payParams, KV.PayCallBack? payCallBack);
    void Login(string type, KV.LoginCallBack? loginCallBack);
    void Logout(string type, KV.LogoutCallBack? logoutCallBack);
    void SetAccountChangeCallBack(KV.AccountChangeCallBack? callBack);
    void Review(string type);
    void SubmitGameRoleInfo(IRoleInfo roleInfo);
    List<T> GetPurchaseList<T>()
        where T : IPurchase;
    void Consume<T>(List<T> purchases)
        where T : IPurchase;
}
