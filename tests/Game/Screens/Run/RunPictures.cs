using Engine;
using Game;
using Tables;

namespace Tests;

// The screens of a run as a player meets them, filled and in their place.
[Collection("window")]
public class RunPictures
{
    static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Hud"] = game => game.Play(1),
        ["Pet"] = game =>
        {
            var skills = ConfigAssetsMgr
                .Instance._petSkillConfig.Rows.GroupBy(skill => skill.skillTypeId)
                .Take(5)
                .Select(type => type.Last().index);
            PetDataMgr.Instance.GetAllPet()[1] = new()
            {
                id = 1,
                petId = 20402,
                lv = 9,
                skillList = [.. skills],
            };
            PetDataMgr.Instance.curFightId = 1;
            Other(game, Enums.StageType.Normal);
            PlayWindow.Instance.petSkillList[1].Btn_OnShowClick();
            GameInsideData.Instance.OnSkillReleaseClickAction.Raise(5);
            game.Play(.2);
        },
        ["Stick"] = game =>
        {
            Ui.Current.Press(new(0, -440));
            game.Play(.1);
            Ui.Current.MoveTo(new(60, -380));
            game.Play(.5);
        },
        ["Chests"] = game => Other(game, Enums.StageType.BoxStage),
        ["Day"] = game => Other(game, Enums.StageType.DailyChallenge),
        ["Boss"] = game =>
        {
            PlayWindow.Instance.ShowWaveLook(true);
            PlayWindow.Instance.OnRefreshBossHp(.6f);
            Hero().AddExperienceValue(30);
            game.Play(1);
        },
        ["Choice"] = game =>
            Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.RougeOptions, Params.Factory.Create(1))),
        ["Recipes"] = game =>
        {
            Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.RougeOptions, Params.Factory.Create(1)));
            var dlg = ScreenGame.Screen<RougeOptionsDlg>();
            foreach (
                var (i, card) in dlg.fatherTf.GetInChildren<RougeOptionsItem>().Where(card => card.IsActive).Index()
            )
                card.InitData(
                    RougeOptionsMgr.Instance.RougeOptionStrInit(Enums.RougeOptionsType.AddPower + i, 1),
                    dlg,
                    true
                );
            var row = Ui.Current.Layouts.Make<UISkilLockedItem>(dlg.Object, shown: true);
            row.InitData(Enums.WeaponType.Rocket);
            ((Element)row.Object).AnchoredPosition = new(0, 570);
            Ui.Current.MoveTo(new(0, -200));
            game.Play(.1);
        },
        ["Treasure"] = game =>
        {
            EnemyDropSpawner.Instance.SpawnerDrop_Item(Item.Treasure, new(60, 0, 30));
            game.Play(1);
        },
        ["GradeUp"] = game =>
            Open(
                game,
                () =>
                    ScreenGame.Screens.ShowTip(
                        UITipId.RougeGradeUp,
                        Params.Factory.Create(
                            new List<RougeOptionsMgr.RougeOptionStr>
                            {
                                RougeOptionsMgr.Instance.RougeOptionStrInit(Enums.RougeOptionsType.Rocket, 5),
                                RougeOptionsMgr.Instance.RougeOptionStrInit(Enums.RougeOptionsType.Rocket, 6),
                            }
                        )
                    )
            ),
        ["Pause"] = game => Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.Pause)),
        ["PauseRed"] = game =>
        {
            foreach (
                var type in new[]
                {
                    Enums.RougeOptionsType.Gun,
                    Enums.RougeOptionsType.Bow,
                    Enums.RougeOptionsType.Club,
                }
            )
                for (var level = 0; level < WeaponLevel.Red; level++)
                    RougeOptionsMgr.Instance.ChooseRogeOption(type);
            Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.Pause));
        },
        ["Revive"] = game => Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.Revive)),
        ["Continue"] = game => Open(game, () => ScreenGame.Screens.ShowTip(UITipId.GameContiue)),
        ["Victory"] = game => End(game, true),
        ["Defeat"] = game => End(game, false),
        ["Piggy"] = game =>
        {
            End(game, true);
            var dlg = ScreenGame.Screen<ResultDlg>();
            dlg.recordGo.Show();
            dlg.m_Slider.Object.Show();
            dlg.m_Slider.StartMove(() => { });
            game.Play(2);
        },
        ["Roulette"] = game =>
            Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.RunHorseLamp, Params.Factory.Create(3))),
        ["RouletteWon"] = game =>
        {
            Open(game, () => ScreenGame.Screens.ShowDlg(UIDlgId.RunHorseLamp, Params.Factory.Create(5)));
            game.Press("runBtnGo");
            game.Play(2);
            game.Press("skipBtnGo");
            game.Play(4);
        },
        ["AddSpeed"] = game => Open(game, () => ScreenGame.Screens.ShowTip(UITipId.AddSpeed)),
        ["PowerUp"] = game => Open(game, () => ScreenGame.Screens.ShowTip(UITipId.PowerUpTemp)),
        ["DailyHint"] = game => Open(game, () => ScreenGame.Screens.ShowTip(UITipId.ShowStageHintEffect)),
        ["Damage"] = game =>
        {
            foreach (var weapon in new[] { 18, 2, 6 })
                ScreenGame.Run.damageDic[weapon] = weapon * 1234;
            Open(game, () => ScreenGame.Screens.ShowTip(UITipId.DamageStatistics));
        },
        ["Boxes"] = game =>
            Open(
                game,
                () => ScreenGame.Screens.ShowTip(UITipId.BoxStageContinue, Params.Factory.Create((Action?)null))
            ),
        ["Story"] = game =>
            Open(
                game,
                () =>
                    ScreenGame.Screens.ShowTip(
                        UITipId.Story,
                        Params.Factory.Create(ConfigAssetsMgr.Instance._storyConfig.GetInfoList(1))
                    )
            ),
        ["FirstPlay"] = game =>
        {
            ScreenGame.Screens.ShowTip(UITipId.FirstPlay);
            game.Play(6);
        },
        ["Guide"] = game => Introduce(game, Enums.GuideStep.UnlockedTalent),
        ["GuideBoxes"] = game => Introduce(game, Enums.GuideStep.UnlockedBoxStage),
        ["GuideDaily"] = game => Introduce(game, Enums.GuideStep.UnlockedDialChallenge),
    };

    static void Introduce(ScreenGame game, Enums.GuideStep step)
    {
        NoviceGuideDataMgr.Instance.GuideEnqueue(step);
        Open(game, () => ScreenGame.Screens.ShowTip(UITipId.NoviceGuide));
    }

    static Player Hero() => Player.Instance;

    static void Other(ScreenGame game, Enums.StageType type)
    {
        ScreenGame.Run.ClearScene();
        ScreenGame.Screens.ChangeWindow(UIWindowID.Main);
        game.Fight(1, type);
        game.Play(5);
    }

    static void Open(ScreenGame game, Action open)
    {
        open();
        game.Play(1.5);
    }

    static void End(ScreenGame game, bool isPass)
    {
        while (ScreenGame.Run.KillEnemyNumber < 1204)
            ScreenGame.Run.AddKillEnemyNumber();
        ScreenGame.Run.AddGameGold(326);
        EnemySpawnerMgr.Instance.SkipTo(461);
        EnemySpawnerMgr.Instance.ResultClick(isPass);
        game.Play(7);
    }

    [WindowFact]
    public void Draws_what_is_asked_for_of_a_run()
    {
        foreach (var name in Drawn.Asked(moments.Keys, "run:"))
        {
            using var game = new ScreenGame(seed: 5);
            Drawn.Speak();
            PlayerDataMgr.Instance.curChapterId = 5;
            PlayerDataMgr.Instance.LoadingStoryData(name == "Story" ? 0 : 99);
            PlayerDataMgr.Instance.buffEntryList = [8001, 8004];
            game.Fight();
            game.Play(4);
            foreach (
                var type in (ReadOnlySpan<Enums.RougeOptionsType>)
                    [
                        Enums.RougeOptionsType.Rocket,
                        Enums.RougeOptionsType.Rocket,
                        Enums.RougeOptionsType.Region,
                        Enums.RougeOptionsType.AddPower,
                    ]
            )
                RougeOptionsMgr.Instance.ChooseRogeOption(type);
            moments[name](game);
            Drawn.Save("run-" + name);
        }
    }
}
