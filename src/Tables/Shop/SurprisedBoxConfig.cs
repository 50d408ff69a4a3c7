namespace Tables;

/// <summary>Something that a surprise box holds or may hold.</summary>
public sealed class SurprisedBoxHave : IRow<SurprisedBoxHave>
{
    public int id;
    public int num;
    public int probability; // percent, 0 when it is not a matter of chance

    public static SurprisedBoxHave Parse(Cells c) =>
        new()
        {
            id = c.Int(),
            num = c.Int(),
            probability = c.More ? c.Int() : 0,
        };

    /// <summary>Server replies bring the same lists as text.</summary>
    public static List<SurprisedBoxHave> ParseAwardClassInfo(IReadOnlyList<string> texts) =>
        [.. texts.Select(text => Parse(new Cells(text, ',')))];
}

public sealed class SurprisedBoxInfo : IRow<SurprisedBoxInfo>
{
    public int f_box_id;
    public int f_type; // 2 sold at a discount, 3 and 4 the boxes that come with it
    public int f_stage;
    public string f_price = "";
    public List<SurprisedBoxHave> surprisedBoxHaveToList = [];
    public List<SurprisedBoxHave> surprisedBoxRandomList = [];

    public static SurprisedBoxInfo Parse(Cells c) =>
        new()
        {
            f_box_id = c.Int(),
            f_type = c.Int(),
            f_stage = c.Int(),
            f_price = c.Text(),
            surprisedBoxHaveToList = c.RecordsOrNone<SurprisedBoxHave>(),
            surprisedBoxRandomList = c.RecordsOrNone<SurprisedBoxHave>(),
        };
}

public sealed class SurprisedBoxConfig : AbstractConfig<SurprisedBoxInfo>
{
    public override int KeyOf(SurprisedBoxInfo row) => row.f_box_id;
}

public partial class ConfigTables
{
    public SurprisedBoxConfig _surprisedBoxConfig = new();
}
