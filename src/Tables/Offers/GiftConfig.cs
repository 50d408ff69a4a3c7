namespace Tables;

/// <summary>A pack of the daily, weekly or monthly offers.</summary>
public sealed class GiftInfo : IRow<GiftInfo>
{
    /// <summary>Its id, which is also its row of PayConfig.tsv when it is sold for money.</summary>
    public int id;
    public Enums.GiftType giftType;

    /// <summary>The page that offers it: a <see cref="NormalGiftPageId"/>.</summary>
    public int pageId;

    /// <summary>How it is paid for: a <see cref="GiftPayType"/>.</summary>
    public int payType;
    public int positionId;
    public List<AwardClassInfo> awardList = [];

    /// <summary>What it holds. The table gives gold in hours of the player's idle loot.</summary>
    public List<AwardClassInfo> Awards(int goldAnHour) =>
        awardList.ConvertAll(award => new AwardClassInfo
        {
            itemId = award.itemId,
            number = award.itemId == Item.Gold ? award.number * goldAnHour : award.number,
        });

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

/// <summary>The rows of GiftConfig.tsv, found by their <see cref="GiftInfo.id"/>.</summary>
public sealed class GiftConfig : AbstractConfig<GiftInfo>
{
    public override int KeyOf(GiftInfo row) => row.id;

    /// <summary>The packs of one page, in their order.</summary>
    public List<GiftInfo> GetInfoList(Enums.GiftType type, int pageId) =>
        [.. Rows.Where(row => row.giftType == type && row.pageId == pageId).OrderBy(row => row.positionId)];
}

public partial class ConfigTables
{
    public GiftConfig _giftConfig = new();
}
