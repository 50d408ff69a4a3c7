/*
 * Brings the shop, its raffles, surprise boxes and merchant into states that random presses seldom
 * meet, and checks what the player then sees. Each test has its own rich account, opens a screen
 * through Open or OpenShop, and moves things on by presses, grants, passed time or held replies.
 * The function set as Delay gives the seconds for which the reply to a command is held back, or
 * null for no delay, so a test can act between a request and its answer.
 */
using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Shown;

namespace Tests;

// What the shop and its draws show when something is used up, under way, or not yet known.
public sealed class ShopStateTests : IDisposable
{
    readonly ScreenGame game = RichAccount.Play();

    /// <summary>
    /// Sheets of store and ads are answered as done without waiting, so one press on a buy button
    /// is enough in these tests.
    /// </summary>
    public ShopStateTests() => SystemSheets.Instance.Automatic = SheetAnswer.Done;

    public void Dispose() => game.Dispose();

    T Open<T>(UIDlgId id, Params? value = null)
        where T : Component
    {
        Screens.ShowDlg(id, value);
        game.Play(1);
        return ScreenGame.Screen<T>();
    }

    /// <summary>
    /// Goes by way of the level panel, so the shop is entered anew even if it was already open.
    /// Tests call this again to see how a slot looks after a purchase.
    /// </summary>
    UIShopPanel OpenShop()
    {
        Screens.HideAllDlgAndTip();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop);
        game.Play(1);
        return ScreenGame.Screen<UIShopPanel>();
    }

    [Fact]
    public void The_daily_raffle_stays_until_its_prize_is_shown_and_ends_when_all_are_won()
    {
        var entry = ScreenGame.Screen<UILevelPanel>().dailyRaffleBtnGo;
        Assert.True(entry.Shown);
        var raffle = Open<RaffleDlg>(UIDlgId.Raffle);
        foreach (var _ in raffle.itemList)
        {
            Assert.False(raffle.diamondBtnGo.Grey);
            game.Press(raffle.diamondBtnGo);
            game.Play(1);
            // Tries to close the dialog while the draw is under way. The dialog must still be
            // active once the prize shows, either in its own panel or in the award tip; both are
            // then closed, whichever came.
            raffle.Btn_OnCloseClick();
            game.Until(() => raffle.showPanelGo.Shown || Screens.IsShowByTip(UITipId.Award));
            Assert.True(raffle.IsActive);
            Screens.HideTip(UITipId.Award);
            raffle.Btn_OnShowPanelHideClick();
            game.Play(1);
        }
        Assert.True(raffle.diamondBtnGo.Grey && raffle.videoBtnGo.Grey && raffle.allWonGo.Shown);
        Assert.False(raffle.probalityText.IsActive);
        Assert.False(entry.Shown);
    }

    [Fact]
    public void A_chest_shows_keys_that_come_while_the_shop_is_open()
    {
        var chest = OpenShop().Object.GetInChildren<UIShopChestItem>().First(chest => chest.keyText != null);
        var before = chest.keyText!.Text;
        game.Account.Grant(ConfigAssetsMgr.Instance._boxConfig.GetInfo(chest.boxId)!.keyId, 3);
        // No time is played after the grant, so the text has to follow the new number of keys at
        // once.
        Assert.NotEqual(before, chest.keyText.Text);
    }

    [Fact]
    public void A_finished_ticket_raffle_sells_no_tickets()
    {
        game.Account.Grant(Item.Ticket, 500);
        RaffleDataMgr.Instance.GetIsJumpRaffleAnimation = true;
        var raffle = Open<NewRaffleDlg>(UIDlgId.NewRaffle);
        game.Press(raffle.addTicketGo);
        Assert.True(raffle.buyTicketPanel.Shown);
        // The limit of 100 keeps the test from running for ever if the raffle does not finish. The
        // panel opened above has shown that the button works before the end, so its refusal
        // afterwards means something.
        for (var i = 0; i < 100 && !RaffleDataMgr.Instance.GetNewRaffleRecord().isFinish; i++)
        {
            raffle.Btn_OnRaffleFiveClick();
            game.Settle();
        }
        Screens.HideTip(UITipId.Award);
        game.Play(1);
        game.Press(raffle.addTicketGo);
        Assert.False(raffle.buyTicketPanel.Shown);
    }

    [Fact]
    public void The_surprise_days_are_offered_to_start_anew_only_once()
    {
        foreach (var isOffered in (bool[])[true, false])
        {
            game.Account.Pass(TimeSpan.FromDays(2));
            game.Play(3);
            Screens.HideAllDlgAndTip();
            var dialog = Open<SurpriseBoxDlg>(UIDlgId.SurpriseBoxDlg);
            game.Press(dialog.everyDayBtn);
            game.Play(2);
            Screens.HideTip(UITipId.Award);
            game.Play(1);
            // The first press brought an award that had to be hidden; this second one on the same
            // day brings up the tip. Pressing restart in the first round uses up the offer, so the
            // second round must not show it.
            game.Press(dialog.everyDayBtn);
            Assert.True(dialog.remedyTip.Shown);
            Assert.Equal(isOffered, dialog.restartBtnGo.Shown);
            if (isOffered)
                game.Press(dialog.restartBtnGo);
            game.Play(1);
        }
    }

    [Fact]
    public void A_surprise_box_shows_its_contents_right_below_itself()
    {
        var dialog = Open<SurpriseBoxDlg>(UIDlgId.SurpriseBoxDlg);
        Assert.Equal(4, dialog.iconBtnList.Count);
        foreach (var box in dialog.iconBtnList)
        {
            game.Press(box);
            Assert.Equal(box.Center.X, dialog.boxTipCenter.Center.X, 1f);
            // Y grows upwards, so a positive difference means that the bubble is below. For a box
            // 100 high the centres must lie 50 to 210 apart.
            Assert.InRange(box.Center.Y - dialog.boxTipBubble.Center.Y, box.Height / 2, box.Height / 2 + 160);
            dialog.OnBtnClick("BoxTipClostBtn");
            game.Play(.5);
        }
    }

    [Fact]
    public void The_free_gold_says_so_when_it_is_used_up()
    {
        // Runs once more than adGoldNum: with a value of 3 there are four takes, and the opening
        // after them must show the pack as used up.
        for (var taken = 0; taken <= ConfigAssetsMgr.Instance.GetCommonParam().adGoldNum; taken++)
        {
            var pack = OpenShop().goldList[0];
            Assert.False(pack.overGo.Shown);
            pack.Btn_OnBuyClick();
            game.Play(1);
            game.Account.Pass(TimeSpan.FromHours(1));
        }
        var empty = OpenShop().goldList[0];
        Assert.Equal((true, false), (empty.overGo.Shown, empty.redPointGo.Shown));
    }

    [Fact]
    public void The_free_gold_is_not_asked_for_again_before_its_new_state_is_known()
    {
        var pack = OpenShop().goldList[0];
        var asked = 0;
        // Counts the purchases sent and holds back the new gold state for 3 seconds. The second
        // press comes after one second, when that state is still unknown, and must send nothing;
        // the 4 seconds after it outlast the delay.
        game.Account.Delay = command =>
        {
            asked += command == ServerCommand.BuyGoldGoods ? 1 : 0;
            return command == ServerCommand.GoldDataList ? 3 : null;
        };
        pack.Btn_OnBuyClick();
        game.Play(1);
        pack.Btn_OnBuyClick();
        game.Play(4);
        Assert.Equal((1, false), (asked, pack.freeGo.Shown));
    }

    [Fact]
    public void The_leaderboard_goes_on_when_its_dialog_closes_before_the_box_has_come()
    {
        var dialog = Open<PaidLeaderboardDlg>(UIDlgId.PaidLeaderboardDlg);
        Assert.True(dialog.boxRed.Shown);
        // The reply needs a second, but the dialog is closed in the same instant. The manager must
        // take the reply without it and keep running.
        game.Account.Delay = command => command == ServerCommand.GetPaidLeaderboardBox ? 1 : null;
        dialog.OnBtnClick("BoxIconBtn");
        dialog.OnBtnClick("Btn_Close");
        game.Play(3);
        Assert.True(PaidLeaderboardMgr.Instance.IsRunning);
        Assert.NotEqual(0, PaidLeaderboardMgr.Instance.pData.pickupStatus);
    }

    [Fact]
    public void A_pack_bought_in_the_diamond_tip_is_no_longer_double_in_the_shop_behind_it()
    {
        var shop = OpenShop();
        Screens.ShowTip(UITipId.DiamondBuy, Params.Factory.Create("Raffle"));
        game.Play(1);
        SocketClientControl.Instance.ReConnectSocket();
        game.Play(1);
        ScreenGame.Screen<DiamondBuyTip>().dimaondsList[0].Btn_OnBuyClick();
        // The shop panel was opened before the tip and is not opened again, so it must hear of the
        // purchase by itself. Only the pack bought may change.
        game.Until(() => !shop.dimaondsList[0].doubleGo.Shown);
        Assert.True(shop.dimaondsList[1].doubleGo.Shown);
    }

    [Fact]
    public void The_merchant_sells_nothing_before_his_new_goods_are_there()
    {
        // This first visit leaves goods in the game's memory. On the second their replacement is 3
        // seconds away, and a press on the old ones must cost nothing.
        Open<SecretShopDlg>(UIDlgId.SecretShop, Params.Factory.Create(4)).Btn_OnCloseClick();
        game.Account.Delay = command => command == ServerCommand.GetSecrectShopData ? 3 : null;
        var diamonds = Wallet.Diamonds;
        var goods = Open<SecretShopDlg>(UIDlgId.SecretShop, Params.Factory.Create(4)).itemList[0];
        game.Press(goods.buyGo);
        game.Play(4);
        Assert.Equal(diamonds, Wallet.Diamonds);

        game.Press(goods.buyGo);
        game.Play(1);
        // The same button now sells, which shows that the earlier press failed because of the
        // wait. The diamonds gone must equal the price on show.
        Assert.Equal($"x{diamonds - Wallet.Diamonds}", goods.priceText.Text);
    }

    [Fact]
    public void An_open_shop_shows_the_next_days_goods_in_every_slot()
    {
        var shop = OpenShop();
        var yesterday = Prices();
        game.PassMidnight();
        game.Play(3);
        // One changed price is enough here; the check below then holds each slot against the goods
        // now in ShopDataMgr.
        Assert.NotEqual(yesterday, Prices());
        Assert.All(
            shop.dailyList,
            slot => Assert.Equal($"x{ShopDataMgr.Instance.GetGoodsItem(slot.positionId)!.payNum}", slot.priceText.Text)
        );

        List<string> Prices() => shop.dailyList.ConvertAll(slot => slot.priceText.Text);
    }
}
