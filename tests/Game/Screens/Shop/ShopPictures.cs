using System.Numerics;
using Engine;
using Game;
using Tables;
using static Game.Shown;

namespace Tests;

// The shop, its chests and events, as somebody sees them who has come a good way.
[Collection("window")]
public class ShopPictures
{
    static void Shop(float down)
    {
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop);
        World.Current.Advance(.3);
        ScreenGame.Screen<UIShopPanel>().scroll.Offset = new Vector2(0, down);
    }

    static void Chest(int num, params int[] items) =>
        Screens.ShowDlg(
            UIDlgId.Chest,
            Params.Factory.Create(
                new ShopDataMgr.OpenChestInfo
                {
                    boxId = 40301,
                    num = num,
                    propList = [.. items.Select(id => new PropItem { itemId = id, number = 1 })],
                }
            )
        );

    static void Tickets(int page)
    {
        Screens.ShowDlg(UIDlgId.NewRaffle);
        ScreenGame.Screen<NewRaffleDlg>().SelectPage(page);
    }

    static void Box(int state)
    {
        var boxes = BoxStageDataMgr.Instance;
        boxes.timeBoxDic.Clear();
        boxes.AddTimeBox(503, "1");
        boxes.AddTimeBox(501, "2");
        boxes.timeBoxDic["1"].state = state;
        boxes.timeBoxDic["1"].cdSeconds = 9000;
        Screens.ShowDlg(UIDlgId.TimeBoxShow, Params.Factory.Create("1"));
    }

    static void Inner(ScreenGame game, UIDlgId dialog, string handler)
    {
        Screens.ShowDlg(dialog);
        game.Play(1);
        ScreenGame.ButtonThatCalls(handler).Press();
    }

    static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Shop"] = _ => Shop(0),
        ["Shop2"] = _ => Shop(900),
        ["Shop3"] = _ => Shop(2000),
        ["Shop3b"] = _ => Shop(2800),
        ["Shop4"] = _ => Shop(9000),
        ["ShopWaits"] = game =>
        {
            Shop(0);
            game.Play(1);
            SystemSheets.Instance.Automatic = SheetAnswer.Done;
            game.Press("videoBtnGo");
            game.Play(3);
            Screens.HideAllDlgAndTip();
        },
        ["Chest"] = _ => Chest(1, 1010304),
        ["ChestOfTen"] = _ =>
            Chest(10, 1010101, 1020203, 1030302, 1010704, 1040201, 1050102, 1060204, 1010405, 1020101, 1060302),
        ["ChestAll"] = game =>
        {
            Chest(10, 1010101, 1020203, 1030302, 1010704, 1040201, 1050102, 1060204, 1010405, 1020101, 1060302);
            game.Play(1);
            game.Press("skipBtnGo");
            game.Play(3);
        },
        ["Wheel"] = _ => Screens.ShowDlg(UIDlgId.LuckyTurntableDlg),
        ["WheelVip"] = game =>
        {
            Screens.ShowDlg(UIDlgId.LuckyTurntableDlg);
            game.Play(1);
            var wheel = LuckyTurntableDataMgr.Instance;
            wheel.turntableData.vipLevel = 3;
            wheel.turntableData.currentPickedTimes = 1;
            wheel.ActionBack.Raise();
        },
        ["WheelOdds"] = game =>
        {
            Screens.ShowDlg(UIDlgId.LuckyTurntableDlg);
            game.Play(1);
            ScreenGame.Screen<LuckyTurntableDlg>().OnBtnClick("TipBtn");
        },
        ["WheelWon"] = game =>
        {
            Screens.ShowDlg(UIDlgId.LuckyTurntableDlg);
            game.Account.Pay(801);
            ScreenGame.Screen<LuckyTurntableDlg>().CallBack_Buy(default);
            game.Play(12);
        },
        ["Raffle"] = _ => Screens.ShowDlg(UIDlgId.Raffle),
        ["RaffleOver"] = _ =>
        {
            RaffleDataMgr.Instance.GetRaffleRecord().getList = [.. Enumerable.Range(1, 12)];
            Screens.ShowDlg(UIDlgId.Raffle);
        },
        ["Tickets"] = _ => Screens.ShowDlg(UIDlgId.NewRaffle),
        ["TicketTasks"] = _ => Tickets(1),
        ["TicketTasks2"] = _ => Tickets(2),
        ["TicketPacks"] = _ => Tickets(3),
        ["TicketShop"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.NewRaffle);
            ScreenGame.Screen<NewRaffleDlg>().ShowTicketBuyPanel();
        },
        ["Ranking"] = _ => Screens.ShowDlg(UIDlgId.PaidLeaderboardDlg),
        ["RankingPrizes"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.PaidLeaderboardDlg);
            ScreenGame.Screen<PaidLeaderboardDlg>().OnBtnClick("RewardBtn");
        },
        ["Surprise"] = _ => Screens.ShowDlg(UIDlgId.SurpriseBoxDlg),
        ["SurpriseInside"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.SurpriseBoxDlg);
            World.Current.Advance(1);
            ScreenGame.Screen<SurpriseBoxDlg>().OnBtnClick("EveryDayIcon");
        },
        ["SurpriseAll"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.SurpriseBoxDlg);
            ScreenGame.Screen<SurpriseBoxDlg>().OnBtnClick("THBoxTipBtn");
        },
        ["SurpriseBargain"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.SurpriseBoxDlg);
            World.Current.Advance(1);
            ScreenGame.Screen<SurpriseBoxDlg>().OnBtnClick("SurpriseItem1Icon");
        },
        ["SurpriseMissed"] = game =>
        {
            Screens.ShowDlg(UIDlgId.SurpriseBoxDlg);
            game.Play(1);
            ScreenGame.Screen<SurpriseBoxDlg>().remedyTip.Show();
        },
        ["SurpriseWon"] = game =>
        {
            SocketClientControl.Instance.ReConnectSocket(); // a purchase is delivered over it
            Screens.ShowDlg(UIDlgId.SurpriseBoxDlg);
            game.Play(1);
            ScreenGame.Screen<SurpriseBoxDlg>().OnBtnClick("DiscountBtn");
            game.Until(() => ScreenGame.Screen<SurpriseBoxDlg>().awardTip.Shown);
        },
        ["RaffleWon"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.Raffle);
            var raffle = ScreenGame.Screen<RaffleDlg>();
            raffle.showPanelGo.Show();
            raffle.showItem.InitData(new() { itemId = 1010707, number = 1 });
        },
        ["MoreDiamonds"] = _ => Screens.ShowTip(UITipId.DiamondBuy, Params.Factory.Create("Raffle")),
        ["Hatched"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.GoldEgg);
            var egg = ScreenGame.Screen<GoldEggDlg>();
            egg.iconImage.Sprite = ConfigAssetsMgr.Instance._itemConfig.IconOf(20304);
            egg.nameText.TextId = ShopSteps.NameOf(20304);
            egg.openEggPanel.Show();
        },
        ["SurpriseRules"] = _ => Screens.ShowTip(UITipId.SurpriseBoxTip, Params.Factory.Create("Surprise_01")),
        ["Merchant"] = _ => Screens.ShowDlg(UIDlgId.SecretShop, Params.Factory.Create(4)),
        ["Odds"] = _ => Screens.ShowTip(UITipId.ChestDetails, Params.Factory.Create(40301)),
        ["PetOdds"] = _ => Screens.ShowTip(UITipId.ChestDetails, Params.Factory.Create(40401)),
        ["BoxIdle"] = _ => Box(0),
        ["BoxCounts"] = _ => Box(1),
        ["BoxOdds"] = _ => Screens.ShowTip(UITipId.TimeBoxDetails, Params.Factory.Create(503)),
        ["BoxDrops"] = _ => Screens.ShowTip(UITipId.TimeBoxDropPro, Params.Factory.Create(1)),
        ["Egg"] = _ =>
        {
            BoxStageDataMgr.Instance.GetGoldEggRecord().curGoldEggScore = 270;
            Screens.ShowDlg(UIDlgId.GoldEgg);
        },
        ["EggPets"] = game => Inner(game, UIDlgId.GoldEgg, "Btn_OnShowPetListClick"),
        ["EggRules"] = game => Inner(game, UIDlgId.GoldEgg, "Btn_OnShowRuleTipClick"),
        ["RankingRules"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.PaidLeaderboardDlg);
            ScreenGame.Screen<PaidLeaderboardDlg>().OnBtnClick("TipBtn");
        },
        ["Licence"] = _ => Screens.ShowDlg(UIDlgId.PetPrivilege),
        ["Box"] = game =>
        {
            Screens.ShowDlg(
                UIDlgId.OpenTimeBox,
                Params.Factory.Create(
                    new BoxStageDataMgr.OpenBoxInfo
                    {
                        boxId = 503,
                        num = 3,
                        propList =
                        [
                            new() { itemId = 1010101, number = 1 },
                            new() { itemId = 20304, number = 1 },
                            new() { itemId = 2, number = 500 },
                        ],
                    }
                )
            );
            game.Play(1);
            game.Press("skipBtnGo");
            game.Play(3);
        },
    };

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_shop()
    {
        if (Drawn.Asked(moments.Keys, "shop:") is not { Length: > 0 } asked)
            return;
        using var game = RichAccount.AtHome();
        Drawn.Speak();
        foreach (var name in asked)
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            Screens.HideAllDlgAndTip();
            moments[name](game);
            game.Play(1.5);
            Drawn.Save("shop-" + name);
        }
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_a_new_players_shop()
    {
        foreach (var name in Drawn.Asked(moments.Keys, "newshop:"))
        {
            using var game = new ScreenGame();
            Drawn.Speak();
            moments[name](game);
            game.Play(1.5);
            Drawn.Save("newshop-" + name);
        }
    }
}
