using Engine;

namespace Game;

/// <summary>Sets of items to own, each with its reward.</summary>
public sealed class UICollectionPanel : Component
{
    public UICollectionItem itemGo;
    public Element groupTrans;

    [NonSerialized]
    List<UICollectionItem>? itemList;

    protected override void Enabled() => OnCreateItem();

    public void OnCreateItem()
    {
        if (itemList != null)
        {
            foreach (var item in itemList)
                item.Refresh();
            return;
        }
        itemList = CellList.Copies(itemGo, groupTrans, Config._collectionConfig.GetMaxNumber());
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(i + 1);
    }

    public void Btn_OnCloseClick() => UIPage.Close(this);
}
