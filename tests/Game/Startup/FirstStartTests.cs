using Engine;
using Game;
using Server;
using Tables;

namespace Tests;

// The whole way from an empty folder, against the real server.
public sealed class FirstStartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    GameServer server;
    World world = null!;

    public FirstStartTests() => server = GameServer.Start(folder);

    public void Dispose()
    {
        world.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Start(bool hasSocket = true)
    {
        world = World.Start();
        CommonParam.Instance.isOpenSocket = hasSocket;
        Web.Instance.Transport = Web.ExchangeNow;
        LoadingScene.Open(folder, server.Url);
    }

    [Fact]
    public void A_new_player_is_signed_in_and_known_again_after_a_restart()
    {
        Start();
        world.Advance(1);
        Assert.True(Launch.IsThere);
        Assert.Empty(world.Log.Errors);
        var role = AppData.Instance.roleID;
        Assert.NotEqual("#", role);
        Application.Instance.Quit();

        Start();
        world.Advance(1);
        Assert.Equal((2, role), (AppData.Instance.enterGameTimes, AppData.Instance.roleID));
    }

    [Fact]
    public void A_purchase_is_paid_for_delivered_and_closed()
    {
        Start();
        world.Advance(1);
        var heard = new List<string>();
        var before = CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);

        // The link may not be confirmed yet: then the purchase waits for it, and runs once.
        WindowNodeControl.Instance.CreateOrder(
            101,
            delivery =>
            {
                heard.Add($"delivered, {ShopDataMgr.Instance.GetPayNumber()} booked");
                ProbabilityDropMgr.Instance.GainOf(delivery, "test");
            }
        );
        world.Until(() => ShopDataMgr.Instance.GetPayNumber() == 1);
        world.Advance(1);

        Assert.Equal(["delivered, 0 booked"], heard);
        Assert.False(UIMgr.Instance.IsShowByTip(UITipId.Waiting));
        Assert.Empty(world.Log.Errors);

        var after = CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);
        Assert.True(after > before);
        Start();
        world.Advance(2);
        Assert.Equal(after, CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond));
        Assert.Empty(KV.getPurchaseList<GooglePurchase>()!);
    }

    [Fact]
    public void A_payment_cut_off_by_a_crash_arrives_at_the_next_start()
    {
        Start(hasSocket: false);
        world.Advance(1);
        ServerSystem.Instance.CreatePayOrder(
            Launch.Instance,
            _ => SDKControl.Instance.Buy("iap_101", "1", (_, _, _) => { }),
            101
        );
        world.Advance(0.1);
        Assert.Single(KV.getPurchaseList<GooglePurchase>()!);

        var before = CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);
        Start();
        world.Advance(1);
        Assert.True(UIMgr.Instance.IsShowByTip(UITipId.RepairOrder));
        var after = CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);
        Assert.True(after > before);

        // Once.
        Start();
        world.Advance(2);
        Assert.False(UIMgr.Instance.IsShowByTip(UITipId.RepairOrder));
        Assert.Equal(after, CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond));
        Assert.Empty(KV.getPurchaseList<GooglePurchase>()!);
    }
}
