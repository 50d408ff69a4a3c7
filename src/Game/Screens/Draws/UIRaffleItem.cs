using Engine;
using Tables;

namespace Game;

/// <summary>A prize of the daily raffle.</summary>
public sealed class UIRaffleItem : PrizeCell
{
    [NonSerialized]
    int index;

    public void InitData(int id)
    {
        index = id;
        if (Config._RaffleConfig.GetInfo(id) is { } row)
            Show(row.itemId, row.itemNum, row.loadId);
        InitRefresh();
    }

    public void InitRefresh() => Refresh(Raffle.GetRaffleRecord().getList.Contains(index));
}
