using Engine;
using Tables;

namespace Game;

// The growth fund: a ladder of role levels with a free, a silver and a gold reward on each rung, in four pages.
public sealed class UIFoundationPanel : Component
{
    public List<UIFoundationRoundItem> roundItemList;
    public List<Element> foundShowList;
    public List<UIFoundationBuyItem> buyItemList;
    public Element groupTrans;
    public UIFoundationItem itemGo;

    [NonSerialized]
    int curRoundId = 1;

    [NonSerialized]
    List<UIFoundationItem> itemList = [];

    protected override void Created()
    {
        itemGo.Object.Hide();
        for (var i = 0; i < roundItemList.Count; i++)
            roundItemList[i].InitData(this, i + 1);
    }

    protected override void Enabled() => SelectRoundId(1);

    public void SelectRoundId(int roundId)
    {
        curRoundId = roundId;
        for (var i = 0; i < foundShowList.Count; i++)
            foundShowList[i].Shown = i + 1 == roundId;
        CreateItem();
        foreach (var round in roundItemList)
            round.RefreshShow(roundId);
        // The second page comes with its first level, the later ones are there to be longed for.
        roundItemList[1].Object.Shown = Shop.CheckFoundationRoundActive(2);
    }

    public void CreateItem()
    {
        var ids = Config._foundationConfig.GetIdList(curRoundId);
        if (itemList.Count < ids.Count)
            itemList.AddRange(CellList.Copies(itemGo, groupTrans, ids.Count - itemList.Count));
        for (var i = 0; i < itemList.Count; i++)
        {
            itemList[i].Object.Shown = i < ids.Count;
            if (i < ids.Count)
                itemList[i].InitData(ids[i], i == ids.Count - 1);
        }
        for (var i = 0; i < buyItemList.Count; i++)
            buyItemList[i].InitData(this, curRoundId, i + 1);
    }

    public void BuyRefresh()
    {
        foreach (var item in itemList)
            if (item.Object.Shown)
                item.RefreshState();
    }

    public void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.Fund);
        UIPage.Close(this);
        Host.OnDequeueActionInvoke();
    }
}
