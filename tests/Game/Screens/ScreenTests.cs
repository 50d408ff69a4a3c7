using System.Text.RegularExpressions;
using Engine;
using Game;
using Tables;
using static Game.Shown;

namespace Tests;

// Nets under all screens: whatever is registered next is covered from its first day.
[Collection("window")]
public sealed class ScreenTests : IDisposable
{
    readonly ScreenGame game = new();

    public void Dispose() => game.Dispose();

    static Clock Clock => World.Current.Clock;

    // A sample of what each screen is opened with; the others take none.
    static Params? Sample(Enum screen) =>
        screen switch
        {
            UIDlgId.RougeOptions or UIDlgId.RunHorseLamp or UIDlgId.SecretShop or UIDlgId.TimeGift =>
                Params.Factory.Create(1),
            UIDlgId.Result or UIDlgId.ChallengeResult or UIDlgId.PiggBank or UITipId.HighMonthCard =>
                Params.Factory.Create(true),
            UIDlgId.Equipment => Params.Factory.Create(
                EquipmentDataMgr.Instance.GetEquipmentDic().Keys.FirstOrDefault()
            ),
            UIDlgId.PetLevelUp or UITipId.PetPackage or UITipId.PetComposeSuccess => Params.Factory.Create(
                PetDataMgr.Instance.GetAllPet().Keys.FirstOrDefault()
            ),
            UIDlgId.HeroLevelUp => Params.Factory.Create(40101),
            UIDlgId.Chest => Params.Factory.Create(
                new ShopDataMgr.OpenChestInfo
                {
                    boxId = 40101,
                    num = 1,
                    propList = [new() { itemId = 1010101, number = 1 }],
                }
            ),
            UIDlgId.OpenTimeBox => Params.Factory.Create(
                new BoxStageDataMgr.OpenBoxInfo
                {
                    boxId = 501,
                    num = 1,
                    propList = [new() { itemId = 2, number = 100 }],
                }
            ),
            UIDlgId.TimeBoxShow => Params.Factory.Create("none"),
            UIDlgId.PetDecompose or UITipId.UnlockedPetCell or UITipId.BoxStageContinue or UITipId.AwaitHero =>
                Params.Factory.Create((Action)(() => { })),
            UITipId.LevelUp or UITipId.Award or UITipId.RepairOrder => Params.Factory.Create(
                new List<PropItem>
                {
                    new() { itemId = 1, number = 5 },
                    new() { itemId = 1010101, number = 1 },
                }
            ),
            UITipId.GoldEquipmentShow => Params.Factory.Create(new PropItem { itemId = 1010107, number = 1 }),
            UITipId.QuickEarning => Params.Factory.Create("1,3"),
            UITipId.ShowAward => Params.Factory.Create(
                new SevenDayDataMgr.ScoreAwardClass
                {
                    titleId = 1022012,
                    boxTrans = Ui.Current.Root.FindShown("chapterBoxBtn"),
                    itemList = [new() { itemId = 1, number = 5 }],
                }
            ),
            UITipId.ShowDescribe => Params.Factory.Create(
                new UIMgr.DescribeClass(
                    Ui.Current.Root.FindShown("chapterBoxBtn") ?? Ui.Current.Root,
                    "Enemies take 12% of your attack each second."
                )
            ),
            UITipId.DiamondBuy => Params.Factory.Create("Revive"),
            UITipId.VipUpTip => Params.Factory.Create("1"),
            UITipId.SurpriseBoxTip => Params.Factory.Create("Surprise_01"),
            UITipId.ChestDetails => Params.Factory.Create(40101),
            UITipId.ForceGuide => Params.Factory.Create((int)Enums.GuideStepEnum.PlayGame_StartBtn),
            UITipId.Popup => Params.Factory.Create(100),
            UITipId.NormalCompose or UITipId.ShowEquipment or UITipId.TryEquipment or UITipId.TryEquipmentBuy =>
                Params.Factory.Create(1010107),
            UITipId.Story => Params.Factory.Create(ConfigAssetsMgr.Instance._storyConfig.GetInfoList(1)),
            UITipId.RougeGradeUp => Params.Factory.Create(
                new List<RougeOptionsMgr.RougeOptionStr>
                {
                    RougeOptionsMgr.Instance.RougeOptionStrInit(Enums.RougeOptionsType.Region, 1),
                    RougeOptionsMgr.Instance.RougeOptionStrInit(Enums.RougeOptionsType.Region, 2),
                }
            ),
            UITipId.Mail
            or UITipId.UnlockedChapter
            or UITipId.ChallengeDebuff
            or UITipId.TimeBoxDropPro
            or UITipId.PetRule => Params.Factory.Create(1),
            UITipId.Waiting => Params.Factory.Create(3),
            UITipId.TimeBoxDetails => Params.Factory.Create(501),
            _ => null,
        };

    // Nothing stands behind these ids.
    static readonly Enum[] empty = [UIWindowID.None, UIWindowID.Explore, UIDlgId.None, UITipId.None];

    internal static IEnumerable<Enum> Registered =>
        Enum.GetValues<UIDlgId>().Cast<Enum>().Concat(Enum.GetValues<UITipId>().Cast<Enum>()).Except(empty);

    static IEnumerable<Type> ClassesOf<TId>()
        where TId : struct, Enum => Enum.GetValues<TId>().Where(id => !empty.Contains(id)).Select(UIMgr.ClassOf);

    // A row without a place would be left out without a word.
    [Fact]
    public void Every_prize_has_a_place_on_its_board()
    {
        var layouts = Ui.Current.Layouts;
        var tickets = layouts.Make<NewRaffleDlg>();
        var rounds = ConfigAssetsMgr.Instance._NewRaffleConfig;
        Assert.Equal(rounds.GetMaxRoundIndex(), tickets.bigShowList.Count);
        Assert.Equal(rounds.GetInfoList(1).Count, tickets.raffleItemList.Count);
        Assert.Equal(ConfigAssetsMgr.Instance._RaffleConfig.Rows.Count, layouts.Make<RaffleDlg>().itemList.Count);
    }

    [Fact]
    public void Every_screen_id_has_a_class_and_a_layout()
    {
        foreach (var screen in ClassesOf<UIWindowID>().Concat(ClassesOf<UIDlgId>()).Concat(ClassesOf<UITipId>()))
        {
            Assert.True(
                Ui.Current.Layouts.Names.Contains(screen.Name),
                $"{screen.Name} needs a layout {screen.Name}.xml in content/screens"
            );
            Ui.Current.Layouts.Make(screen.Name, Ui.Current.Root).Destroy();
        }
    }

    [Fact]
    public void Every_screen_class_has_an_id_and_with_a_parameter_a_sample()
    {
        var known = ClassesOf<UIDlgId>().Concat(ClassesOf<UITipId>());
        var all = typeof(ScreenCycle)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenCycle)) && !type.IsAbstract);
        var problems = all.Except(known)
            .Select(type => $"{type.Name} needs an id in src/Game/Ui/ScreenIds.cs")
            .ToList();
        game.Fight();
        // These need a history; the tests of their rooms open them with their parameter.
        Enum[] withoutSample = [UIDlgId.BoxStageStart, UITipId.ComposeOver, UITipId.PetDecomposeCheck];
        foreach (var id in Registered.Except(withoutSample).Where(id => Sample(id) == null))
        {
            var type = id is UIDlgId dialog ? UIMgr.ClassOf(dialog) : UIMgr.ClassOf((UITipId)id);
            if (type.GetMethod("OnSetParams", Inside.Fields | System.Reflection.BindingFlags.DeclaredOnly) != null)
                problems.Add($"{type.Name} takes a parameter: it needs one in ScreenTests.Sample");
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    internal static void Open(Enum id)
    {
        if (id is UITipId.NoviceGuide)
            NoviceGuideDataMgr.Instance.GuideEnqueue(Enums.GuideStep.UnlockedTalent);
        if (id is UIDlgId dlg)
            Screens.ShowDlg(dlg, Sample(id));
        else
            Screens.ShowTip((UITipId)id, Sample(id));
    }

    static void Close(Enum id)
    {
        if (id is UIDlgId dlg)
            Screens.HideDlg(dlg);
        else
            Screens.HideTip((UITipId)id);
    }

    static bool IsOpen(Enum id) => id is UIDlgId dlg ? Screens.IsShowByDlg(dlg) : Screens.IsShowByTip((UITipId)id);

    [Fact]
    public void Every_screen_opens_over_a_sample_account_and_closes_again()
    {
        var problems = new List<string>();
        game.Roughen().Fight(); // the run's screens read it
        foreach (var id in Registered)
        {
            try
            {
                Open(id);
                game.Play(1);
                Close(id);
                game.Play(.5);
                if (IsOpen(id))
                    problems.Add($"{id} stays open");
                Screens.HideAllDlgAndTip();
                Screens.ChangeWindow(UIWindowID.Main);
                game.Play(.2);
            }
            catch (Exception problem)
            {
                problems.Add($"{id}: {problem.Message}");
                World.Current.Log.Clear();
            }
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    [Fact]
    public void Where_a_tap_continues_it_counts_on_the_very_words()
    {
        game.Fight(); // the run's screens read it
        var (hints, dead) = (0, new List<Enum>());
        // A lost session would lie over all that follow.
        foreach (var id in Registered.Where(id => id is not UITipId.ReLogIn))
        {
            Open(id);
            game.Play(2.5);
            var hint = ScreenReading.Visible(Ui.Current.Root).OfType<Label>().LastOrDefault(IsHint);
            if (hint != null)
            {
                hints++;
                game.Press(hint);
                game.Play(1.5);
                if (IsOpen(id) && hint.IsActive)
                    dead.Add(id);
            }
            Screens.HideAllDlgAndTip();
            Screens.ChangeWindow(UIWindowID.Main);
            game.Play(.2);
        }
        Assert.Empty(dead);
        Assert.True(hints > 8, $"Only {hints} screens have the words");

        static bool IsHint(Label label) => label.TextId == 1902054;
    }

    // Cells that are made once must not keep the words of their first showing. Left out: letters, the version, a
    // sample's own text.
    [Fact]
    public void Another_language_reaches_every_screen()
    {
        var problems = new HashSet<string>();
        game.Roughen().Fight();
        game.Play(5);
        Screens.ChangeWindow(UIWindowID.Main);
        Enum[] pages = [.. Enum.GetValues<UIMenuBar.MenuType>()];
        foreach (
            var id in pages.Concat(
                Registered.Except<Enum>([UIDlgId.Mail, UITipId.Setting, UITipId.Mail, UITipId.ShowDescribe])
            )
        )
        foreach (var language in new[] { Enums.LanguageType.English, Enums.LanguageType.Japanese })
        {
            // Where the settings are.
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            LanguageMgr.Instance.SetLanguageById((int)language);
            if (id is UIMenuBar.MenuType page)
                UIMenuBar.Instance.OnChangePanel(page);
            else
                Open(id);
            game.Play(.5);
            game.Settle();
            if (language == Enums.LanguageType.Japanese)
                problems.UnionWith(
                    Ui.Current.Root.GetInChildren<Label>()
                        .Where(label => label.IsActive && english.IsMatch(label.Text))
                        .Select(label => $"{id}: {label.Text}")
                );
            Screens.HideAllDlgAndTip();
            game.Play(.2);
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }

    [Fact]
    public void The_mail_follows_a_change_of_language()
    {
        Screens.ShowTip(UITipId.Setting);
        game.Play(.5);
        ScreenGame.ButtonThatCalls("Btn_OnSetLanguageClick").Press();
        ScreenGame.Screen<UIChangeLanguagePanel>().OnSelectClick(Enums.LanguageType.Vietnamese);
        game.Settle();
        Screens.ShowDlg(UIDlgId.Mail);
        game.Play(.5);

        Assert.Equal("Chào mừng!", ScreenGame.Screen<UIMailItem>().titleText.Text);
    }

    [Fact]
    public void The_settings_offer_only_languages_that_can_be_read_and_say_why()
    {
        Texts.Instance.HasFont = script => script is Script.Latin or Script.Vietnamese or Script.Korean;
        Screens.ShowTip(UITipId.Setting);
        game.Play(.5);
        ScreenGame.ButtonThatCalls("Btn_OnSetLanguageClick").Press();

        var panel = ScreenGame.Screen<UIChangeLanguagePanel>();
        Assert.Equal(
            [Enums.LanguageType.English, Enums.LanguageType.Vietnamese, Enums.LanguageType.Korean],
            panel.list.Where(item => item.IsActive).Select(item => item.m_Type)
        );
        Assert.True(panel.noFontGo.IsActive);
        panel.Btn_OnCloseClick();
        game.Play(1);
        Texts.Instance.HasFont = _ => true;
        ScreenGame.ButtonThatCalls("Btn_OnSetLanguageClick").Press();
        Assert.True(panel.list.TrueForAll(item => item.IsActive) && !panel.noFontGo.IsActive);
    }

    // A word that is neither a player's name nor a mark of colour.
    static readonly Regex english = new("(?<!P.*|<.*)[a-z]{3}");

    static int Count(SceneObject thing) => 1 + thing.Children.Sum(Count);

    [Fact]
    public void Opened_and_closed_a_thousand_times_nothing_is_left_behind()
    {
        game.Roughen().Fight();
        var (random, screens) = (new Random(3), Registered.ToArray());
        var sizes = new List<int>();
        for (var round = 0; round < 2; round++)
        {
            for (var i = 0; i < 500; i++)
            {
                var id = screens[random.Next(screens.Length)];
                if (IsOpen(id) && random.Next(2) == 0)
                    Close(id);
                else
                    Open(id);
                World.Current.Step(random.Next(4) * .04f);
            }
            Screens.HideAllDlgAndTip();
            Screens.ChangeWindow(UIWindowID.Main);
            game.Play(5);
            Screens.HideAllDlgAndTip();
            Screens.HideTip(UITipId.ReLogIn);
            game.Play(1);
            sizes.Add(World.Current.Roots.Sum(Count));
        }

        Assert.Equal("Main(Level)--", Screens.ReturnWindowsShowInfo());
        Assert.Equal((1, false), (Clock.TimeScale, Clock.Covered));
        Assert.InRange(sizes[1], 0, sizes[0] * 1.02);
        Assert.Empty(ListenersThatHearTwice());
    }

    // A screen that keeps its subscription when it closes has one more after each showing.
    static IEnumerable<string> ListenersThatHearTwice() =>
        from owner in AccountGame.Models().Append(EventManager.Instance)
        from field in owner.GetType().GetFields(Inside.Fields)
        where field.FieldType.Name.StartsWith(nameof(Signal))
        let listeners = Inside.Field<Delegate?>(field.GetValue(owner)!, "listeners")?.GetInvocationList() ?? []
        from same in listeners.GroupBy(listener => listener)
        where same.Count() > 1
        select $"{same.Key.Target} hears {field.Name} {same.Count()} times";

    [Fact]
    public void A_refused_command_ends_in_a_toast()
    {
        game.Disturb = _ => ScreenGame.Refused(20099);
        game.Press("chapterBoxBtn");

        Assert.Contains("20099", Toasts());
        Assert.Equal("Main(Level)--", Screens.ReturnWindowsShowInfo());
    }

    static string Toasts() =>
        string.Join(
            "|",
            UIDynamicEffectMgr
                .Instance.Object.GetInChildren<ShowTitleText>()
                .Where(toast => toast.IsActive)
                .Select(toast => toast.hintText.Text)
        );

    // "Tip.Award", "Dlg.StageAward"; "Main" is the window itself.
    [WindowFact]
    public void Draws_what_is_asked_for_of_the_screens()
    {
        Drawn.Speak();
        game.Fight(); // the run's screens read it
        PlayerDataMgr.Instance.curChapterId = 8;
        PlayerDataMgr.Instance.selectChapterId = 8;
        Screens.ChangeWindow(UIWindowID.None);
        Screens.ChangeWindow(UIWindowID.Main);
        game.Play(1);
        foreach (var name in Drawn.Asked(Registered.Select(id => $"{id.GetType().Name[2..5]}.{id}").Prepend("Main")))
        {
            var id = Registered.FirstOrDefault(id =>
                name.EndsWith("." + id) && name.StartsWith(id.GetType().Name[2..5])
            );
            if (id != null)
                Open(id);
            game.Play(2);
            Drawn.Save(name);
            Screens.HideAllDlgAndTip();
            Screens.HideTip(UITipId.ReLogIn);
        }
    }
}
