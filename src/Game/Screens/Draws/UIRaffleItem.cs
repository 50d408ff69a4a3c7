namespace Game;

/// <summary>A prize of the daily raffle.</summary>
public sealed class UIRaffleItem : PrizeCell
{
    [NonSerialized]
    int index;

    /// <summary>Shows the prize of that row of the raffle's table.</summary>
    public void InitData(int id)
    {
        index = id;
        if (Config._RaffleConfig.GetInfo(id) is { } row)
            Show(row.itemId, row.itemNum, row.loadId);
        InitRefresh();
    }

    /// <summary>Crosses the prize out if it is won.</summary>
    public void InitRefresh() => Refresh(Raffle.GetRaffleRecord().getList.Contains(index));
}
