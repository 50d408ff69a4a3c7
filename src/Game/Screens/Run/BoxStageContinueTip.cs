using Engine;
using Tables;

namespace Game;

/// <summary>
/// Warns before a box stage that few or no slots are left for new boxes. Its parameter is the action that starts the
/// run.
/// </summary>
public sealed class BoxStageContinueTip : ScreenCycle
{
    const int NearlyFull = 6,
        TextNearlyFull = 6000036,
        TextFull = 6000037;

    public Label desText;
    public Element btn_continue_go,
        btn_close_go,
        btn_return_go;

    Action? CB; // starts the run

    /// <summary>Goes on at once while there is room for boxes; with few slots left it asks the player first.</summary>
    public static void Ask(Action goOn)
    {
        if (Boxes.HaveBoxNumber() < NearlyFull)
            goOn();
        else
            Screens.ShowTip(UITipId.BoxStageContinue, Params.Factory.Create(goOn));
    }

    protected override void OnSetParams(Params param)
    {
        CB = param.GetDel();
        var isFull = Boxes.HaveBoxNumber() >= TimedBoxRules.Slots;
        desText.TextId = isFull ? TextFull : TextNearlyFull;
        btn_continue_go.Shown = !isFull;
        btn_close_go.Shown = !isFull;
        btn_return_go.Shown = isFull;
    }

    public void Btn_OnContinueClick()
    {
        Object.Hide();
        CB?.Invoke();
    }

    public void Btn_OnReturnClick() => Object.Hide();
}
