namespace Game;

/// <summary>Offers the faster speed for some runs, for a video. The player then switches it on himself.</summary>
public sealed class AddSpeedTip : RunScreen
{
    protected override Halt Holds => Halt.Time;

    protected override void Enabled()
    {
        base.Enabled();
        Analytics.DoStatistics_ADShow(nameof(AdLocation.AddSpeed), nameof(AdLocation.AddSpeed));
    }

    public void Btn_OnContinueAddSpeedClick() => Object.Hide();

    public void Btn_OnSpeedVedioClick() =>
        Host.ShowAd(
            AdLocation.AddSpeed,
            () =>
            {
                // The run that is on takes the first of the fast runs.
                Save.addSpeedTimes = Settings.accelerateAdTime - 1;
                Run.GetIsAddSpeed = true;
                Hud.RefreshSpeedText();
                Object.Hide();
            }
        );
}
