/*
 * Opens the shop and its neighbouring screens, presses buttons at random or by plan, and compares
 * what the game holds with what the server holds. The constructor stocks the account with currency
 * and timed boxes and then loads the game from the server. The list of places says how each screen
 * is opened and which type it has; Play visits such a place many times, while the calling test
 * decides how sheets are answered and whether the server refuses. The later tests check a single
 * screen, or only the arithmetic behind its figures.
 */
using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Shown;

namespace Tests;

// The shop, its chests, boxes and events, played by their buttons before the real server.
public sealed class ShopScreenTests : IDisposable
{
    readonly ScreenGame game = RichAccount.Play();
    /// <summary>
    /// The fixed seed repeats the same presses in each run, so a failure can be played again. An
    /// added draw, place or round shifts the presses that follow it.
    /// </summary>
    readonly Random random = new(4);

    public ShopScreenTests()
    {
        foreach (var (id, num) in ((int, int)[])[(1, 100_000), (3, 30), (4, 30), (10, 30), (16, 30), (17, 8)])
            game.Account.Grant(id, num);
        // Timed boxes, for their slots.
        var host = game.Account.Host;
        for (var stage = 1; stage <= 4; stage++)
        {
            var boxes = 0;
            // The callback must have run by the time Do returns, because the count it stores is
            // sent back with the result below.
            game.Account.Do(
                cb => AccountGame.Send.StartBoxStageFight(host, cb, stage, null),
                reply => boxes = reply["boxList"].Count
            );
            AccountGame.Send.BoxResult(host, null, 300, 200, 4, stage, 70, 1, 0, 0, 0, [], true, null);
            AccountGame.Send.ResultBoxStageFight(host, null, boxes, true, stage, null);
        }
        game.Account.SignIn();
        game.Account.LoadAll();
        SocketClientControl.Instance.ReConnectSocket();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Tests pick entries by position (0, 1, 3, 4 and 7), so a place inserted in front of those
    /// would send them to the wrong screen. The name is only for failure messages.
    /// </summary>
    internal static readonly (string Name, Action Open, Type Screen)[] all =
    [
        ("shop", () => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop), typeof(UIShopPanel)),
        ("wheel", () => Screens.ShowDlg(UIDlgId.LuckyTurntableDlg), typeof(LuckyTurntableDlg)),
        ("raffle", () => Screens.ShowDlg(UIDlgId.Raffle), typeof(RaffleDlg)),
        ("tickets", () => Screens.ShowDlg(UIDlgId.NewRaffle), typeof(NewRaffleDlg)),
        ("surprise", () => Screens.ShowDlg(UIDlgId.SurpriseBoxDlg), typeof(SurpriseBoxDlg)),
        ("ranking", () => Screens.ShowDlg(UIDlgId.PaidLeaderboardDlg), typeof(PaidLeaderboardDlg)),
        ("egg", () => Screens.ShowDlg(UIDlgId.GoldEgg), typeof(GoldEggDlg)),
        ("licence", () => Screens.ShowDlg(UIDlgId.PetPrivilege), typeof(PetPrivilegeDlg)),
        (
            "timed box",
            () =>
                Screens.ShowDlg(
                    UIDlgId.TimeBoxShow,
                    Params.Factory.Create(BoxStageDataMgr.Instance.timeBoxDic.Keys.FirstOrDefault(""))
                ),
            typeof(TimeBoxShowDlg)
        ),
        (
            "new tickets",
            () =>
            {
                Screens.ShowDlg(UIDlgId.NewRaffle);
                ScreenGame.Screen<NewRaffleDlg>().ShowTicketBuyPanel();
            },
            typeof(NewRaffleDlg)
        ),
        ("merchant", () => Screens.ShowDlg(UIDlgId.SecretShop, Params.Factory.Create(4)), typeof(SecretShopDlg)),
    ];

    // Videos are watched to their end, the store is left again.
    static void LeaveTheStore()
    {
        SystemSheets.Instance.Automatic = null;
        // Current may be null when this runs, and then nothing is answered. An ad counts as
        // watched and other sheets are cancelled, so no purchase for money goes through.
        SystemSheets.Instance.Changed.Add(() =>
            SystemSheets.Instance.Current?.Answer(
                SystemSheets.Instance.Current.Kind == SheetKind.Ad ? SheetAnswer.Done : SheetAnswer.Cancelled
            )
        );
    }

    // Opens a screen again and again, presses whatever is there, and leaves it at any moment.
    void Play(Action open, Type screen, int times)
    {
        for (var i = 0; i < times; i++)
        {
            open();
            game.Play(.6);
            // The type must match exactly, so a derived screen is not found. With null the round
            // goes by without a press.
            var shown = Ui.Current.Root.GetInChildren<Component>().FirstOrDefault(one => one.GetType() == screen);
            for (var press = random.Next(1, 4); press > 0 && shown is { IsActive: true }; press--)
            {
                var buttons = shown
                    .Object.GetInChildren<Button>()
                    .Where(button => button.IsActive && button.Enabled)
                    .ToList();
                // An active screen needs at least one enabled button here: with none, Next(0)
                // gives 0 and the index throws.
                buttons[random.Next(buttons.Count)].Press();
                // Waits 0, 0.4 or 0.8 seconds, so the next press may come in the same instant,
                // before a reply is in.
                game.Play(random.Next(3) * .4);
            }
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            Screens.HideAllDlgAndTip();
        }
        // Screens are left with requests under way; this second lets replies come in before the
        // caller compares.
        game.Play(1);
    }

    [Fact]
    public void Whatever_is_pressed_game_and_server_agree()
    {
        game.Roughen();
        LeaveTheStore();
        // Commands that must go out at least once. Without them the test could pass although the
        // random presses never reached a purchase.
        var left = new HashSet<ServerCommand>
        {
            ServerCommand.OpenChest,
            ServerCommand.BuyDailyGoods,
            ServerCommand.BuyGoldGoods,
            ServerCommand.Raffle_Run,
            ServerCommand.NewRaffleTicketReward,
            ServerCommand.BuyNewRaffleTicket,
            ServerCommand.GetNewRaffleTaskReward,
            ServerCommand.GetEveryDayBoxData,
            ServerCommand.GetPaidLeaderboardBox,
            ServerCommand.StageBoxOperate,
            ServerCommand.BuySecretShopItem,
        };
        game.Disturb = command =>
        {
            left.Remove(command);
            return null;
        };
        foreach (var (name, open, screen) in all)
        {
            Play(open, screen, 40);
            HeldAccount.AssertServerAgrees(game, name);
        }
        Assert.Empty(left);
    }

    [Fact]
    public void What_the_server_refuses_changes_nothing()
    {
        LeaveTheStore();
        // Opens each place once while the server still answers, so that data fetched on opening is
        // in the snapshot and is not taken for a change later.
        foreach (var (_, open, _) in all)
            open();
        game.Play(1);
        Screens.HideAllDlgAndTip();
        var held = HeldAccount.Read();
        game.Disturb = _ => ScreenGame.Refused(20099);
        foreach (var (name, open, screen) in all)
        {
            Play(open, screen, 15);
            // Compares with the one snapshot taken before the refusals, so small changes cannot
            // add up unseen from place to place. The pattern matches any text and only names it
            // for the message.
            Assert.True(
                HeldAccount.Differences(held, HeldAccount.Read()) is var problem && problem == "",
                $"{name}\n{problem}"
            );
        }
    }

    [Fact]
    public void What_is_paid_for_arrives()
    {
        SystemSheets.Instance.Automatic = SheetAnswer.Done;
        // Shared by the calls of Buy and compared with the account's own number of payments, so
        // the account has to start with none.
        var paid = 0;
        Buy(all[0], () => ScreenGame.Screen<UIShopPanel>().dimaondsList[1].Btn_OnBuyClick());
        Buy(all[1], () => ScreenGame.Screen<LuckyTurntableDlg>().OnBtnClick("Btn3"));
        Buy(
            all[3],
            () =>
            {
                ScreenGame.Screen<NewRaffleDlg>().SelectPage(3);
                ScreenGame.Screen<UIRaffleBuyItem>().Btn_OnBuyClick();
            }
        );
        Buy(all[4], () => ScreenGame.Screen<SurpriseBoxDlg>().OnBtnClick("DiscountBtn"));
        Buy(all[7], () => ScreenGame.Screen<PetPrivilegeDlg>().Btn_OnBuyClick());

        void Buy((string Name, Action Open, Type Screen) place, Action press)
        {
            place.Open();
            game.Play(.3);
            press();
            paid++;
            game.World.Until(() => ShopDataMgr.Instance.GetPayNumber() == paid);
            game.Play(20);
            Screens.HideAllDlgAndTip();
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop);
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            game.Play(1);
            HeldAccount.AssertServerAgrees(game, place.Name);
        }
    }

    [Fact]
    public void The_days_diamonds_are_free_once_and_then_for_three_videos()
    {
        LeaveTheStore();
        for (var taken = 0; taken < 4; taken++)
        {
            all[0].Open();
            game.Play(.5);
            var slot = ScreenGame.Screen<UIShopPanel>().dailyList[0];
            // Round 0 is free and rounds 1 to 3 cost a video; after these four the slot must show
            // that it is used up.
            Assert.Equal((taken == 0, taken > 0, false), (slot.freeGo.Shown, slot.adGo.Shown, slot.overGo.Shown));
            slot.Btn_OnBuyClick();
            game.Play(1);
            Assert.True(Screens.IsShowByTip(UITipId.Award));
            Screens.HideAllDlgAndTip();
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            game.Account.Pass(TimeSpan.FromHours(1));
        }
        all[0].Open();
        game.Play(.5);
        Assert.True(ScreenGame.Screen<UIShopPanel>().dailyList[0].overGo.Shown);
    }

    [Fact]
    public void A_wheel_that_something_hides_while_it_turns_pays_at_once_and_only_once()
    {
        all[1].Open();
        game.Play(.5);
        // The payment is booked on the account directly and the dialog's purchase callback called
        // by hand, so no store sheet takes part.
        game.Account.Pay(801);
        var before = Wallet.Diamonds;
        var wheel = ScreenGame.Screen<LuckyTurntableDlg>();
        wheel.CallBack_Buy(default);
        game.Play(2);
        Assert.Equal(before, Wallet.Diamonds);

        // No time is played between hiding and the check, so the hiding itself must pay. With a
        // multiple of 5 the wallet rises by 500, and it must stay there after the twenty seconds
        // below.
        Screens.HideAllDlgAndTip();
        var prize = LuckyTurntableDataMgr.Instance.turntableData;
        Assert.Equal(before + 100 * prize.multiple, Wallet.Diamonds);
        all[1].Open();
        game.Play(20);
        Assert.Equal(before + 100 * prize.multiple, Wallet.Diamonds);
    }

    [Theory]
    [InlineData(Enums.GuideStepEnum.Shop_OpenSilverBox)]
    [InlineData(Enums.GuideStepEnum.OpenPetBox_Button)]
    public void The_guide_finds_the_key_button_of_a_chest_and_goes_with_its_press(Enums.GuideStepEnum step)
    {
        all[0].Open();
        game.Play(.5);
        Screens.ShowTip(UITipId.ForceGuide, Params.Factory.Create((int)step));
        game.Play(1.5);
        game.Press(NoviceGuideDataMgr.Instance.FingerTrans!);
        game.Play(.5);
        Assert.Equal("Main(Shop)-Chest-", Screens.ReturnWindowsShowInfo());
    }

    // Presses go through the pointer: a button that something covers would fail.
    [Theory]
    [InlineData(40101, 1, 1, "keyBuyGo")]
    [InlineData(40101, 1, 0, "diamondBuyGo_One")]
    [InlineData(40201, 1, 0, "continueBtnGo")]
    [InlineData(40301, 10, 10, "keyBuyGo_show")]
    [InlineData(40301, 10, 9, "diamondBuyGo_show")]
    public void A_chest_gives_one_thing_after_another_and_offers_the_same_again(
        int boxId,
        int draws,
        int keys,
        string last
    )
    {
        var chest = ConfigAssetsMgr.Instance._boxConfig.GetInfo(boxId)!;
        // No draw is made at the server, so this is what is left afterwards, and it decides the
        // offer: for ten draws, 10 keys bring the key button, while 9 are one short and bring the
        // diamond button.
        CurrencyMgr.Instance.currencyDic[ChestDraw.KeyOf(chest)] = keys;
        // Three ids take turns, so neighbours differ and a dialog stuck on one thing fails at the
        // next.
        var things = Enumerable
            .Range(0, draws)
            .Select(i => new PropItem { itemId = 1010101 + i % 3, number = 1 })
            .ToList();
        Screens.ShowDlg(
            UIDlgId.Chest,
            Params.Factory.Create(
                new ShopDataMgr.OpenChestInfo
                {
                    boxId = boxId,
                    num = draws,
                    propList = things,
                }
            )
        );
        for (var i = 0; i < draws; i++)
        {
            game.Play(1);
            Assert.Equal(things[i].itemId, ScreenGame.Screen<ChestDlg>().showItem.m_Item.itemId);
            if (draws > 1)
                game.Press("continueBtnGo");
        }
        game.Play(3);
        Assert.NotNull(Ui.Current.Root.FindShown(last));
        // Below an offer stands the way out.
        game.Press(Ui.Current.Root.FindShown(last == "continueBtnGo" ? last : "closeBackGo")!.FindShown("Label")!);
        game.Play(1);
        Assert.False(Screens.IsShowByDlg(UIDlgId.Chest));
    }

    [Theory]
    [InlineData(0, 84, 5, 4)]
    [InlineData(9, 75, 2, 4)]
    public void The_light_rests_on_the_drawn_prize(int offset, int steps, int first, int last)
    {
        // The numbers fit a ring of 12 walked 7 times: 84 steps from 5 end at (5 + 83) % 12 = 4.
        // An offset of 9 drops the first nine, so 75 steps start at (5 + 9) % 12 = 2 and still end
        // at 4.
        var way = BoardDlg.Way(12, 7, 5, offset);
        Assert.Equal((steps, first, last), (way.Count, way[0], way[^1]));
    }

    [Fact]
    public void Figures_of_boxes_and_events()
    {
        PetBoxInfo box = new() { addSpeedPay = 1, lockTime = 3600 };
        // One for each 720 seconds, plus one: 719 gives 1, 720 gives 2, 179280 gives 249 + 1.
        // 900000 would give 1251 but stops at 250. For null, below, the whole lock counts without
        // the extra one: 3600 / 720 = 5.
        Assert.Equal([1, 2, 250, 250], new[] { 719f, 720, 179_280, 900_000 }.Select(left => box.OpeningPrice(left)));
        Assert.Equal(5, box.OpeningPrice(null));
        // The second number is the percentage taken off. Halves follow no single simple rule: 12.5
        // becomes 12 and 7.5 becomes 8, but 10.5 becomes 11, so a change of number type or
        // rounding shows here.
        Assert.Equal(
            [20, 12, 8, 18, 11],
            new[] { (25, 20), (25, 50), (15, 50), (25, 30), (15, 30) }.Select(one =>
                PetLicence.Discounted(one.Item1, one.Item2)
            )
        );

        // Ten full turns and a half turn backwards: -(3600 + 180).
        Assert.Equal(-3780, LuckyTurntableDlg.AngleOf(6, 10));
        // The 3 stands at positions 1, 5 and 9, counted from 0; the flag takes the last instead of
        // the first.
        Assert.Equal(
            [1, 9],
            new[] { false, true }.Select(isLast => LuckyTurntableDlg.SlotOf([2, 3, 5, 2, 8, 3, 15, 2, 5, 3], 3, isLast))
        );
        // Full from 7 on; 3 gives .45 and not 3 / 7, so the filling is not strictly proportional.
        Assert.Equal([0, .45f, 1, 1], new[] { 0, 3, 7, 9 }.Select(SurpriseBoxDlg.FillOf));

        RaffleInfo[] prizes =
        [
            new() { index = 1, weight = 10 },
            new() { index = 2, weight = 30 },
            new() { index = 3, weight = 60 },
        ];
        // Won prizes leave the pool: without prize 3 the first has 10 of 40, without 2 and 3 it
        // has 10 of 10. When all are won no weight is left, and the text has no decimals.
        Assert.Equal(
            ["25.00%", "100.00%", "100%"],
            new List<int>[] { [3], [2, 3], [1, 2, 3] }.Select(won => RaffleDlg.Chance(prizes, won))
        );
        PropItem[] loot =
        [
            new() { itemId = 501, weight = 60 },
            new() { itemId = 502, weight = 30 },
            new() { itemId = 503, weight = 10 },
        ];
        // The weights add up to 100, so each share equals its weight; an id that is not in the
        // loot gives 0.0 and no error.
        Assert.Equal(
            ["60.0", "30.0", "10.0", "0.0"],
            new[] { 501, 502, 503, 504 }.Select(id => TimeBoxDropProTip.GetProbality(loot, id))
        );
        Assert.Equal("01:02:03:04", CountdownText.LongForm(86400 + 7200 + 180 + 4));
    }

    [Fact]
    public void A_drag_on_the_chapter_packs_scrolls_the_shop()
    {
        // Hides the field of the same name. This game ends with the method, before Dispose ends
        // the other one.
        using var game = RichAccount.AtHome();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop);
        game.Play(.5);
        var shop = ScreenGame.Screen<UIShopPanel>().scroll;
        var packs = (Element)ScreenGame.Screen<UIChapterGiftGroup>().Object;
        shop.ShowElement(packs);
        var (from, before) = (packs.Center, shop.Offset.Y);
        Ui.Current.Press(from);
        for (var way = 0; way >= -100; way -= 20)
        {
            Ui.Current.MoveTo(from + new System.Numerics.Vector2(0, way));
            game.Play(1 / 60.0);
        }

        // The pointer has moved by 100 in steps of 20. The shop may lag behind it by 30 but not
        // run ahead by more than 1.
        Assert.InRange(before - shop.Offset.Y, 70, 101);
    }
}
