using Engine;
using Game;
using Tables;
using static Game.Shown;

namespace Tests;

// The other modes as somebody sees them who has come a good way.
[Collection("window")]
public class ModePictures
{
    static void Page(Enums.LevelPanelType type) => EventManager.Instance.OnLevelPanelClickEvent.Raise(type);

    static void Trials(int mode)
    {
        Page(Enums.LevelPanelType.SpecialMode);
        ScreenGame.Screen<UILevelAtSpecialMode>().Btn_OnEnterSpecialModeClick(mode);
    }

    static void Boxes(int count)
    {
        var boxes = BoxStageDataMgr.Instance;
        boxes.timeBoxDic.Clear();
        boxes.curStageId = 4;
        for (var i = 1; i <= count; i++)
            boxes.AddTimeBox(500 + (i + 1) % 4 + 1, i.ToString());
        if (count > 1)
        {
            boxes.timeBoxDic["1"].state = 2;
            boxes.timeBoxDic["2"].state = 1;
            boxes.timeBoxDic["2"].cdSeconds = 5000;
        }
        Page(Enums.LevelPanelType.Normal);
        Page(Enums.LevelPanelType.BoxStage);
    }

    static void End(ScreenGame game, bool isPass)
    {
        game.Fight(5, Enums.StageType.Challenge_Two);
        game.Play(5);
        while (ScreenGame.Run.KillEnemyNumber < 1204)
            ScreenGame.Run.AddKillEnemyNumber();
        EnemySpawnerMgr.Instance.SkipTo(461);
        EnemySpawnerMgr.Instance.ResultClick(isPass);
        game.Play(2);
    }

    static readonly Dictionary<string, Action<ScreenGame>> moments = new()
    {
        ["Trials"] = _ => Trials(0),
        ["Chapters"] = _ => Page(Enums.LevelPanelType.Normal),
        ["NewChapter"] = _ => Screens.ShowTip(UITipId.UnlockedChapter, Params.Factory.Create(13)),
        ["StageRewards"] = _ => Screens.ShowDlg(UIDlgId.StageAward),
        ["Rules"] = game =>
        {
            Screens.ShowTip(UITipId.DailyBuffShow);
            game.Play(2);
        },
        ["Challenges"] = _ => Trials(1),
        ["Daily"] = game =>
        {
            Trials(2);
            game.Play(4);
            Screens.HideAllDlgAndTip();
        },
        ["Box"] = _ => Boxes(2),
        ["BoxFull"] = _ => Boxes(8),
        ["Stars"] = _ => Screens.ShowDlg(UIDlgId.BoxStageAward),
        ["Sweep"] = game =>
        {
            Boxes(3);
            game.Play(.3);
            ScreenGame.Screen<UILevelAtBox>().StageInfoShow(2);
            game.Press("startBtnGo");
        },
        ["Debuffs"] = game => game.Fight(5, Enums.StageType.Challenge_Two),
        ["Passed"] = game => End(game, true),
        ["Lost"] = game => End(game, false),
    };

    [WindowFact]
    public void Draws_what_is_asked_for_of_the_modes()
    {
        if (Drawn.Asked(moments.Keys, "mode:") is not { Length: > 0 } asked)
            return;
        using var game = RichAccount.AtHome();
        Drawn.Speak();
        PlayerDataMgr.Instance.Put(nameof(PlayerDataMgr.Probality_StartPowerUp), 0);
        foreach (var (stage, passed) in ((int, int)[])[(2, 3), (3, 2), (5, 1)])
        {
            PlayerDataMgr.Instance.GetChallengRecord(stage).progressIndex = passed;
            PlayerDataMgr.Instance.GetChallengRecord(stage).rewardList_challenge = [1];
        }
        foreach (var name in asked)
        {
            Screens.HideAllDlgAndTip();
            Screens.ChangeWindow(UIWindowID.Main);
            Ui.Current.Root.GetInChildren<UIChallengePanel>().FirstOrDefault()?.Object.Hide();
            moments[name](game);
            game.Play(name == "Debuffs" ? .4 : 1.5);
            Drawn.Save("mode-" + name);
        }
    }
}
