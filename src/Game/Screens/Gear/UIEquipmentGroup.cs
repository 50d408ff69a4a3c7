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

    public void RefreshEquipmentInfo()
    {
        var count = Unworn.Count();
        countText.Text = count.ToString();
        emptyGo.Shown = count == 0;
        Sort();
    }

    public void Sort() =>
        equipmentList.Fill(itemGo, Bag.InOrder(Bag.GetSortId(), Unworn), (cell, id) => cell.InitData(id));
}
