namespace Game;

/// <summary>Asks at the sign-in whether to go on with the run that was left in the middle.</summary>
public sealed class GameContiueTip : ScreenCycle
{
    public void Btn_OnContinueClick() => Entrance.Resume();

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        Run.ClearGameInsideData();
        Host.OnAddActionQueueClick(PropTriggerType.LogIn);
    }
}
