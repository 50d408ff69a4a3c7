using Game;
using Protocol;
using static Game.Holdings;
using static Game.Shown;

namespace Tests;

// Whatever has become of a press, game and server agree in the end.
public sealed class FailedPressTests
{
    static readonly Dictionary<string, ServerCommand> presses = new()
    {
        ["unlock hero"] = ServerCommand.HeroUnlocked_Normal,
        ["use hero"] = ServerCommand.ChangeHeroId,
        ["merge gear"] = ServerCommand.Equipment_Compose,
        ["merge pet"] = ServerCommand.PetCompose,
        ["start box"] = ServerCommand.StageBoxOperate,
        ["open box"] = ServerCommand.StageBoxOperate,
        ["merchant"] = ServerCommand.BuySecretShopItem,
    };

    public static TheoryData<string> Presses => [.. presses.Keys];

    [Theory, MemberData(nameof(Presses))]
    public void A_press_can_be_repeated_until_it_succeeds_and_then_counts_once(string press)
    {
        using var game = RichAccount.Play();
        Prepare(game, press);
        string[] mishaps = ["offline", "refused", "empty"];
        var sent = 0;
        game.Disturb = command =>
            command == presses[press] && sent++ < mishaps.Length ? ScreenGame.Mishaps[mishaps[sent - 1]] : null;
        game.Account.Delay = command => command == presses[press] && sent > mishaps.Length ? 20 : null;

        foreach (var (before, mishap) in mishaps.Index())
        {
            Do(game, press);
            Assert.True(sent == before + 1, $"sent {sent} times before it was {mishap}");
            game.Play(1);
            game.Settle();
            if (press != "merchant")
                Screens.HideAllDlgAndTip();
        }
        Do(game, press);
        game.Play(21);
        game.Settle();
        Assert.Equal(mishaps.Length + 1, sent);

        if (press == "merchant")
            Entrance.GoHome();
        game.Play(3);
        HeldAccount.AssertServerAgrees(game, press);
    }

    static void Prepare(ScreenGame game, string press)
    {
        var account = game.Account;
        if (press == "use hero")
            account.Do(
                cb => AccountGame.Send.HeroUnlocked_Normal(account.Host, cb, 402),
                reply => Account.BookHeroGrade(402, reply)
            );
        if (press == "merchant")
            game.Fight();
        if (!press.EndsWith("box"))
            return;
        AccountGame.Send.StartBoxStageFight(account.Host, null, 1, null);
        game.Settle();
        account.Pass(TimeSpan.FromMinutes(6));
        AccountGame.Send.ResultBoxStageFight(account.Host, reply => Boxes.AddWonBoxes(reply), 2, true, 1, null);
        game.Play(1);
        game.Settle();
    }

    static void Do(ScreenGame game, string press)
    {
        switch (press)
        {
            case "unlock hero":
                Open(UIDlgId.HeroLevelUp, Params.Factory.Create(40202));
                ScreenGame.Screen<UIHeroShow>().Btn_OnUnLockedClick();
                break;
            case "use hero":
                Lobby.MenuBar.OnChangePanel(UIMenuBar.MenuType.Equipment);
                game.Play(.5);
                ScreenGame.Screen<UIEquipmentPanel>().heroPanelGo.Object.Show();
                game.Play(.5);
                ScreenGame.Screen<UIHeroPanel>().SelectHeroSkin(402);
                game.Press(ScreenGame.ButtonThatCalls(nameof(UIHeroSkinItem.Btn_OnChangeHeroClick)));
                break;
            case "merge gear":
                Open(UIDlgId.Compose);
                Merge(ScreenGame.Screen<ComposeDlg>(), Bag.GetEquipmentDic().Keys);
                break;
            case "merge pet":
                Open(UIDlgId.PetCompose);
                Merge(ScreenGame.Screen<UIPetComposeNode>(), Pets.GetAllPet().Keys);
                break;
            case "start box":
            case "open box":
                Open(UIDlgId.TimeBoxShow, Params.Factory.Create(Boxes.GetTimeBoxRecordByListId(0)!.boxInsId));
                var box = ScreenGame.Screen<TimeBoxShowDlg>();
                if (press == "start box")
                    box.Btn_OnStartLockedClick();
                else
                    box.Btn_OnOpenNowClick();
                break;
            case "merchant":
                if (!Screens.IsShowByDlg(UIDlgId.SecretShop))
                    Open(UIDlgId.SecretShop, Params.Factory.Create(1));
                ScreenGame.Screen<UISecretShopItem>().Btn_OnBuyClick();
                break;
        }
        game.Play(.3);

        void Open(UIDlgId dialog, Params? param = null)
        {
            Screens.ShowDlg(dialog, param);
            game.Play(.5);
        }
    }

    static void Merge(MergePage page, IEnumerable<int> owned)
    {
        var ids = owned.ToList();
        var main = ids.First(page.CanMerge);
        page.OnSelectClick(main);
        foreach (var other in ids.Where(id => id != main && page.CanFeed(main, id)).Take(page.maxSelectNum - 1))
            page.OnSelectClick(other);
        page.Btn_OnComposeClick();
    }
}
