using Engine;
using Tables;

namespace Game;

public sealed class UINewRaffleItem : PrizeCell
{
    public Label timesText;

    public void InitData(int unitIndex, int roundId)
    {
        if (ConfigAssetsMgr.Instance._NewRaffleConfig.GetInfo(roundId, unitIndex) is not { } row)
            return;
        Show(row.award.itemId, row.award.number, row.loadId);
        var isFinish = RaffleDataMgr.Instance.newRafRecord.isFinish;
        var left = isFinish ? 0 : Math.Max(row.number - RaffleDataMgr.Instance.GetCurRaffleTimes(unitIndex), 0);
        timesText.Text = $"{left}";
        Refresh(left == 0);
    }
}
