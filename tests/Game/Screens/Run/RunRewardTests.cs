using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Fight;

namespace Tests;

// What the screens of a run hand out.
public sealed class RunRewardTests : IDisposable
{
    readonly ScreenGame game = RichAccount.Middling();

    public RunRewardTests()
    {
        game.Play(1);
        Shown.Screens.HideAllDlgAndTip();
    }

    public void Dispose() => game.Dispose();

    static float HpShare => Hero.m_Struct.curHp / Hero.m_Struct.GetTotalHp();

    void Fight()
    {
        game.Fight();
        Hero.m_Struct.dodge = 0;
        game.Play(2);
        Shown.Screens.HideAllDlgAndTip();
        game.Play(.5);
    }

    [Theory]
    [InlineData(nameof(ReviveDlg.Btn_OnReviveAdClick), .5, 0)]
    [InlineData(nameof(ReviveDlg.Btn_OnReviveDiamondClick), 1, 100)]
    public void A_revive_gives_what_its_button_says(string button, double hpShare, int price)
    {
        Fight();
        var diamonds = Diamonds();
        Hero.CutHp(1_000_000, null, isFar: false);
        game.Play(2);
        game.Press(ScreenGame.ButtonThatCalls(button));
        game.Settle();

        Assert.Equal(hpShare, HpShare, tolerance: .01);
        Assert.Equal((diamonds - price, diamonds - price), (Diamonds(), game.Account.AskAFreshGame(Diamonds)));

        static int Diamonds() => CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);
    }

    [Theory]
    [InlineData(Enums.PropType.Chicken, "healed")]
    [InlineData(Enums.PropType.Magent, "collected")]
    [InlineData(Enums.PropType.Bomb, "killed")]
    public void A_prop_does_its_one_thing_once(Enums.PropType type, string expected)
    {
        Fight();
        Hero.StopRoutines();
        WeaponSys.Instance.Object.Hide();
        Hero.m_Struct.curHp = 1;
        EnemyDropSpawner.Instance.SpawnerDrop_Item(200, new(40, 0, 0));
        EnemySpawnerMgr.Instance.SpawnEnemyOutSide(1, new(0, 0, 15));
        var enemy = EnemySpawnerMgr.Instance.m_enemyList[^1];
        enemy.m_runSpeed = 0;
        var worth = EnemyDropSpawner.Instance.ExpList.Worth;
        var button = ScreenGame.Screen<UIInsidePropCtrl>().propList.First(prop => prop.type == type).btn_go;

        game.Press(button);
        game.Play(2);

        (string Name, bool Happened)[] effects =
        [
            ("healed", HpShare >= .3f),
            ("collected", EnemyDropSpawner.Instance.ExpList.Worth < worth),
            ("killed", enemy.realHp <= 0),
        ];
        Assert.Equal([expected], effects.Where(effect => effect.Happened).Select(effect => effect.Name));
        Assert.False(button.IsActive);
    }

    [Theory]
    [InlineData(1, 100)]
    [InlineData(3, 200)]
    public void The_roulette_grants_its_winners_and_gold(int winners, int leastGold)
    {
        Fight();
        var levels = Levels();
        Shown.Screens.ShowDlg(UIDlgId.RunHorseLamp, Params.Factory.Create(winners));
        game.Play(1);
        var roulette = ScreenGame.Screen<RunHorseLampDlg>();
        game.Press(roulette.runBtnGo);
        game.Until(() => roulette.continueBtnGo.IsActive);

        Assert.Equal(levels + winners, Levels());
        Assert.InRange(GameInsideData.Instance.GameGold, leastGold, leastGold + 99);

        static int Levels() =>
            RougeOptionsMgr
                .Instance.GetRougeOptionStrList_Weapon()
                .Concat(RougeOptionsMgr.Instance.GetRougeOptionStrList_Attribute())
                .Sum(held => held.level);
    }

    [Theory]
    [InlineData("nothing", 0, 0)]
    [InlineData("a hero's perk", 100, 0)]
    [InlineData("the gold card", 350, 300)] // with the VIP level that its price brings
    public void A_bonus_comes_on_top_of_the_award(string source, int gold, int experience)
    {
        if (source == "the gold card")
        {
            game.Account.Pay(204);
            game.Account.LoadAll();
        }
        Fight();
        if (source == "a hero's perk")
            Hero.m_Struct.goldUp_Reault = .1f;
        var stage = new StageInfo
        {
            passAward =
            [
                new() { itemId = Item.Gold, number = 1000 },
                new() { itemId = Item.Experience, number = 1000 },
            ],
        };

        var lines = RunRewards.Of(stage, Enums.StageType.Normal, isPass: true);
        Assert.Equal(
            [(1000 + gold, gold), (1000 + experience, experience)],
            lines.Select(line => (line.Item.number, line.Bonus))
        );
    }

    // The chests of a box stage have a report of their own, beside the one of its result.
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void When_only_the_chests_report_fails_return_sends_that_alone_and_does_not_wait_in_vain(int resultSeconds)
    {
        RichAccount.Win(game.Account, stages: OpenFrom.BoxStages - 1);
        game.Fight(1, Enums.StageType.BoxStage);
        AccountGame.Send.StartBoxStageFight(game.Account.Host, null, 1, null);
        game.Settle();
        Shown.Screens.HideAllDlgAndTip();
        var gold = Gold();
        GameInsideData.Instance.AddGameGold(100);
        game.Account.Delay = command => command == ServerCommand.Result ? resultSeconds : null;
        game.Disturb = command => command == ServerCommand.ResultBoxStageFight ? ScreenGame.Offline : null;
        EnemySpawnerMgr.Instance.ResultClick(false);
        game.Until(() => Ui.Current.Root.FindShown("returnBtnGo") != null);

        game.Disturb = null;
        game.Press("returnBtnGo");
        game.Play(2.5);
        Assert.False(Shown.Screens.IsShowByTip(UITipId.Waiting));
        game.Play(resultSeconds);
        Assert.Equal((gold + 100, gold + 100), (Gold(), game.Account.AskAFreshGame(Gold)));

        static int Gold() => CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Gold);
    }

    [Fact]
    public void A_watched_power_up_counts_although_its_offer_is_closed_before_the_reply()
    {
        Fight();
        game.Account.Delay = command => command == ServerCommand.InsidePowerUp ? 1 : null;
        Shown.Screens.ShowTip(UITipId.PowerUpTemp);
        ScreenGame.Screen<PowerUpTempTip>().Btn_OnVideoClick();
        game.Play(.5);
        ScreenGame.Screen<PowerUpTempTip>().Hide();
        Assert.Equal(0, Hero.m_Struct.powerUp_InsideTemp);
        game.Play(1);
        Assert.Equal(.1f, Hero.m_Struct.powerUp_InsideTemp);
    }
}
