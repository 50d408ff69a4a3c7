namespace Tables;

/// <summary>A box won in a box stage, which takes its time to open.</summary>
public sealed class PetBoxInfo : IRow<PetBoxInfo>
{
    /// <summary>The box's id, which is also its item's.</summary>
    public int boxId;
    public Enums.BoxQuality boxQua;

    /// <summary>The id of the text that names it.</summary>
    public int nameLanguageId;

    /// <summary>The seconds until it opens.</summary>
    public int lockTime;

    /// <summary>The chances of gear in percent that its tip shows, from Common up.</summary>
    public List<string> showProbabilyList_Eq = [];

    /// <summary>The chances of pets in percent that its tip shows, from Fine up.</summary>
    public List<string> showProbabilyList_Pet = [];

    /// <summary>One of so many boxes holds its best prize for sure.</summary>
    public int guaranteeTimes;

    /// <summary>The diamonds that opening it at once costs, for every 720 seconds that are left.</summary>
    public int addSpeedPay;

    /// <summary>The id of the text that describes it.</summary>
    public int mesId;

    /// <summary>The points that it adds to the golden egg.</summary>
    public int addSocre;

    /// <summary>
    /// The diamonds that open it at once, before any discount: for the seconds that it still counts down, or for its
    /// whole time if it was not started.
    /// </summary>
    public int OpeningPrice(float? secondsLeft)
    {
        var units = secondsLeft is { } left
            ? Math.Clamp(1 + (int)MathF.Floor(left / TimedBoxRules.SecondsPerPrice), 1, TimedBoxRules.MostPrices)
            : lockTime / TimedBoxRules.SecondsPerPrice;
        return units * addSpeedPay;
    }

    /// <summary>The quality of gear that a place among its chances stands for.</summary>
    public static Enums.EquipmentQuality EquipmentAt(int place) => Enums.EquipmentQuality.White + place;

    /// <summary>The quality of pets that a place among its chances stands for.</summary>
    public static Enums.PetQuality PetAt(int place) => Enums.PetQuality.Green + place;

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

/// <summary>The rows of PetBoxConfig.tsv, found by their <see cref="PetBoxInfo.boxId"/>.</summary>
public sealed class PetBoxConfig : AbstractConfig<PetBoxInfo>
{
    public override int KeyOf(PetBoxInfo row) => row.boxId;

    /// <summary>The id of the best box.</summary>
    public int GetMaxBoxId() => Rows.Aggregate(0, (most, row) => Math.Max(most, row.boxId));

    public int GetMinBoxId() => Rows.Aggregate(1000000, (least, row) => Math.Min(least, row.boxId));
}

public partial class ConfigTables
{
    public PetBoxConfig _petBoxConfig = new();
}
