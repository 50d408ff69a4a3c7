using Engine;

namespace Game;

/// <summary>The bag: every piece that is not worn, in the order that the player has chosen.</summary>
public sealed class UIEquipmentGroup : Component
{
    public UIEquipmentItem itemGo;
    public Label countText;
    public Element emptyGo;

    [NonSerialized]
    List<UIEquipmentItem> equipmentList = [];

    static IEnumerable<EquipmentDataMgr.EquipmentData> Unworn =>
        Bag.GetEquipmentDic().Values.Where(piece => !piece.isWear);

    /// <summary>Counts and lists the bag anew.</summary>
    public void RefreshEquipmentInfo()
    {
        var count = Unworn.Count();
        countText.Text = count.ToString();
        emptyGo.Shown = count == 0;
        Sort();
    }

    /// <summary>Lists the pieces in the order that is chosen.</summary>
    public void Sort() =>
        equipmentList.Fill(itemGo, Bag.InOrder(Bag.GetSortId(), Unworn), (cell, id) => cell.InitData(id));
}
