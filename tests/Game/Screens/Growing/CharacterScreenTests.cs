using System.Reflection;
using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Shown;

namespace Tests;

// Gear, heroes, pets and talents of somebody who has come a good way.
[Collection("window")]
public class CharacterScreenTests
{
    internal static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Gear"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment),
        ["GearWorn"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            game.Play(.1);
            ScreenGame.Screen<UIEquipmentPanel>().Btn_OnFastWearUpClick();
        },
        ["Piece"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            Screens.ShowDlg(
                UIDlgId.Equipment,
                Params.Factory.Create(
                    EquipmentDataMgr.Instance.InOrder(1, EquipmentDataMgr.Instance.GetEquipmentDic().Values).First()
                )
            );
        },
        ["Card"] = _ => Screens.ShowTip(UITipId.ShowEquipment, Params.Factory.Create(1040204)),
        ["Won"] = _ =>
            Screens.ShowTip(
                UITipId.GoldEquipmentShow,
                Params.Factory.Create(new PropItem { itemId = 1010704, number = 1 })
            ),
        ["Merge"] = _ => Screens.ShowDlg(UIDlgId.Compose),
        ["MergeChosen"] = game =>
        {
            Screens.ShowDlg(UIDlgId.Compose);
            game.Play(1);
            var cells = ScreenGame
                .Screen<ComposeDlg>()
                .Object.GetInChildren<UIEquipmentItem>()
                .Where(cell => cell.IsActive && cell.Object.Name == "UIEquipmentItem" || cell.redPointGo.IsActive)
                .ToList();
            foreach (var cell in cells.Take(1))
                cell.Btn_OnSelectClick();
        },
        ["Merged"] = _ => Screens.ShowTip(UITipId.NormalCompose, Params.Factory.Create(1010104)),
        ["MergedAll"] = _ =>
            Screens.ShowTip(
                UITipId.ComposeOver,
                Params.Factory.Create(
                    new FastComposeShow(
                        FastComposeShow.OfEquipment,
                        [.. EquipmentDataMgr.Instance.GetEquipmentDic().Keys.Take(7)]
                    )
                )
            ),
        ["Talents"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent),
        ["Talent"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent);
            game.Play(1);
            ScreenGame
                .Screen<UITalentPage>()
                .Object.GetInChildren<UITalentButton>()
                .Last(button => button.redPointGo.IsActive)
                .Btn_OnSeeClick();
        },
        ["Album"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent);
            UIMenuBar.Instance.TalentPageSelect();
        },
        ["Heroes"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            ScreenGame.Screen<UIEquipmentPanel>().Btn_OnHeroPanelClick();
            ScreenGame.Screen<UIHeroPanel>().SelectHeroSkin(402);
        },
        ["Skins"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
            ScreenGame.Screen<UIEquipmentPanel>().Btn_OnHeroPanelClick();
            ScreenGame.Screen<UIHeroPanel>().SelectGroupPanel(1);
            ScreenGame.Screen<UIHeroPanel>().SelectHeroSkinOwn(40103);
        },
        ["Hero"] = _ => Screens.ShowDlg(UIDlgId.HeroLevelUp, Params.Factory.Create(40101)),
        ["NewHero"] = _ => Screens.ShowDlg(UIDlgId.HeroLevelUp, Params.Factory.Create(40202)),
        ["Pets"] = _ => UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet),
        ["Pet"] = _ =>
            Screens.ShowDlg(UIDlgId.PetLevelUp, Params.Factory.Create(PetDataMgr.Instance.GetAllPet().Keys.First())),
        ["Moth"] = _ => ShowPet(form: 2),
        ["Hare"] = _ => ShowPet(form: 3),
        ["Lizard"] = _ => ShowPet(form: 5),
        ["TalentsLearned"] = game =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Talent);
            game.Play(.5);
            var page = ScreenGame.Screen<UITalentPage>();
            for (
                var i = 0;
                i < 12
                    && page.Object.GetInChildren<UITalentButton>().LastOrDefault(button => button.redPointGo.IsActive)
                        is { } next;
                i++
            )
            {
                next.Btn_OnSeeClick();
                page.talentTips.Btn_OnLockedClick();
                game.Play(.1);
            }
            page.SetContentPosition();
        },
        ["PetGrown"] = _ =>
            Screens.ShowDlg(
                UIDlgId.PetLevelUp,
                Params.Factory.Create(
                    PetDataMgr.Instance.GetAllPet().Values.MaxBy(pet => pet.lv - pet.Row()!.lvLimit)!.id
                )
            ),
        ["PetMerge"] = game =>
        {
            Screens.ShowDlg(UIDlgId.PetCompose);
            game.Play(1);
            ScreenGame
                .Screen<UIPetComposeNode>()
                .Object.GetInChildren<UIPetItem>()
                .First(cell => cell.redPointGo.IsActive)
                .Btn_OnComposeSelectClick();
        },
        ["PetMerged"] = _ =>
            Screens.ShowTip(
                UITipId.PetComposeSuccess,
                Params.Factory.Create(PetDataMgr.Instance.GetAllPet().Values.First(pet => pet.petId % 100 > 3).id)
            ),
        ["Dissolve"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.PetDecompose, Params.Factory.Create((Action?)null));
            ScreenGame.Screen<PetDecomposeDlg>().qualityList[0].Btn_OnPetSelectClick();
        },
        ["Refine"] = _ => Screens.ShowDlg(UIDlgId.Refining),
        ["RefineHelp"] = _ =>
        {
            Screens.ShowDlg(UIDlgId.Refining);
            ScreenGame.Screen<RefiningDlg>().rulePanelGo.Show();
        },
        ["Refined"] = game =>
        {
            Screens.ShowDlg(UIDlgId.Refining);
            ScreenGame.Screen<RefiningDlg>().SelectLocked(0);
            ScreenGame.Screen<RefiningDlg>().Btn_OnStartClick();
            game.Play(3);
        },
        ["PetChoice"] = _ =>
            Screens.ShowTip(UITipId.PetPackage, Params.Factory.Create(PetDataMgr.Instance.GetCurFightPetId)),
        ["PetReset"] = _ =>
        {
            Screens.ShowDlg(
                UIDlgId.PetLevelUp,
                Params.Factory.Create(
                    PetDataMgr.Instance.GetAllPet().Values.MaxBy(pet => pet.isLocked ? 0 : pet.lv)!.id
                )
            );
            ScreenGame.Screen<UIPetShowInfo>().Btn_OnDecomposeClick();
        },
        ["PetPlace"] = _ =>
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet);
            ScreenGame
                .Screen<UIPetPackageNode>()
                .Object.GetInChildren<UIPetPackageItem>()
                .First(cell => cell.cellLockedGo.IsActive)
                .Btn_OnSelecClick();
        },
        ["Tree"] = game =>
        {
            game.Account.Pass(TimeSpan.FromHours(5));
            game.Play(1);
            game.Settle();
            Screens.ShowDlg(UIDlgId.Tree);
        },
        ["Profile"] = _ =>
        {
            Screens.ShowTip(UITipId.RoleInfo);
            ScreenGame.Screen<RoleInfoTip>().SelectItem(PlayerDataMgr.Instance.GetRoleInfoRecord().avatarList.Last());
        },
        ["Frames"] = _ =>
        {
            Screens.ShowTip(UITipId.RoleInfo);
            ScreenGame.Screen<RoleInfoTip>().Btn_OnSeleceAvatarTypeClick(2);
        },
        ["Name"] = game =>
        {
            Screens.ShowTip(UITipId.RoleInfo);
            ScreenGame.Screen<RoleInfoTip>().Btn_OnChangeNamePanelClick(true);
        },
        ["Trial"] = _ => Screens.ShowTip(UITipId.TryEquipment, Params.Factory.Create(1010704)),
        ["TrialOffer"] = _ => Screens.ShowTip(UITipId.TryEquipmentBuy, Params.Factory.Create(1010704)),
        ["NewSkills"] = _ =>
        {
            PlayerDataMgr
                .Instance.GetAllNewSkillList()
                .AddRange([new() { id = 2, level = 1 }, new() { id = 4, level = 6 }]);
            Screens.ShowTip(UITipId.NewSkillCollect);
        },
    };

    static void ShowPet(int form) =>
        Screens.ShowDlg(
            UIDlgId.PetLevelUp,
            Params.Factory.Create(PetDataMgr.Instance.GetAllPet().Values.MaxBy(pet => pet.Row()!.formId == form)!.id)
        );

    static readonly FieldInfo handler = typeof(Button).GetField(
        "handler",
        BindingFlags.Instance | BindingFlags.NonPublic
    )!;

    static string? Action(Button button) =>
        handler.GetValue(button) is Delegate call ? $"{call.Target!.GetType().Name}.{call.Method.Name}" : null;

    // What is paid for comes over the socket, which is not here.
    static bool IsTried(Button button) => Action(button) is not (null or "TryEquipmentBuyTip.Btn_OnBuyClick");

    // Only what a finger can reach.
    static bool IsInReach(Button button) => Ui.Current.TopAt(button.Center)?.GetInParents<Button>() == button;

    static readonly ServerCommand[] commands =
    [
        ServerCommand.UnlockedRoleTalent,
        ServerCommand.Equipment_LevelUpOrDecompose,
        ServerCommand.Equipment_Wear,
        ServerCommand.Equipment_Compose,
        ServerCommand.Equipment_FastCompose,
        ServerCommand.GetSkillCollectRewarrd,
        ServerCommand.ChangeHeroId,
        ServerCommand.ChangeHeroSkinId,
        ServerCommand.HeroSkinLevelUp_Grade,
        ServerCommand.HeroSkinLevelUp_Small,
        ServerCommand.HeroUnlocked_Normal,
        ServerCommand.HeroUnlocked_Skin,
        ServerCommand.PetDecompose,
        ServerCommand.PetLevelUp,
        ServerCommand.PetCompose,
        ServerCommand.PetLockedChange,
        ServerCommand.PetFightChange,
        ServerCommand.OpenPetCell,
        ServerCommand.PetSkillRefining,
        ServerCommand.PetResetting,
        ServerCommand.PetRefliningResetting,
        ServerCommand.PetFastCompose,
        ServerCommand.GetPetTreeExpReward,
        ServerCommand.PetTreeWater,
        ServerCommand.ReviseRoleData,
    ];

    // Any button in any order, the least pressed first. The screens let nothing through that the server refuses,
    // and whatever was pressed, the game holds what the server holds.
    [Fact]
    public void Every_button_of_these_screens_can_be_pressed_and_the_server_agrees()
    {
        using var game = RichAccount.Play().Roughen();
        var ours = new HashSet<SceneObject>();
        var pressed = new Dictionary<string, int>();
        var sent = new HashSet<ServerCommand>();
        var refused = new List<string>();
        var isAsked = false;
        game.Disturb = command =>
        {
            isAsked |= commands.Contains(command);
            sent.Add(command);
            return null;
        };
        Notices.Instance.Toast.Add(refused.Add);

        for (var round = 0; Missing() is var missing && missing != ""; round++)
        {
            Assert.True(round < 8, "never pressed or sent: " + missing);
            RichAccount.Give(game.Account);
            // Every other time they are closed at once.
            foreach (var (name, open) in moments)
                PressAll(name, open, round % 2 == 0 ? 0 : 8);
        }

        string Missing() =>
            string.Join(
                ", ",
                commands
                    .Except(sent)
                    .Select(command => command.ToString())
                    .Concat(
                        Buttons()
                            .Where(button => button.Shown)
                            .Select(button => Action(button)!)
                            .Distinct()
                            .Except(pressed.Keys)
                    )
            );

        IEnumerable<Button> Buttons() => ours.SelectMany(screen => screen.GetInChildren<Button>()).Where(IsTried);

        // On what lies on top; it covers all below it. Offers that come by themselves are sent away.
        Button? Next()
        {
            while (Top() is { } other && !ours.Contains(other))
                other.Hide();
            return Top()
                ?.GetInChildren<Button>()
                .Where(button => button is { IsActive: true, Enabled: true, Rests: false } && IsTried(button))
                .OrderBy(button => pressed.GetValueOrDefault(Action(button)!) + (button.ClosesScreen ? 5 : 0))
                .FirstOrDefault(IsInReach);
        }

        static SceneObject? Top() =>
            Screens.Object.Find("Tips")!.Children.LastOrDefault(screen => screen.IsActive)
            ?? Screens.Object.Find("Dialogs")!.Children.LastOrDefault(screen => screen.IsActive)
            ?? Ui.Current.Root.GetInChildren<UIPanelType>()
                .FirstOrDefault(page =>
                    page.IsActive && page.m_Type is not (UIMenuBar.MenuType.Level or UIMenuBar.MenuType.Shop)
                )
                ?.Object;

        void Press(Button button, Action press)
        {
            pressed[Action(button)!] = pressed.GetValueOrDefault(Action(button)!) + 1;
            press();
            Wait();
        }

        void PressAll(string name, Action<ScreenGame> open, int most)
        {
            refused.Clear();
            isAsked = false;
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            open(game);
            if (most == 0)
                ours.Add(Top()!);
            Wait();
            for (var i = 0; i < most && Next() is { } next; i++)
            {
                Press(next, () => Ui.Current.Click(next));
                Assert.True(refused.Count == 0, $"{name}, {Action(next)}: {string.Join(", ", refused)}");
            }
            // Grounds that close what lies on them.
            foreach (
                var ground in Buttons()
                    .Where(button => button is { ClosesScreen: true, IsActive: true })
                    .Reverse()
                    .ToList()
            )
                Press(ground, Ui.Current.Escape);
            // What closes may bring the next: a new level, say.
            for (var i = 0; i == 0 || !Screens.ReturnWindowsShowInfo().EndsWith("--"); i++)
            {
                Assert.True(i < 9, $"{Screens.ReturnWindowsShowInfo()} does not go away");
                Screens.HideAllDlgAndTip();
                Wait();
            }
            if (isAsked)
                HeldAccount.AssertServerAgrees(game, name);
        }

        void Wait()
        {
            for (var i = 0; i < 3; i++)
                game.World.Step(.3f);
            game.Settle();
        }
    }

    static UIEquipmentItem Cell(int id) =>
        ScreenGame
            .Screen<ComposeDlg>()
            .Object.GetInChildren<UIEquipmentItem>()
            .First(cell => cell.IsActive && cell.OnlyId == id && cell.Object.GetInParents<UIComposeItem>() == null);

    [Fact]
    public void A_worn_piece_keeps_its_number_its_level_and_its_place_when_two_like_it_go_into_it()
    {
        using var game = new ScreenGame();
        const int white = 1040101;
        game.Account.Grant(white, 3);
        game.Account.Grant(104, 100);
        game.Account.Grant(2, 100_000);
        game.Account.LoadAll();
        var bag = EquipmentDataMgr.Instance;
        List<int> ids =
        [
            .. bag.GetEquipmentDic().Values.Where(piece => piece.equipmentIndex == white).Select(piece => piece.id),
        ];
        Screens.ShowDlg(UIDlgId.Equipment, Params.Factory.Create(ids[0]));
        for (var level = 1; level < 5; level++)
        {
            ScreenGame.Screen<EquipmentDlg>().Btn_OnLevelUpClick();
            game.Play(.1);
        }
        ScreenGame.Screen<EquipmentDlg>().Btn_OnWearUpClick();

        Screens.ShowDlg(UIDlgId.Compose);
        game.Play(.5);
        var merge = ScreenGame.Screen<ComposeDlg>();
        Cell(ids[0]).Btn_OnSelectClick();
        Cell(ids[1]).Btn_OnSelectClick();
        Assert.False(merge.composeBtnGo.IsActive);
        Cell(ids[2]).Btn_OnSelectClick();
        game.Press(merge.composeBtnGo);
        game.Play(.5);

        Assert.True(bag.GetEquipmentData(ids[0]) is { equipmentIndex: white + 1, level: 5, isWear: true });
        Assert.False(bag.GetEquipmentDic().ContainsKey(ids[1]) || bag.GetEquipmentDic().ContainsKey(ids[2]));
    }

    [Fact]
    public void A_piece_that_comes_with_a_late_bag_is_offered_for_merging()
    {
        using var game = new ScreenGame();
        ServerSystem.Instance.GameData_Add(Lobby.Host, null, 1040101, 1); // only the server hears of it
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
        Screens.ShowDlg(UIDlgId.Compose);
        game.Play(.5);
        Assert.NotNull(Cell(EquipmentDataMgr.Instance.GetEquipmentDic().Keys.Max()));
    }

    [Fact]
    public void What_is_put_on_while_the_bag_is_still_being_read_stays_on()
    {
        using var game = new ScreenGame();
        game.Account.Grant(1040101, 1);
        game.Account.LoadAll();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Equipment);
        ScreenGame.Screen<UIEquipmentPanel>().Btn_OnFastWearUpClick();
        game.Play(.5);
        Assert.True(EquipmentDataMgr.Instance.CheckWearEquipment((int)Enums.EquipmentType.Clothes, out _));
    }

    [Fact]
    public void Two_skills_that_were_kept_cost_diamonds_and_all_four_come_back()
    {
        using var game = new ScreenGame();
        game.Account.Grant(1, 5000);
        game.Account.Grant(2, 50_000);
        game.Account.Grant(ConfigAssetsMgr.Instance._petConfig.Rows.First(row => row.skillNum == 4).petId, 1);
        game.Account.LoadAll();
        var pet = PetDataMgr.Instance.GetAllPet().Values.Last();
        List<int> before = [.. pet.skillList];
        Screens.ShowDlg(UIDlgId.Refining);
        var refining = ScreenGame.Screen<RefiningDlg>();
        refining.SelectRefiningPetId(pet.id);
        foreach (var place in (ReadOnlySpan<int>)[2, 0])
            refining.SelectLocked(place);
        var diamonds = CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond);

        refining.Btn_OnStartClick();
        game.Play(3);
        Assert.Equal((before[0], before[2]), (refining.afterList[0].m_SkillId, refining.afterList[2].m_SkillId));
        Assert.Equal(
            ConfigAssetsMgr.Instance.GetCommonParam().rafiningDiamondList[1],
            diamonds - CurrencyMgr.Instance.GetCurrencyByType(Enums.CurrencyType.Diamond)
        );

        refining.Btn_OnCheckReturnClick();
        game.Play(.5);
        game.Account.Restart();
        Assert.Equal(before, PetDataMgr.Instance.GetPetRecord(pet.id)!.skillList);
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_character()
    {
        if (Drawn.Asked(moments.Keys, "char:") is not { Length: > 0 } asked)
            return;
        using var game = RichAccount.AtHome();
        Drawn.Speak();
        Draw(game, asked, "char-");
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_a_new_character()
    {
        if (
            Drawn.Asked(["Gear", "Merge", "Talents", "Album", "Pets", "Refine", "Dissolve"], "new:")
            is not { Length: > 0 } asked
        )
            return;
        using var game = new ScreenGame();
        Drawn.Speak();
        Draw(game, asked, "char-new-");
    }

    static void Draw(ScreenGame game, string[] asked, string prefix)
    {
        foreach (var name in asked)
        {
            UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Level);
            Screens.HideAllDlgAndTip();
            moments[name](game);
            game.Play(1.5);
            Drawn.Save(prefix + name);
        }
    }
}
