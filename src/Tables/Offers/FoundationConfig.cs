namespace Tables;

/// <summary>A step of a growth fund: what a role level brings in its three tiers.</summary>
public sealed class FoundationInfo : IRow<FoundationInfo>
{
    public int index;
    public int roleLv;
    public AwardClassInfo freeAward = null!;
    public AwardClassInfo silverAward = null!;
    public AwardClassInfo goldAward = null!;
    public int roundId;
    public int silverPayId; // the first step of a round speaks for it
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

public sealed class FoundationConfig : AbstractConfig<FoundationInfo>
{
    public override int KeyOf(FoundationInfo row) => row.index;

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

    public List<FoundationInfo> GetInfoList(int roundId) => Rows.FindAll(row => row.roundId == roundId);
}

public partial class ConfigTables
{
    public FoundationConfig _foundationConfig = new();
}
