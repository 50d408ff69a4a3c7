namespace Game;

// Faster runs for a video. The player switches the speed on himself.
public sealed class AddSpeedTip : ScreenCycle
{
    protected override void Enabled()
    {
        Halts.Instance.Begin(this, play: false);
        Analytics.DoStatistics_ADShow("AddSpeed", "AddSpeed");
    }

    protected override void Disabled() => Halts.Instance.End(this);

    public void Btn_OnContinueAddSpeedClick() => Object.Hide();

    public void Btn_OnSpeedVedioClick() =>
        Host.ShowAd(
            AdLocation.AddSpeed,
            () =>
            {
                // One of them is for the run that is on.
                Save.addSpeedTimes = Config.GetCommonParam().accelerateAdTime - 1;
                Run.GetIsAddSpeed = true;
                PlayWindow.Instance.RefreshSpeedText();
                Object.Hide();
            }
        );
}
