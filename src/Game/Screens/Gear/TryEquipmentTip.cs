namespace Game;

/// <summary>Announces the piece that the next run is tried with. Takes its template id.</summary>
public sealed class TryEquipmentTip : ScreenCycle
{
    public UIAwardItem awardItem;

    protected override void OnSetParams(Params param)
    {
        awardItem.InitDataShow(param.GetInt());
        awardItem.numberText.Hide();
    }
}
