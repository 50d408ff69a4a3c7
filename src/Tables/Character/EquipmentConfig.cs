namespace Tables;

/// <summary>One piece of equipment on one rung of the quality ladder.</summary>
public sealed class EquipmentInfo : IRow<EquipmentInfo>
{
    public int index;
    public int equipmentId;
    public Enums.EquipmentType type;
    public int bodyIndex; // the design within the slot
    public int qualityIndex; // the rung
    public Enums.EquipmentQuality quality;
    public int qualityLevel; // the step within the colour, 0 is its base piece
    public int baseValue;
    public int upValue; // gained with each level
    public List<int> entryList = [];
    public int maxLevel;
    public int m_nameId;
    public string m_Name = "";
    public int m_desId;
    public string describe = "";
    public string iconName = "";
    public int price;
    public int rougouSkillId; // the weapon that a run starts with
    public bool isSuperEquipment;

    public static EquipmentInfo Parse(Cells c)
    {
        var row = new EquipmentInfo { index = c.Int(), equipmentId = c.Int() };
        row.ReadId(c);
        row.quality = c.Enum<Enums.EquipmentQuality>();
        row.qualityLevel = c.Int();
        row.baseValue = c.Int();
        row.upValue = c.Int();
        row.entryList = c.IntsOrNone(',');
        row.maxLevel = c.Int();
        row.m_nameId = c.Int();
        row.m_Name = c.Text();
        row.m_desId = c.Int();
        row.describe = c.Text();
        row.iconName = c.Text();
        row.price = c.Int();
        row.rougouSkillId = c.Int();
        row.isSuperEquipment = c.Flag();
        return row;
    }

    /// <summary>Whether the piece adds attack. Otherwise it adds HP.</summary>
    public bool IsAttack =>
        type is Enums.EquipmentType.Weapon or Enums.EquipmentType.Necklace or Enums.EquipmentType.Glove;

    public int Value(int level) => baseValue + upValue * (level - 1);

    /// <summary>Whether merging uses the other piece up to raise this one.</summary>
    public bool TakesIn(EquipmentInfo other)
    {
        var isKin = other.type == type && other.quality == quality;
        return (quality, qualityLevel) switch
        {

            (<= Enums.EquipmentQuality.Blue, _)
            or
            (Enums.EquipmentQuality.Purple, 2)
            or (Enums.EquipmentQuality.Orange, 3) => other == this,
            (Enums.EquipmentQuality.Purple, <= 1) => isKin && other.qualityLevel == qualityLevel,
            (Enums.EquipmentQuality.Orange, <= 2) or (Enums.EquipmentQuality.Red, <= 3) => isKin
                && other.qualityLevel == 0,
            _ => false,
        };
    }

    // 1010305: slot 101, design 03, rung 05.
    void ReadId(Cells c)
    {
        var id = equipmentId.ToString();
        if (id.Length < 6 || id[3..5] == "00")
            throw c.Wrong($"{id} is no equipment id");
        type = (Enums.EquipmentType)Common.ToInt(id[..3]);
        bodyIndex = Common.ToInt(id[3..5]);
        qualityIndex = Common.ToInt(id[5..]);
    }
}

public sealed class EquipmentConfig : AbstractConfig<EquipmentInfo>
{
    public override int KeyOf(EquipmentInfo row) => row.equipmentId;

    public EquipmentInfo? GetInfo(
        Enums.EquipmentType eqType,
        int bodyIndex,
        Enums.EquipmentQuality qua,
        int quaLevel
    ) =>
        Rows.FindLast(row =>
            row.type == eqType && row.bodyIndex == bodyIndex && row.quality == qua && row.qualityLevel == quaLevel
        );

    public List<int> GetInfoList(int qualityIndex, bool isSuper) =>
        Rows.FindAll(row => row.qualityIndex == qualityIndex && row.isSuperEquipment == isSuper)
            .ConvertAll(row => row.equipmentId);
}

public partial class ConfigTables
{
    public EquipmentConfig _equipmentConfig = new();
}
