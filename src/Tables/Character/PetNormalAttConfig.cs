/*
 * Holds the value ranges of ordinary pet attributes, one table row for each attribute, and rolls
 * random values from them. Parse fills a row from its cells, and Random picks the range of a
 * quality and draws a number from it. RandomAttribute takes the leading rows in table order, so
 * only the values are random there and not the choice of attributes.
 */
namespace Tables;

/// <summary>Ranges of an ordinary pet attribute, least and most for each quality.</summary>
public sealed class PetNormalAttInfo : IRow<PetNormalAttInfo>
{
    public int index;
    public int type;
    public string mes = "";
    public int mesId;
    public List<float> whiteClampList = [];
    public List<float> greenClampList = [];
    public List<float> blueClampList = [];
    public List<float> purpleClampList = [];
    public List<float> orangeClampList = [];
    public List<float> redClampList = [];

    /// <summary>
    /// The reads name no column, so their order alone ties a cell to its field; it must follow the
    /// columns of the table.
    /// </summary>
    public static PetNormalAttInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            type = c.Int(),
            mes = c.Text(),
            mesId = c.Int(),
            whiteClampList = c.Floats(),
            greenClampList = c.Floats(),
            blueClampList = c.Floats(),
            purpleClampList = c.Floats(),
            orangeClampList = c.Floats(),
            redClampList = c.Floats(),
        };

    public float Random(Enums.PetQuality quality)
    {
        // A quality outside these six gets the range 0 to 0, so the draw gives 0.
        var range = quality switch
        {
            Enums.PetQuality.White => whiteClampList,
            Enums.PetQuality.Green => greenClampList,
            Enums.PetQuality.Blue => blueClampList,
            Enums.PetQuality.Purple => purpleClampList,
            Enums.PetQuality.Orange => orangeClampList,
            Enums.PetQuality.Red => redClampList,
            _ => [0, 0],
        };
        // NextSingle gives at least 0 and less than 1, so a range of 2 and 5 with a draw of 0.5
        // gives 3.5. Equal ends give a fixed value.
        return range[0] + (range[1] - range[0]) * System.Random.Shared.NextSingle();
    }
}

/// <summary>The rows of PetNormalAttConfig.tsv, found by their <see cref="PetNormalAttInfo.index"/>.</summary>
public sealed class PetNormalAttConfig : AbstractConfig<PetNormalAttInfo>
{
    public override int KeyOf(PetNormalAttInfo row) => row.index;

    /// <summary>
    /// The first row of this type in table order, or null when there is none.
    /// </summary>
    public PetNormalAttInfo? GetInfoByQua(int typeId) => Rows.Find(row => row.type == typeId);

    /// <summary>Draws a value for each of the first rows, and gives pairs of attribute and value.</summary>
    public List<ObjectArray.Prop<int, float>> RandomAttribute(int num, Enums.PetQuality qua) =>
        [.. lists.Take(num).Select(row => new ObjectArray.Prop<int, float>(row.type, row.Random(qua)))];
}

public partial class ConfigTables
{
    public PetNormalAttConfig _petNormalAttConfig = new();
}
