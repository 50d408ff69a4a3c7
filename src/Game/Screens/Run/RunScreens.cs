using System.Numerics;
using Tables;

namespace Game;

/// <summary>Leads what a battle asks for to the HUD, the dialogs and the overlay.</summary>
public sealed class RunScreens : IBattleScreens
{
    public void ShowPlaying() => Screens.ChangeWindow(UIWindowID.Playing);

    public void FillInfoShow(float percent, Action<int> cb) => Hud.FillInfoShow(percent, cb);

    public void RefreshLevel(int level)
    {
        Hud.RefreshLevel(level);
        Hud.ShowFigures();
    }

    public void StartInitInfo() => Hud.StartInitInfo();

    public void AnimationPlay(bool isDown) => Hud.AnimationPlay(isDown);

    public void ShowWaveLook(bool isBoss) => Hud.ShowWaveLook(isBoss);

    public void AddBossBox() => Hud.AddBossBox();

    public Vector2 BoxSlot(int index) => Hud.BoxSlot(index);

    public void ShowRougeOptions(int times) => Screens.ShowDlg(UIDlgId.RougeOptions, Params.Factory.Create(times));

    public void ShowRunHorseLamp(int picks) => Screens.ShowDlg(UIDlgId.RunHorseLamp, Params.Factory.Create(picks));

    public void ShowSecretShop(int stageId) => Screens.ShowDlg(UIDlgId.SecretShop, Params.Factory.Create(stageId));

    public void ShowRevive() => Screens.ShowDlg(UIDlgId.Revive);

    public void ShowResult(bool isPass) => Screens.ShowDlg(UIDlgId.Result, Params.Factory.Create(isPass));

    public void ShowChallengeResult(bool isPass) =>
        Screens.ShowDlg(UIDlgId.ChallengeResult, Params.Factory.Create(isPass));

    public void ShowChallengeDebuff(int stageId) =>
        Screens.ShowTip(UITipId.ChallengeDebuff, Params.Factory.Create(stageId));

    public void ShowDailyHint() => Screens.ShowTip(UITipId.ShowStageHintEffect);

    public void ShowPowerUpTemp() => Screens.ShowTip(UITipId.PowerUpTemp);

    public void ShowStory(List<StoryInfo> story) => Screens.ShowTip(UITipId.Story, Params.Factory.Create(story));

    public void ShowStageHintEffect(int stageId) => Overlay.ShowStageHintEffect(stageId);

    public void CreateEnemyWarning(string text) => Overlay.CreateEnemyWarning(text);

    public void CreateFlashBoom() => Overlay.CreateFlashBoom();

    public UIBoxHint CreateBoxHint(Vector2 pos, Vector3 dir) => Overlay.CreateBoxHint(pos, dir);

    public void RemoveBox(UIBoxHint box) => Overlay.RemoveBox(box);

    public void ClearBox() => Overlay.ClearBox();
}
