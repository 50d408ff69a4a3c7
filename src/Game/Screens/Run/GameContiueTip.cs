namespace Game;

// The last battle was left in the middle.
public sealed class GameContiueTip : ScreenCycle
{
    public void Btn_OnContinueClick()
    {
        Object.Hide();
        GameInsideData.Instance.ParseGameInsideData();
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        GameInsideData.Instance.ClearGameInsideData();
        WindowNodeControl.Instance.OnAddActionQueueClick(PropTriggerType.LogIn);
    }
}
