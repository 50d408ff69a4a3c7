using Game;
using Tables;
using static Game.Shown;

namespace Tests;

// An open page tells what a purchase has changed, and not only once it is left and opened anew.
public sealed class BoughtTests : IDisposable
{
    public enum Purchase
    {
        DoubledDiamonds,
        SuperPass,
        PassLevel,
    }

    readonly ScreenGame game = RichAccount.AtHome();

    public BoughtTests()
    {
        SystemSheets.Instance.Automatic = SheetAnswer.Done;
        SocketClientControl.Instance.ReConnectSocket();
        game.Play(1);
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Purchase.DoubledDiamonds)]
    [InlineData(Purchase.SuperPass)]
    [InlineData(Purchase.PassLevel)]
    public void The_page_shows_its_own_purchase_as_when_it_is_opened_anew(Purchase purchase)
    {
        if (purchase == Purchase.PassLevel)
        {
            // The first level is never sold for diamonds.
            Assert.True(game.Account.Pay(FixedPayIds.SuperPass));
            game.Account.LoadAll();
        }
        var before = Open();
        Buy(purchase);
        var after = Read();
        var anew = Open();

        Assert.NotEmpty(before.Differences(anew));
        Assert.Empty(after.Differences(anew));

        ScreenReading Open()
        {
            Screens.HideAllDlgAndTip();
            Lobby.MenuBar.OnChangePanel(UIMenuBar.MenuType.Level);
            game.Play(1);
            if (purchase == Purchase.DoubledDiamonds)
                Lobby.MenuBar.OnChangePanel(UIMenuBar.MenuType.Shop);
            else
                Screens.ShowDlg(UIDlgId.LoopPass);
            return Read();
        }

        ScreenReading Read()
        {
            game.Play(2);
            return ScreenReading.Of(
                purchase == Purchase.DoubledDiamonds
                    ? ScreenGame.Screen<UIShopPanel>().Object
                    : ScreenGame.Screen<LoopPassDlg>().Object
            );
        }
    }

    static void Buy(Purchase purchase)
    {
        switch (purchase)
        {
            case Purchase.DoubledDiamonds:
                ScreenGame.Screen<UIShopPanel>().dimaondsList[0].Btn_OnBuyClick();
                break;
            case Purchase.SuperPass:
                ScreenGame.Screen<LoopPassDlg>().Btn_OnBuyClick(FixedPayIds.SuperPass);
                break;
            default:
                ScreenGame.Screen<LoopPassDlg>().Btn_OnDiamondLevelUpClick();
                break;
        }
    }
}
