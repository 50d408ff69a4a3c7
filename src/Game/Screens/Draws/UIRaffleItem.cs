using Engine;
using Tables;

namespace Game;

public sealed class UIRaffleItem : PrizeCell
{
    [NonSerialized]
    int index;

    public void InitData(int id)
    {
        index = id;
        if (ConfigAssetsMgr.Instance._RaffleConfig.GetInfo(id) is { } row)
            Show(row.itemId, row.itemNum, row.loadId);
        InitRefresh();
    }

    public void InitRefresh() => Refresh(RaffleDataMgr.Instance.raRecord.getList.Contains(index));
}
