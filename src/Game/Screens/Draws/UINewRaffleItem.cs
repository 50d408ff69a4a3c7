using Engine;

namespace Game;

/// <summary>A prize of the ticket raffle, with how often it can still be drawn.</summary>
public sealed class UINewRaffleItem : PrizeCell
{
    public Label timesText;

    /// <summary>Shows a field of a round's board. Both count from 1.</summary>
    public void InitData(int unitIndex, int roundId)
    {
        if (Config._NewRaffleConfig.GetInfo(roundId, unitIndex) is not { } row)
            return;
        Show(row.award.itemId, row.award.number, row.loadId);
        var isFinish = Raffle.GetNewRaffleRecord().isFinish;
        var left = isFinish ? 0 : Math.Max(row.number - Raffle.GetCurRaffleTimes(unitIndex), 0);
        timesText.Text = $"{left}";
        Refresh(left == 0);
    }
}
