namespace Tables;

/// <summary>What it costs to raise a piece from this level to the next.</summary>
public sealed class EquipmentGradeInfo : IRow<EquipmentGradeInfo>
{
    public int index;

    /// <summary>The blueprints that it costs.</summary>
    public int drawingNum;
    public int goldNum;

    public static EquipmentGradeInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            drawingNum = c.Int(),
            goldNum = c.Int(),
        };
}

/// <summary>The rows of EquipmentGradeConfig.tsv, found by their <see cref="EquipmentGradeInfo.index"/>.</summary>
public sealed class EquipmentGradeConfig : AbstractConfig<EquipmentGradeInfo>
{
    public override int KeyOf(EquipmentGradeInfo row) => row.index;
}

public partial class ConfigTables
{
    public EquipmentGradeConfig _equipmentGradeConfig = new();
}
