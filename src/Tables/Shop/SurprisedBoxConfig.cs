namespace Tables;

/// <summary>Something that a surprise box holds or may hold.</summary>
public sealed class SurprisedBoxHave : IRow<SurprisedBoxHave>
{
    /// <summary>The item.</summary>
    public int id;
    public int num;

    /// <summary>Its chance in percent; 0 when the box holds it for sure.</summary>
    public int probability;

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

/// <summary>A surprise box: its price, and what it holds for sure or by chance.</summary>
public sealed class SurprisedBoxInfo : IRow<SurprisedBoxInfo>
{
    public int f_box_id;

    /// <summary>2 for a box that is sold at a discount; 3 and 4 for the boxes that come with one.</summary>
    public int f_type;
    public int f_stage;

    /// <summary>The price as it is shown.</summary>
    public string f_price = "";

    /// <summary>What the box holds for sure.</summary>
    public List<SurprisedBoxHave> surprisedBoxHaveToList = [];

    /// <summary>What the box may hold.</summary>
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

/// <summary>The rows of SurprisedBoxConfig.tsv, found by their <see cref="SurprisedBoxInfo.f_box_id"/>.</summary>
public sealed class SurprisedBoxConfig : AbstractConfig<SurprisedBoxInfo>
{
    public override int KeyOf(SurprisedBoxInfo row) => row.f_box_id;
}

public partial class ConfigTables
{
    public SurprisedBoxConfig _surprisedBoxConfig = new();
}
