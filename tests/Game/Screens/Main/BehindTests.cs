using Engine;
using Game;
using Protocol;
using Tables;

namespace Tests;

// The game finds back to what the server holds, whatever kept it from hearing of it.
public sealed class BehindTests : IDisposable
{
    readonly ScreenGame game = RichAccount.Play();

    public void Dispose() => game.Dispose();

    // Each list that the main scene asks for fails the first time.
    void StartWithoutNetwork()
    {
        var failed = new HashSet<ServerCommand>();
        var isIn = false;
        game.Disturb = command =>
        {
            isIn |= command is ServerCommand.Game_Register or ServerCommand.Game_RegisterNew;
            return isIn && command.IsQuestion() && failed.Add(command) ? ScreenGame.Offline : null;
        };
        game.Reopen();
    }

    [Theory]
    [InlineData(UIMenuBar.MenuType.Shop)]
    [InlineData(UIMenuBar.MenuType.Equipment)]
    [InlineData(UIMenuBar.MenuType.Level)]
    [InlineData(UIMenuBar.MenuType.Talent)]
    [InlineData(UIMenuBar.MenuType.Pet)]
    public void What_failed_at_the_start_comes_a_moment_later_and_the_open_page_shows_it(UIMenuBar.MenuType page)
    {
        StartWithoutNetwork();
        Lobby.MenuBar.OnChangePanel(page);
        game.Play(35);
        HeldAccount.AssertServerAgrees(game, "after a start without a network");

        var shown = Read();
        Lobby.MenuBar.OnChangePanel(
            page == UIMenuBar.MenuType.Shop ? UIMenuBar.MenuType.Level : UIMenuBar.MenuType.Shop
        );
        game.Play(1);
        Lobby.MenuBar.OnChangePanel(page);
        Assert.Empty(shown.Differences(Read()));

        ScreenReading Read()
        {
            game.Play(2);
            Lobby.Host.autoQueue.Clear();
            UIMgr.Instance.HideAllDlgAndTip();
            game.Play(2);
            return ScreenReading.Of(UIMgr.Instance.Object);
        }
    }

    // His page makes a record of a hero whom the server has not told of: locked, and of level 1.
    [Fact]
    public void A_run_waits_for_the_real_hero_though_his_page_was_looked_at()
    {
        var attack = PlayerDataMgr.Instance.GetPlayerPower();
        game.Disturb = command => command == ServerCommand.GetHeroSkinData ? ScreenGame.Offline : null;
        game.Reopen();
        PlayerDataMgr.Instance.GetHeroData(Item.FirstHero);
        Entrance.Begin(1, Enums.StageType.Normal);
        game.Play(2);
        Assert.False(Halts.IsRunOn);

        game.Disturb = null;
        game.Until(() => Halts.IsRunOn, 40);
        Assert.Equal(attack, PlayerDataMgr.Instance.GetPlayerPower());
    }

    // A closed laptop measures no long frame, a minimised window one of hours.
    [Theory]
    [InlineData(.1f)]
    [InlineData(4 * 3600f)]
    public void Hours_without_a_frame_bring_stamina_and_free_chests(float measured)
    {
        for (var run = 0; run < 5; run++)
            Lobby.Host.StartGame(FightType.Normal);
        AccountGame.Send.OpenChest(Lobby.Host, null, ChestBoxId.Silver, ChestOpenType.Video, isUseKey: false);
        game.Reopen();
        Lobby.Host.autoQueue.Clear();
        UIMgr.Instance.HideAllDlgAndTip();
        Lobby.MenuBar.OnChangePanel(UIMenuBar.MenuType.Shop);
        game.Play(2);
        Assert.True(ShopDataMgr.Instance.GetChestInfo(ChestBoxId.Silver).adCd > 0);

        game.Account.Pass(TimeSpan.FromHours(4));
        game.World.Step(Clock.FrameLimit, measured);
        game.Play(2);

        HeldAccount.AssertServerAgrees(game, "after four hours without a frame");
        Assert.Equal(0, ShopDataMgr.Instance.GetChestInfo(ChestBoxId.Silver).adCd);
    }
}
