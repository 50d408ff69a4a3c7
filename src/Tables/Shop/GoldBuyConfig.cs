namespace Tables;

/// <summary>Gold for diamonds; each stage has its own packs.</summary>
public sealed class GoldBuyInfo : IRow<GoldBuyInfo>
{
    public int index;
    public int stageId;
    public int positionId;
    public int payId;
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

public sealed class GoldBuyConfig : AbstractConfig<GoldBuyInfo>
{
    public override int KeyOf(GoldBuyInfo row) => row.index;

    public GoldBuyInfo? GetInfo(int chapterId, int positionId) =>
        Rows.Find(row => row.stageId == chapterId && row.positionId == positionId);
}

public partial class ConfigTables
{
    public GoldBuyConfig _goldBuyConfig = new();
}
