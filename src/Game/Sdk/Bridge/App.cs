using Engine;

namespace Game;

/// <summary>Drives the SDK by hand, one button for each operation, for whoever brings up a new platform.</summary>
public sealed class App : Component
{
    const string LoginType = "Pellum";

    protected override void FirstFrame() => KV.Init();

    public void ShowAd() => KV.ShowAd("test", error => World.Log.Info($"ad: {error ?? "watched"}"));

    public void Trigger() => KV.Trigger("sentFriendRequest");

    public void Pay() => KV.Pay("Some Gems", (_, error) => World.Log.Info($"pay: {error ?? "paid"}"));

    public void Login() => KV.Login(LoginType, (_, error) => World.Log.Info($"login: {error ?? "signed in"}"));

    public void Review() => KV.Review("Google");

    public void Vibrate() => KV.Vibrate(1000);

    public void SubmitGameRoleInfo() => KV.SubmitGameRoleInfo(new PellumUserInfo());
}
