using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Holdings;
using static Game.Shown;

namespace Tests;

// A press whose command goes wrong can be repeated, one that is only slow counts once, and the server agrees.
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

    static readonly Dictionary<string, (WebAnswer, bool)> failures = new()
    {
        ["fails"] = ScreenGame.Offline,
        ["is refused"] = ScreenGame.Refused(ServerError.WrongState),
        ["comes back empty"] = (new WebAnswer(null, []), false),
    };

    public static TheoryData<string, string> Cases()
    {
        var cases = new TheoryData<string, string>();
        foreach (var press in presses.Keys)
        foreach (var trouble in failures.Keys.Append("is slow"))
            cases.Add(press, trouble);
        return cases;
    }

    [Theory, MemberData(nameof(Cases))]
    public void Press(string press, string trouble)
    {
        using var game = RichAccount.Play();
        Prepare(game, press);
        var isFailure = failures.TryGetValue(trouble, out var failure);
        var sent = 0;
        game.Account.Delay = command => command == presses[press] && !isFailure ? 20 : null;
        game.Disturb = command => command == presses[press] && sent++ == 0 && isFailure ? failure : null;

        Do(game, press);
        Assert.Equal(1, sent);
        game.Play(isFailure ? 1 : 21);
        game.Settle();
        if (isFailure)
        {
            if (press != "merchant")
                Screens.HideAllDlgAndTip();
            Do(game, press);
            Assert.Equal(2, sent);
        }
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
