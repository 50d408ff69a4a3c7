using Engine;

namespace Game;

public interface IStoreAccount
{
    // Answers in any case. The player's data is a JSON object with "playerId" and perhaps "playerIcon".
    void Login(Action<string> onLoginSuccess, Action<string> onLoginFailed);
}

// This device's player is known to the store by the device.
public sealed class LocalStoreAccount : IStoreAccount
{
    public void Login(Action<string> onLoginSuccess, Action<string> onLoginFailed) =>
        World.Current.Post(() => onLoginSuccess(Json.Write(new { playerId = Device.Instance.Id })));
}
