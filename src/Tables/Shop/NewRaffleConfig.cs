namespace Tables;

/// <summary>A field of the ticket raffle's board in one of its rounds.</summary>
public sealed class NewRaffleInfo : IRow<NewRaffleInfo>
{
    public int index;
    public int roundId;

    /// <summary>Its field on the board.</summary>
    public int unitIndex;

    /// <summary>1 marks the jackpot, which ends the round.</summary>
    public int jackpotId;

    /// <summary>Whether drawing this field ends the round.</summary>
    public bool IsJackpot => jackpotId == 1;

    public AwardClassInfo award = null!;

    /// <summary>How many times it can be drawn.</summary>
    public int number;

    /// <summary>Its chance against the others that can be drawn.</summary>
    public int weight;

    /// <summary>Which frame it is shown in, counted from 1.</summary>
    public int loadId;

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

/// <summary>The rows of NewRaffleConfig.tsv, found by their <see cref="NewRaffleInfo.index"/>.</summary>
public sealed class NewRaffleConfig : NumberedConfig<NewRaffleInfo>
{
    public override int KeyOf(NewRaffleInfo row) => row.index;

    /// <summary>The prize on one field of a round's board; null when there is none.</summary>
    public NewRaffleInfo? GetInfo(int roundId, int unitIndex) =>
        Rows.Find(row => row.roundId == roundId && row.unitIndex == unitIndex);

    /// <summary>
    /// The first prize of a round with this <see cref="NewRaffleInfo.jackpotId"/>: 1 finds the jackpot.
    /// </summary>
    public NewRaffleInfo? GetBigInfo(int roundId, int jackpotId) =>
        Rows.Find(row => row.roundId == roundId && row.jackpotId == jackpotId);

    /// <summary>The prizes on the board of a round.</summary>
    public List<NewRaffleInfo> GetInfoList(int roundId) => Rows.FindAll(row => row.roundId == roundId);

    /// <summary>The number of the last round.</summary>
    public int GetMaxRoundIndex() => Rows.Aggregate(1, (most, row) => Math.Max(most, row.roundId));
}

public partial class ConfigTables
{
    public NewRaffleConfig _NewRaffleConfig = new();
}
