using System.Numerics;
using Engine;
using Game;
using static Game.Shown;

namespace Tests;

// The screens of tasks, rewards and offers, before the real server and over an account that has something to take
// everywhere.
[Collection("window")]
public sealed class OfferScreenTests : IDisposable
{
    ScreenGame game = null!;

    public void Dispose() => game?.Dispose();

    static UILevelPanel Level => ScreenGame.Screen<UILevelPanel>();

    void StartRich()
    {
        game = RichAccount.Play();
        foreach (var (id, num) in ((int, int)[])[(9, 210), (11, 300)])
            game.Account.Grant(id, num);
        game.Account.LoadAll();
        SocketClientControl.Instance.ReConnectSocket();
        ShopDataMgr.Instance.Put(nameof(ShopDataMgr.piggDiamondAddValue), 5000);
        WindowNodeControl.Instance.autoQueue.Clear();
        Screens.ChangeWindow(UIWindowID.None);
        Screens.ChangeWindow(UIWindowID.Main);
        game.Play(1);
        Screens.HideAllDlgAndTip();
        // Videos and purchases go through by themselves.
        SystemSheets.Instance.Automatic = SheetAnswer.Done;
    }

    internal static readonly Dictionary<string, Action> openers = new()
    {
        ["SignIn"] = () => Screens.ShowDlg(UIDlgId.SignIn),
        ["Task"] = () => Screens.ShowDlg(UIDlgId.Task),
        ["Goals"] = () =>
        {
            Screens.ShowDlg(UIDlgId.Task);
            ScreenGame.Screen<TaskDlg>().SelectBtn(2);
        },
        ["Week"] = () => Screens.ShowDlg(UIDlgId.SevenDay),
        ["Week1"] = () =>
        {
            Screens.ShowDlg(UIDlgId.SevenDay);
            ScreenGame.Screen<SevenDayDlg>().SelectPage(1);
        },
        ["Week2"] = () =>
        {
            Screens.ShowDlg(UIDlgId.SevenDay);
            ScreenGame.Screen<SevenDayDlg>().SelectPage(2);
        },
        ["Week3"] = () =>
        {
            Screens.ShowDlg(UIDlgId.SevenDay);
            ScreenGame.Screen<SevenDayDlg>().SelectPage(3);
        },
        ["Offline"] = () => Screens.ShowDlg(UIDlgId.Offline),
        ["Quick"] = () => Screens.ShowTip(UITipId.QuickEarning, Params.Factory.Create("1,3")),
        ["Mails"] = () => Screens.ShowDlg(UIDlgId.Mail),
        ["Mail"] = () =>
            Screens.ShowTip(
                UITipId.Mail,
                Params.Factory.Create(MailDataMgr.Instance.GetMailInfoList().FirstOrDefault()?.id ?? 0)
            ),
        ["FirstGift"] = () => Screens.ShowDlg(UIDlgId.FirstGift),
        ["NewDays"] = () => Screens.ShowDlg(UIDlgId.NewDaysGift),
        ["Cards"] = () => Level.Btn_OnMothlyCardClick(),
        ["HighCard"] = () => Screens.ShowTip(UITipId.HighMonthCard, Params.Factory.Create(false)),
        ["Fund"] = () => Level.Btn_OnFoundationClick(),
        ["Gifts"] = () => Level.Btn_OnNormalGiftClick(),
        ["Pass"] = () => Screens.ShowDlg(UIDlgId.LoopPass),
        ["PassBuy"] = () =>
        {
            Screens.ShowDlg(UIDlgId.LoopPass);
            if (!PassDataMgr.Instance.GetPassRecord().isGoldPass)
                ScreenGame.Screen<LoopPassDlg>().Btn_OnShowBuyPanelClick();
        },
        ["Vip"] = () => Screens.ShowDlg(UIDlgId.VipDlg),
        ["VipHelp"] = () =>
        {
            Screens.ShowDlg(UIDlgId.VipDlg);
            World.Current.Advance(.5);
            ScreenGame.Screen<VipDlg>().OnBtnClick("VipTipBtn");
        },
        ["Invest2"] = () =>
        {
            Screens.ShowDlg(UIDlgId.InvestBank);
            ScreenGame.Screen<InvestBankDlg>().SelectPage(2);
        },
        ["Gifts2"] = () =>
        {
            Level.Btn_OnNormalGiftClick();
            ScreenGame.Screen<UINormalGiftPanel>().SelectPage(2);
        },
        ["Gifts3"] = () =>
        {
            Level.Btn_OnNormalGiftClick();
            ScreenGame.Screen<UINormalGiftPanel>().SelectPage(3);
        },
        ["Cards2"] = () =>
        {
            Level.Btn_OnMothlyCardClick();
            World.Current.Advance(.3);
            ((Element)ScreenGame.Screen<UIMonthCardPanel>().Object).GetInChildren<ScrollView>().First().Offset = new(
                0,
                900
            );
        },
        ["VipUp"] = () => Screens.ShowTip(UITipId.VipUpTip, Params.Factory.Create("2")),
        ["Invest"] = () => Screens.ShowDlg(UIDlgId.InvestBank),
        ["Piggy"] = () => Screens.ShowDlg(UIDlgId.PiggBank, Params.Factory.Create(true)),
        ["Chapters"] = () => Screens.ShowDlg(UIDlgId.ChapterGift),
        ["TimeGift"] = () =>
        {
            ShopDataMgr.Instance.OpenTimeGift_LevelUp(3, 10);
            Screens.ShowDlg(UIDlgId.TimeGift, Params.Factory.Create(3));
        },
        ["Event"] = () => Screens.ShowDlg(UIDlgId.ActivityGift),
        ["Event1"] = () =>
        {
            Screens.ShowDlg(UIDlgId.ActivityGift);
            ScreenGame.Screen<ActivityGiftPanel>().SelectPage(ActivityPanelType.Exchange);
        },
        ["Event2"] = () =>
        {
            Screens.ShowDlg(UIDlgId.ActivityGift);
            ScreenGame.Screen<ActivityGiftPanel>().SelectPage(ActivityPanelType.Gift);
        },
        ["Popup"] = () => Screens.ShowTip(UITipId.Popup, Params.Factory.Create(100)),
        ["Popup2"] = () => Screens.ShowTip(UITipId.Popup, Params.Factory.Create(2)),
        ["Popup3"] = () => Screens.ShowTip(UITipId.Popup, Params.Factory.Create(3)),
    };

    static Element Shown => Ui.Current.Root;

    // Nothing that can be pressed is refused, and afterwards both know the same account: with everything to take, and
    // on the days after.
    [Fact]
    public void Whatever_is_pressed_game_and_server_hold_the_same_account()
    {
        StartRich();
        game.Roughen();
        World.Current.Log.Clear();
        var refused = new HashSet<string>();
        for (var day = 1; day <= 3; day++)
        {
            foreach (var (name, open) in openers)
            {
                Open(open);
                PressAll(open);
                foreach (var tab in Buttons(isTab: true))
                {
                    if (!tab.IsActive)
                        Open(open);
                    tab.Press();
                    game.Settle();
                    PressAll(() =>
                    {
                        open();
                        tab.Press();
                    });
                }
                Screens.HideAllDlgAndTip();
                ClosePanels();
                HeldAccount.AssertServerAgrees(game, $"{name} on day {day}");
                refused.UnionWith(
                    World
                        .Current.Log.Lines.Where(line => line.Text.Contains("-=--=-"))
                        .Select(line => $"{name}: {line.Text}")
                );
                World.Current.Log.Clear();
            }
            game.PassMidnight();
        }
        Assert.True(refused.Count == 0, string.Join("\n", refused));
        // It was not for lack of trying.
        Assert.True(
            PassDataMgr.Instance.GetPassRecord().goldRewardIndex > 0 && ShopDataMgr.Instance.GetPayNumber() > 40
        );
    }

    [Fact]
    public void No_page_opens_blank_while_its_reply_is_on_its_way()
    {
        StartRich();
        static int Words() => Shown.GetInChildren<Label>().Count(label => label.IsActive && label.Text != "");
        var blank = new List<string>();
        // The VIP pages come only with their reply; a waiting sign stands in for them.
        foreach (var (name, open) in openers.Where(opener => !opener.Key.StartsWith("Vip")))
        {
            var behind = Words();
            game.Account.Delay = _ => 2;
            open();
            game.Play(1);
            var early = Words() - behind;
            game.Account.Delay = null;
            game.Play(2);
            game.Settle();
            var late = Words() - behind;
            if (early < late * .8)
                blank.Add($"{name}: {early} of {late} texts");
            Screens.HideAllDlgAndTip();
            ClosePanels();
            game.Play(.5);
        }
        Assert.True(blank.Count == 0, string.Join("\n", blank));
    }

    void Open(Action open)
    {
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
        open();
        game.Play(.5);
        game.Settle();
    }

    void PressAll(Action open)
    {
        foreach (var button in Buttons(isTab: false))
        {
            if (!button.Exists)
                continue;
            if (!button.IsActive)
                Open(open);
            if (!button.IsActive)
                continue;
            button.Press();
            game.Settle();
        }
    }

    // Those that choose a page, or all others; rewards only show what they are.
    static List<Button> Buttons(bool isTab) =>
        [
            .. Shown
                .GetInChildren<Button>()
                .Where(button =>
                    button.IsActive
                    && !button.ClosesScreen
                    && IsOfOffers(button)
                    && button.Get<UIAwardItem>() == null
                    && isTab
                        == button.Components.Any(script =>
                            script.GetType().GetMethods().Any(method => method.Name.EndsWith("OnSelectClick"))
                        )
                ),
        ];

    static bool IsOfOffers(Element? element)
    {
        for (; element != null; element = element.Outer)
            if (
                element.Components.Any(script =>
                    script is ScreenCycle or UIMonthCardPanel or UIFoundationPanel or UINormalGiftPanel
                )
            )
                return true;
        return false;
    }

    static void ClosePanels()
    {
        foreach (
            var page in Shown
                .GetInChildren<UIPage>()
                .Where(page => page.page is "UIMonthCardPanel" or "UIFoundationPanel" or "UINormalGiftPanel")
        )
            page.Object.Hide();
    }

    // A card that was laid out for two rewards may be given three by its table.
    [Fact]
    public void No_reward_lies_on_another_on_any_page()
    {
        var covered = new SortedSet<string>();
        OnEveryPage(name =>
        {
            var cells = Shown
                .GetInChildren<UIAwardItem>()
                .Where(cell => cell.IsActive && IsOfOffers((Element)cell.Object))
                .Select(cell => (Element)cell.Object)
                .ToList();
            if (cells.Any(one => cells.Any(other => one != other && Covers(one, other))))
                covered.Add(name);
        });
        Assert.Empty(covered);

        // What has scrolled out of a list lies on nothing outside it.
        static bool Covers(Element one, Element other) =>
            ListOf(one) == ListOf(other)
            && (one.Size + other.Size) / 2 - Vector2.Abs(one.Center - other.Center) is { X: > 4, Y: > 4 };

        static Element? ListOf(Element? element) => element is null or ScrollView ? element : ListOf(element.Outer);
    }

    [Fact]
    public void Money_is_sky_or_the_one_amber_button_and_a_video_is_grape()
    {
        var prices = 0;
        OnEveryPage(name =>
        {
            var buttons = ScreenReading.Visible(Shown).OfType<Button>().Where(IsOfOffers).Where(IsBetweenTheSides);
            var amber = 0;
            foreach (var button in buttons.Where(button => button.Skin?.Text.StartsWith("button ") == true))
            {
                var seen = ScreenReading.Visible(button);
                if (seen.Exists(one => one is Label { Text: ['$', ..] }))
                {
                    prices++;
                    Assert.True(
                        Colour(button) == "sky" || (Colour(button) == "amber" && ++amber == 1),
                        $"A price in {name} is {Colour(button)}"
                    );
                }
                if (seen.Exists(one => one is Picture { Sprite: "video" }))
                    Assert.True(Colour(button) == "grape", $"A video in {name} is {Colour(button)}");
            }
        });
        Assert.True(prices > 20, $"Only {prices} prices were met");

        static bool IsBetweenTheSides(Button button) =>
            Math.Abs(button.Center.X - Ui.Current.Root.Center.X) < Ui.Current.Root.Width / 2;

        static string Colour(Button button) => button.Skin!.Text.Split(' ')[1];
    }

    void OnEveryPage(Action<string> look)
    {
        StartRich();
        foreach (var (name, open) in openers)
        {
            Open(open);
            foreach (var tab in Buttons(isTab: true).Prepend(null))
            {
                tab?.Press();
                game.Play(1);
                look(name);
            }
            Screens.HideAllDlgAndTip();
            ClosePanels();
        }
    }

    // What has just been opened comes up by itself; closing one brings the next.
    [Theory]
    [InlineData(3, PropTriggerType.LogIn, "SignIn FirstGift NewDaysGift Popup FiveStarScore")]
    [InlineData(5, PropTriggerType.Result_Success, "SignIn ChapterGift")]
    public void Offers_come_one_after_another(int stage, PropTriggerType why, string expected)
    {
        game = new();
        PlayerDataMgr.Instance.curChapterId = stage;
        PlayerDataMgr.Instance.IsFirstPassChapter = true;
        Screens.HideAllDlgAndTip();
        WindowNodeControl.Instance.OnAddActionQueueClick(why);
        var seen = new List<string>();
        for (var i = 0; i < 9; i++)
        {
            game.Play(1);
            if (Screens.ReturnWindowsShowInfo() is "Main(Level)--")
                break;
            seen.Add(string.Concat(Screens.ReturnWindowsShowInfo().Split('-')[1..]));
            Ui.Current.Escape();
        }
        Assert.Equal(expected, string.Join(" ", seen));
    }

    [Theory]
    [InlineData(3 * 86400 + 5 * 3600 + 59 * 60, "3d 5h", "77:59:00")]
    [InlineData(86400, "1d 0h", "24:00:00")]
    [InlineData(86399.9, "23h 59m", "23:59:59")]
    [InlineData(3661, "1h 1m", "01:01:01")]
    [InlineData(59.5, "0h 0m", "00:00:59")]
    [InlineData(-5000, "0h 0m", "00:00:00")]
    public void Clocks_tell_what_is_left_and_never_less_than_nothing(double seconds, string day, string clock)
    {
        game = new();
        Assert.Equal((day, clock), (CountdownText.DayForm(seconds), CountdownText.ClockForm(seconds)));
    }

    // The steps stand evenly on the bar, however far apart they are.
    [Theory]
    [InlineData(0, 0f, 0f)]
    [InlineData(40, .4f, .16f)]
    [InlineData(50, .5f, .2f)]
    [InlineData(125, 1f, .4125f)]
    [InlineData(400, 1f, 1f)]
    public void A_score_stands_between_its_boxes(int score, float ofDay, float ofWeek)
    {
        game = new();
        Assert.Equal(ofDay, UIDailyTaskPanel.CalculateScoreFill(score), .001f);
        Assert.Equal(ofWeek, SevenDayDlg.CalculateScoreFill(score), .001f);
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_offers()
    {
        if (Drawn.Asked(openers.Keys, "offer:") is not { Length: > 0 } asked)
            return;
        StartRich();
        // A little of everything was bought and taken before.
        foreach (
            var (payId, book) in new Dictionary<int, Action>
            {
                [210] = () => PassDataMgr.Instance.BuyGoldPass(10),
                [203] = () => ShopDataMgr.Instance.BuyMonthCard(203),
                [206] = () => ShopDataMgr.Instance.BuyFoundation(1, 3),
                [106] = () => { },
                [ConfigAssetsMgr.Instance._InvestConfig.GetInfo(1, 2, 1)!.price] = () =>
                    InvestDataMgr.Instance.BuyInvestItem(1, 2),
                [1401] = () => ShopDataMgr.Instance.BuyNewRoleGift(1401),
            }
        )
        {
            WindowNodeControl.Instance.CreateOrder(payId, _ => book());
            game.Settle();
        }
        foreach (var (screen, method) in new[] { ("Pass", "Btn_OnFreeGetClick"), ("Task", "Btn_OnGetAwardClick") })
        {
            Open(openers[screen]);
            foreach (
                var button in Buttons(isTab: false).Where(button => ScreenGame.HandlerOf(button) == method).Take(2)
            )
            {
                button.Press();
                game.Settle();
            }
            Screens.HideAllDlgAndTip();
        }
        game.Account.Pass(TimeSpan.FromHours(5));
        Draw(asked, "offer-");
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_offers_to_a_new_player()
    {
        if (Drawn.Asked(openers.Keys, "new:") is not { Length: > 0 } asked)
            return;
        game = new();
        PlayerDataMgr.Instance.curChapterId = 3;
        Draw(asked, "new-");
    }

    void Draw(string[] asked, string prefix)
    {
        game.Play(1);
        Screens.HideAllDlgAndTip();
        Drawn.Speak();
        foreach (var name in asked)
        {
            openers[name]();
            game.Play(1.5);
            Drawn.Save(prefix + name);
            Screens.HideAllDlgAndTip();
            ClosePanels();
            game.Play(.3);
        }
    }
}
