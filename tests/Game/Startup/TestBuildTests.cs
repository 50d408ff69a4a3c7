using Engine;
using Game;
using Server;
using Tables;

namespace Tests;

// The switch that makes a test build, from the loading scene to the test panel.
public sealed class TestBuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly World world = World.Start();
    readonly List<string> console = [];
    readonly List<string> hints = [];
    GameServer server = null!;

    public void Dispose()
    {
        world.Dispose();
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    UILevelPanel Start(bool isTest)
    {
        server = GameServer.Start(folder, isTest: isTest);
        CommonParam.Instance.isOpenSocket = false;
        CommonParam.Instance.isOpenGuide = false;
        Web.Instance.Transport = Web.ExchangeNow;
        world.Log.Written = line => console.Add(line.Text);
        var loading = LoadingScene.Open(folder, server.Url, isTest);
        AppData.Instance.isFirstPlayPPT = true;
        Notices.Instance.Hint.Add(hints.Add);
        world.Advance(1);
        if (isTest)
            loading.Btn_OnSignInClick();
        world.Advance(1);
        return Ui.Current.Root.GetInChildren<UILevelPanel>().First();
    }

    [Fact]
    public void An_ordinary_build_has_none_of_it()
    {
        var page = Start(isTest: false);
        page.Btn_OnOpenTestClick();

        Assert.False(page.testBtnGo.Shown || page.testPanelGo.Shown);
        Assert.Empty(console);
        Assert.Equal(404, server.Answer("GET", "/setTime", default).Status);
    }

    [Fact]
    public void The_panel_reaches_server_account_and_battle()
    {
        var page = Start(isTest: true);
        Assert.True(page.testBtnGo.Shown);
        Assert.Contains("Tembry - 测试服Server", console);
        page.Btn_OnOpenTestClick();
        var panel = page.testPanelGo.Get<UITestPanel>()!;
        var (hp, attack) = (PlayerDataMgr.Instance.GetPlayerHp(), PlayerDataMgr.Instance.GetPlayerPower());

        panel.dayText.Text = "3";
        panel.Btn_OnChangeTimeClick();
        panel.hpText.Text = "5000";
        panel.attackText.Text = "lots";
        panel.Btn_OnSetPlayerInfoClick();
        Assert.Equal(hp, PlayerDataMgr.Instance.GetPlayerHp());
        Assert.Contains(
            Ui.Current.Root.GetInChildren<Label>(),
            label => label is { IsActive: true, Text: "Please enter a number" }
        );
        panel.attackText.Text = "700";
        panel.Btn_OnSetPlayerInfoClick();
        panel.enemyMulText.Text = "2.5";
        panel.Btn_OnSetEnemyMulClick();
        panel.refresh_Toggle.IsOn = true;
        panel.OnToogleValueChange();
        panel.Btn_OnPurchaseClick();

        Assert.Equal(3, (server.Clock.Now - DateTimeOffset.Now).TotalDays, tolerance: .1);
        Assert.True(
            PlayerDataMgr.Instance.GetPlayerHp() >= hp + 5000 && PlayerDataMgr.Instance.GetPlayerPower() >= attack + 700
        );
        Assert.Equal((1.5f, true), (EnemySpawnerMgr.Instance.TestEnemyMul, GameInsideData.Instance.IsKeepRefreshRouge));
        Assert.Equal(["未消单数量：0"], hints);

        panel.dayText.Text = "0";
        panel.Btn_OnChangeTimeClick();
        Assert.Equal(0, (server.Clock.Now - DateTimeOffset.Now).TotalDays, tolerance: .1);

        ServerSystem.Instance.GameData_Add(Launch.Instance, null, Item.Gold, 1_000_000);
        panel.CleanAllData();
        var gold = -1;
        ServerSystem.Instance.SignIn(Launch.Instance, reply => gold = reply["gold"].Int);
        world.Advance(.1);
        Assert.InRange(gold, 0, 999_999);
    }
}
