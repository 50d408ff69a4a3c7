using Engine;

namespace Game;

// More attack for this one run, for a video. Every video of the day makes the offer better.
public sealed class PowerUpTempTip : StartEventTip
{
    const int TextPerVideo = 1022029;

    public Label curUpText,
        gradeUpText,
        maxText;

    static List<int> atkUpList => ConfigAssetsMgr.Instance.GetCommonParam().AtkUp; // percent: at first, a video, at most

    protected override void Enabled()
    {
        base.Enabled();
        curUpText.Text = $"+{UpNum()}%";
        gradeUpText.ShowText(TextPerVideo, atkUpList[1]);
        maxText.Text = $"(MAX  {atkUpList[2]}%)";
    }

    public int UpNum() =>
        Math.Clamp(atkUpList[0] + PlayerDataMgr.Instance.insidePowerUpTimes * atkUpList[1], atkUpList[0], atkUpList[2]);

    public void Btn_OnVideoClick() =>
        WindowNodeControl.Instance.ShowAd(
            AdLocation.InsidePowerUp,
            () =>
                ServerSystem.Instance.InsidePowerUp(
                    WindowNodeControl.Instance,
                    reply =>
                    {
                        PlayerDataMgr.Instance.InsidePowerUpVideo(reply["times"].Int);
                        if (!IsActive)
                            return;
                        Player.Instance.InsidePowerUpTemp(UpNum() / 100f);
                        Hide();
                    }
                )
        );
}
