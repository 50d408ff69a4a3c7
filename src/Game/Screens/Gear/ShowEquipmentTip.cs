namespace Game;

/// <summary>Shows a piece as it is at level 1, whether one is owned or not. Takes its template id.</summary>
public sealed class ShowEquipmentTip : EquipmentSheet
{
    protected override void OnSetParams(Params param)
    {
        if (Config._equipmentConfig.GetInfo(param.GetInt()) is { } row)
            ShowPiece(row, 1);
        else
            Object.Hide();
    }
}
