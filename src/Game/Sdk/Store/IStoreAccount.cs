using Engine;

namespace Game;

/// <summary>The player's account at the store.</summary>
public interface IStoreAccount
{
    /// <summary>
    /// Signs in and always answers. The player's data is a JSON object with "playerId" and perhaps "playerIcon".
    /// </summary>
    void Login(Action<string> onLoginSuccess, Action<string> onLoginFailed);
}

/// <summary>A store account whose player id is the device's id.</summary>
public sealed class LocalStoreAccount : IStoreAccount
{
    public void Login(Action<string> onLoginSuccess, Action<string> onLoginFailed) =>
        World.Current.Post(() => onLoginSuccess(Json.Write(new { playerId = Device.Instance.Id })));
}
