using Engine;
using Game;
using SkiaSharp;
using Tables;
using static Game.Shown;

namespace Tests;

// The main window on a late account, and its tips.
[Collection("window")]
public class MainPictures
{
    static void Reach(int stage)
    {
        PlayerDataMgr.Instance.curChapterId = stage;
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Shop);
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
    }

    static void Setting(ScreenGame game, string handler)
    {
        Screens.ShowTip(UITipId.Setting);
        game.Play(1);
        ScreenGame.ButtonThatCalls(handler).Press();
    }

    static void Award(UITipId tip, params int[] items) =>
        Screens.ShowTip(
            tip,
            Params.Factory.Create(items.Select(id => new PropItem { itemId = id, number = 20 }).ToList())
        );

    static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Late"] = _ => Reach(11),
        ["Full"] = _ =>
        {
            RichAccount.OpenTimeGifts();
            Reach(11);
        },
        ["Folded"] = game => game.Press("tuckBtnGo"),
        ["Menu"] = _ => ScreenGame.Screen<UIDirectoryButton>().Btn_OnShowDirectoryClick(),
        ["Pets"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet),
        ["Talents"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent),
        ["Settings"] = _ => Screens.ShowTip(UITipId.Setting),
        ["Stamina"] = _ => Screens.ShowTip(UITipId.Pow),
        ["Languages"] = game => Setting(game, "Btn_OnSetLanguageClick"),
        ["GiftCode"] = _ => Screens.ShowTip(UITipId.RedeemCode),
        ["OneReward"] = _ => Award(UITipId.Award, Item.StarKey),
        ["Delivered"] = _ => Award(UITipId.RepairOrder, Item.Diamonds, 1010704, 602),
        ["Rewards"] = _ => Award(UITipId.Award, 1, 2, 3, 4, 5, 7, 8, 101, 610, 611, 702, 20102),
        ["Locked"] = game =>
        {
            Reach(11);
            game.Press("rightBtnGo");
        },
        ["End"] = game =>
        {
            Reach(24);
            for (var page = 0; page < 8; page++)
            {
                ScreenGame.Screen<UILevelAtNormal>().Btn_OnPageClick(1);
                game.Play(1);
            }
        },
        ["Purchase"] = _ => WindowNodeControl.Instance.CreateOrder(101, _ => { }),
        ["Video"] = game =>
        {
            Ui.Current.Escape();
            game.Play(1);
            WindowNodeControl.Instance.ShowAd(AdLocation.MailGet, () => { });
        },
    };

    [WindowFact]
    public void The_hero_stands_on_the_gear_page()
    {
        using var game = new ScreenGame();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
        game.Play(1);

        using var drawn = SKBitmap.Decode(Drawn.Save("hero", width: 750));
        // His white hood, where the page is violet.
        Assert.Contains(Enumerable.Range(240, 100), y => drawn.GetPixel(375, y) is { Red: > 225, Green: > 225 });
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_main_window()
    {
        if (Drawn.Asked(moments.Keys, "main:") is not { Length: > 0 } asked)
            return;
        using var game = RichAccount.AtHome();
        game.Account.Grant(Item.Gold, 122_500_000);
        SystemSheets.Instance.Automatic = null;
        Drawn.Speak();
        foreach (var name in asked)
        {
            Screens.HideAllDlgAndTip();
            moments[name](game);
            game.Play(2);
            Drawn.Save("main-" + name);
        }
    }
}
