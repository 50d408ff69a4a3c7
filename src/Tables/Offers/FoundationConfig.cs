namespace Tables;

/// <summary>A step of a growth fund: what a role level brings in its three tiers.</summary>
public sealed class FoundationInfo : IRow<FoundationInfo>
{
    public int index;

    /// <summary>The account level that this step needs.</summary>
    public int roleLv;
    public AwardClassInfo freeAward = null!;
    public AwardClassInfo silverAward = null!;
    public AwardClassInfo goldAward = null!;

    /// <summary>The round of the fund that it belongs to.</summary>
    public int roundId;

    /// <summary>
    /// The row of PayConfig.tsv that opens the silver tier. Only that of a round's first step is read.
    /// </summary>
    public int silverPayId;

    /// <summary>The same for the gold tier.</summary>
    public int goldPayId;

    public static FoundationInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            roleLv = c.Int(),
            freeAward = c.Award(),
            silverAward = c.Award(),
            goldAward = c.Award(),
            roundId = c.Int(),
            silverPayId = c.Int(),
            goldPayId = c.Int(),
        };
}

/// <summary>The rows of FoundationConfig.tsv, found by their <see cref="FoundationInfo.index"/>.</summary>
public sealed class FoundationConfig : AbstractConfig<FoundationInfo>
{
    public override int KeyOf(FoundationInfo row) => row.index;

    /// <summary>The ids of the steps of a round, rising.</summary>
    public List<int> GetIdList(int roundId)
    {
        var ids = GetInfoList(roundId).ConvertAll(row => row.index);
        ids.Sort();
        return ids;
    }

    /// <summary>The step at a place of its round, counted from 0.</summary>
    public FoundationInfo? GetInfo(int roundId, int indexId)
    {
        var ids = GetIdList(roundId);
        return indexId >= 0 && indexId < ids.Count ? GetInfo(ids[indexId]) : null;
    }

    /// <summary>The steps of a round.</summary>
    public List<FoundationInfo> GetInfoList(int roundId) => Rows.FindAll(row => row.roundId == roundId);
}

public partial class ConfigTables
{
    public FoundationConfig _foundationConfig = new();
}
