namespace Tables;

/// <summary>A box won in a box stage, which takes its time to open.</summary>
public sealed class PetBoxInfo : IRow<PetBoxInfo>
{
    public int boxId; // also its item id
    public Enums.BoxQuality boxQua;
    public int nameLanguageId;
    public int lockTime; // seconds until it opens
    public List<string> showProbabilyList_Eq = []; // chances in percent, from Common up
    public List<string> showProbabilyList_Pet = []; // the same from Fine up
    public int guaranteeTimes; // one for sure in so many boxes
    public int addSpeedPay; // diamonds for each 720 seconds to open it at once
    public int mesId;
    public int addSocre; // points for the golden egg

    public static PetBoxInfo Parse(Cells c)
    {
        var row = new PetBoxInfo
        {
            boxId = c.Int(),
            boxQua = c.Enum<Enums.BoxQuality>(),
            nameLanguageId = c.Int(),
        };
        c.Skip();
        row.lockTime = c.Int();
        c.Skip();
        c.Skip();
        c.Skip();
        row.showProbabilyList_Eq = c.Texts(',');
        row.showProbabilyList_Pet = c.Texts(',');
        row.guaranteeTimes = c.Int();
        row.addSpeedPay = c.Int();
        row.mesId = c.Int();
        row.addSocre = c.Int();
        return row;
    }
}

public sealed class PetBoxConfig : AbstractConfig<PetBoxInfo>
{
    public override int KeyOf(PetBoxInfo row) => row.boxId;

    public int GetMaxBoxId() => Rows.Aggregate(0, (most, row) => Math.Max(most, row.boxId));

    public int GetMinBoxId() => Rows.Aggregate(1000000, (least, row) => Math.Min(least, row.boxId));
}

public partial class ConfigTables
{
    public PetBoxConfig _petBoxConfig = new();
}
