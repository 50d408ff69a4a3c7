using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class LoadingPanelTests : IDisposable
{
    readonly FakeServer server = new();
    LoadingPanel panel = null!;

    public LoadingPanelTests()
    {
        server.Files["Bulletin"] = """{"android":{"status":0}}""";
        SetVersion("1.0.0");
        server.Answer = opCode => FakeServer.Reply(opCode, FakeServer.Account);
        Ui.Start(Shipped.Content, typeof(LoadingPanel).Assembly);
    }

    public void Dispose() => server.Dispose();

    void SetVersion(string appVersion, string reviewed = "") =>
        server.Files["AssetVersion"] =
            """{"android":{"Normal":{"reviewVersionList":[REVIEWED],"arraignmentUserName":"reviewer","version":"19","versionName":[],"appVersion":"WANTED"}}}"""
                .Replace("REVIEWED", reviewed)
                .Replace("WANTED", appVersion);

    void Open(double seconds = 1)
    {
        panel = Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
        server.World.Advance(seconds);
    }

    // What the player could press or read now.
    string Shown =>
        !panel.Exists
            ? "game"
            : string.Join(
                " ",
                new[]
                {
                    (panel.updateGo, "must update"),
                    (panel.smallUpdateGo, "may update"),
                    ((Element)panel.bulletinGo.Object, "bulletin"),
                    (panel.reLogInBtn, "retry"),
                    (panel.logInDefeate, "failed"),
                    (panel.logInBtn, "log in"),
                    (panel.registBtnGo, "register"),
                    (panel.fillGo, "bar"),
                }
                    .Where(part => part.Item1.IsActive)
                    .Select(part => part.Item2)
            );

    [Fact]
    public void The_layout_fits_its_class()
    {
        Open(0.02);
        Ui.Current.Layouts.Make<ReLogInTip>();

        Assert.Equal("", string.Join("\n", Ui.Current.Layouts.Faults));
        Assert.Equal("bar", Shown);
    }

    [Theory]
    [InlineData("1.2.3", "1.3.0", "must update")]
    [InlineData("1.2.3", "1.2.5", "may update")]
    [InlineData("1.2.3", "1.2.3", "game")]
    [InlineData("1.2.3", "1.1.9", "game")]
    [InlineData("2.0.0", "1.5.0", "game")]
    [InlineData("1.2.3", "next", "retry")]
    public void An_old_game_must_or_may_be_renewed(string own, string wanted, string shown)
    {
        Device.Instance.Version = own;
        SetVersion(wanted);
        Open();

        Assert.Equal(shown, Shown);
        if (shown != "may update")
            return;
        panel.Btn_OnNorSmallUpdateClick();
        server.World.Advance(1);
        Assert.Equal("game", Shown);
    }

    [Fact]
    public void An_announcement_stops_the_start_and_a_lost_server_can_be_tried_again()
    {
        server.Files["Bulletin"] = """{"android":{"status":"1","info":{"zh_us":"Back at noon"}}}""";
        Open();
        Assert.Equal(("bulletin", "Back at noon"), (Shown, panel.bulletinGo.mesText.Text));

        panel.Object.Destroy();
        server.Files.Remove("Bulletin");
        Open();
        Assert.Equal("retry", Shown);
        server.Files["Bulletin"] = """{"android":{"status":0}}""";
        panel.Btn_OnReLogInClick();
        server.World.Advance(1);
        Assert.Equal("game", Shown);
    }

    [Fact]
    public void A_refused_or_broken_sign_in_changes_nothing_and_can_be_repeated()
    {
        server.Answer = _ => FakeServer.Reply(20003, "");
        Open();
        Assert.Equal(("failed log in", "PlayerID : # Error : 20003"), (Shown, panel.logInDefeate.Text));

        server.Answer = opCode => FakeServer.Reply(opCode, FakeServer.Account.Replace("\"lv\":1", "\"lv\":\"one\""));
        panel.Btn_OnSignInClick();
        server.World.Advance(1);
        Assert.Equal(("failed log in", "tok"), (Shown, ServerSystem.Instance.m_Session));

        server.Answer = opCode => FakeServer.Reply(opCode, FakeServer.Account);
        panel.Btn_OnSignInClick();
        server.World.Advance(1);
        Assert.Equal(
            ("game", "3f2a9c", "http://127.0.0.1:8080"),
            (Shown, ServerSystem.Instance.m_Session, ServerSystem.Instance.urlPort_Short)
        );
        Assert.True(Launch.IsThere);
    }

    [Theory]
    [InlineData("no JSON")]
    [InlineData("no envelope")]
    [InlineData("no date")]
    public void A_sign_in_without_a_usable_reply_ends_at_the_button_and_changes_nothing(string fault)
    {
        server.Answer = opCode =>
            fault switch
            {
                "no JSON" => FakeServer.Reply(opCode, "<html>"),
                "no envelope" => FakeServer.Text("<html>"),
                _ => FakeServer.Reply(opCode, FakeServer.Account.Replace("1735689600000", "999999999999999999")),
            };
        Open();

        Assert.Equal(("failed log in", 0), (Shown, CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Gold)));
    }

    [Theory]
    [InlineData("\"assetCacheList\":null")]
    [InlineData("\"assetCacheList\":[null]")]
    [InlineData("\"newAvatarIdList\":null,\"investDaysRecordList\":null,\"gameInsideData\":null")]
    [InlineData("\"treePetExpList\":[]")]
    public void A_list_that_does_not_fit_the_save_counts_as_absent(string members)
    {
        Preferences.Instance.Set("AppData", $$"""{"payNumber":7,{{members}}}""");
        Open();

        Assert.Equal(("game", 7, 6), (Shown, AppData.Instance.payNumber, AppData.Instance.treePetExpList.Count));
    }

    [Fact]
    public void A_name_that_a_tester_registers_begins_as_on_a_new_device()
    {
        Preferences.Instance.Set("AppData", """{"payNumber":7,"difficult_N":1.3,"isFirstPlayPPT":true}""");
        panel = Ui.Current.Layouts.Make<LoadingPanel>(shown: true);
        panel.isOpenTest = true;
        server.World.Advance(1);
        Assert.Equal((7, 1.3f), (ShopDataMgr.Instance.GetPayNumber(), PlayerDataMgr.Instance.difficult_N));

        panel.registField.Text = "somebody";
        panel.Btn_OnRegisterClick();
        server.World.Advance(1);
        Assert.True(UIMgr.Instance.IsShowByTip(UITipId.FirstPlay));
        Application.Instance.Quit();
        var saved = Json.Read<AppData>(Preferences.Instance.Text("AppData")!);
        Assert.Equal(
            ("somebody", 0, 0, .9f),
            (saved.m_UserName, saved.payNumber, ShopDataMgr.Instance.GetPayNumber(), PlayerDataMgr.Instance.difficult_N)
        );
    }

    [Theory]
    [InlineData("")]
    [InlineData("https://example.org")]
    public void Links_show_only_with_an_address_and_a_forced_update_can_be_left(string address)
    {
        CommonParam.Instance.AppStoreURL_Android = address;
        CommonParam.Instance.CallMeURL = address;
        SetVersion("9.0.0");
        Open();

        Assert.Equal((address != "", address != ""), (panel.storeBtnList[0].IsActive, panel.callMeBtn.IsActive));
        var quit = ((Element)panel.storeBtnList[0].Parent!.Children[0]).Center;
        Ui.Current.Press(quit);
        server.World.Advance(.02);
        Ui.Current.Release(quit);
        server.World.Advance(.02);
        Assert.True(Application.Instance.IsOver);
    }

    [Fact]
    public void A_version_in_review_signs_in_as_the_reviewer()
    {
        SetVersion("1.0.0", "\"1.0.0\"");
        Open();

        Assert.Contains("\"userName\":\"reviewer\"", server.SentAt(0));
        Assert.StartsWith("Tembry-A-1.0.0.", CommonParam.Instance.VersionText);
    }

    [Fact]
    public void Login_days_count_by_the_calendar()
    {
        var days = new List<string>();
        foreach (
            var date in new[]
            {
                "2025-03-10",
                "2025-03-10",
                "2025-03-11",
                "2025-03-14",
                "2025-12-31",
                "2026-01-01",
                "2026-01-02",
            }
        )
        {
            server.World.Clock.Device = () => DateTimeOffset.Parse(date);
            Open();
            days.Add($"{AppData.Instance.lognInDays}/{AppData.Instance.allLognInDays}");
        }

        Assert.Equal(["1/1", "1/1", "2/2", "1/3", "1/4", "1/4", "2/5"], days);
        Assert.Equal(
            ["LogInDay_01", "LogInDay_03"],
            server
                .World.Log.Lines.Select(line => line.Text)
                .Where(text => text.Contains("LogInDay"))
                .Select(text => text.Split(' ')[^1])
        );
    }
}
