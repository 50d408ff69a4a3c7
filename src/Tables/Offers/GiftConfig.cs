namespace Tables;

/// <summary>A pack of the daily, weekly or monthly offers.</summary>
public sealed class GiftInfo : IRow<GiftInfo>
{
    public int id; // its pay id, when it is sold for money
    public Enums.GiftType giftType;
    public int pageId;
    public int payType; // 1 money, 2 a video, 3 free
    public int positionId;
    public List<AwardClassInfo> awardList = [];

    public static GiftInfo Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            giftType = c.Enum<Enums.GiftType>(),
            pageId = c.Int(),
            payType = c.Int(),
            positionId = c.Int(),
            awardList = c.AwardsOrNone(),
        };
}

public sealed class GiftConfig : AbstractConfig<GiftInfo>
{
    public override int KeyOf(GiftInfo row) => row.id;

    public List<GiftInfo> GetInfoList(Enums.GiftType type, int pageId) =>
        [.. Rows.Where(row => row.giftType == type && row.pageId == pageId).OrderBy(row => row.positionId)];
}

public partial class ConfigTables
{
    public GiftConfig _giftConfig = new();
}
