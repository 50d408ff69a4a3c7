namespace Tables;

/// <summary>Gold for diamonds; each stage has its own packs.</summary>
public sealed class GoldBuyInfo : IRow<GoldBuyInfo>
{
    public int index;
    public int stageId;

    /// <summary>Its place in the shop's row of three.</summary>
    public int positionId;
    public int payId;

    /// <summary>The diamonds that it costs.</summary>
    public int price;
    public int goldNum;

    public static GoldBuyInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            stageId = c.Int(),
            positionId = c.Int(),
            payId = c.Int(),
            price = c.Int(),
            goldNum = c.Int(),
        };
}

/// <summary>The rows of GoldBuyConfig.tsv, found by their <see cref="GoldBuyInfo.index"/>.</summary>
public sealed class GoldBuyConfig : AbstractConfig<GoldBuyInfo>
{
    public override int KeyOf(GoldBuyInfo row) => row.index;

    /// <summary>The pack at one place of the shop for a player at this stage; null when there is none.</summary>
    public GoldBuyInfo? GetInfo(int chapterId, int positionId) =>
        Rows.Find(row => row.stageId == chapterId && row.positionId == positionId);
}

public partial class ConfigTables
{
    public GoldBuyConfig _goldBuyConfig = new();
}
