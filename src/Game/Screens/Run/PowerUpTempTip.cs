using Engine;

namespace Game;

/// <summary>Offers more attack for this one run, for a video. Every video of the day makes the offer better.</summary>
public sealed class PowerUpTempTip : StartEventTip
{
    const int TextPerVideo = 1022029;

    public Label curUpText,
        gradeUpText,
        maxText;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    static List<int> atkUpList => Settings.AtkUp; // percent: at first, a video, at most

    protected override void Enabled()
    {
        base.Enabled();
        curUpText.Text = $"+{UpNum()}%";
        gradeUpText.ShowText(TextPerVideo, atkUpList[1]);
        maxText.Text = $"(MAX  {atkUpList[2]}%)";
    }

    /// <summary>The offered bonus in percent of the attack.</summary>
    public int UpNum() =>
        Math.Clamp(atkUpList[0] + Account.GetInsidePowerUpTimes * atkUpList[1], atkUpList[0], atkUpList[2]);

    public void Btn_OnVideoClick()
    {
        if (!claim.IsRunning)
            Host.ShowAd(AdLocation.InsidePowerUp, ClaimBonus);
    }

    // The video was watched: its bonus belongs to this run, also when the tip is closed before the reply.
    void ClaimBonus()
    {
        var run = Director.GetFightId;
        claim.Send(
            Send.InsidePowerUp,
            reply =>
            {
                Account.InsidePowerUpVideo(reply);
                if (Director.GetFightId == run && Halts.IsRunOn)
                    Hero.InsidePowerUpTemp(UpNum() / 100f);
            },
            Hide
        );
    }
}
