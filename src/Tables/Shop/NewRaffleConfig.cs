namespace Tables;

/// <summary>A field of the ticket raffle's board in one of its rounds.</summary>
public sealed class NewRaffleInfo : IRow<NewRaffleInfo>
{
    public int index;
    public int roundId;
    public int unitIndex;
    public int jackpotId; // 1 ends the round
    public AwardClassInfo award = null!;
    public int number; // how often it can be drawn
    public int weight;
    public int loadId; // its frame, counted from 1

    public static NewRaffleInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            roundId = c.Int(),
            unitIndex = c.Int(),
            jackpotId = c.Int(),
            award = c.Award(),
            number = c.Int(),
            weight = c.Int(),
            loadId = c.Int(),
        };
}

public sealed class NewRaffleConfig : NumberedConfig<NewRaffleInfo>
{
    public override int KeyOf(NewRaffleInfo row) => row.index;

    public NewRaffleInfo? GetInfo(int roundId, int unitIndex) =>
        Rows.Find(row => row.roundId == roundId && row.unitIndex == unitIndex);

    public NewRaffleInfo? GetBigInfo(int roundId, int jackpotId) =>
        Rows.Find(row => row.roundId == roundId && row.jackpotId == jackpotId);

    public List<NewRaffleInfo> GetInfoList(int roundId) => Rows.FindAll(row => row.roundId == roundId);

    public int GetMaxRoundIndex() => Rows.Aggregate(1, (most, row) => Math.Max(most, row.roundId));
}

public partial class ConfigTables
{
    public NewRaffleConfig _NewRaffleConfig = new();
}
