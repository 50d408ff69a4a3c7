namespace Tables;

/// <summary>One piece of equipment on one rung of the quality ladder.</summary>
public sealed class EquipmentInfo : IRow<EquipmentInfo>
{
    public int index;

    /// <summary>Its item id, made of slot, design and rung: 101 03 05.</summary>
    public int equipmentId;

    /// <summary>The slot in which it is worn.</summary>
    public Enums.EquipmentType type;

    /// <summary>Which design of its slot it is.</summary>
    public int bodyIndex;

    /// <summary>Its rung on the quality ladder, from 1.</summary>
    public int qualityIndex;

    /// <summary>The colour of its rung.</summary>
    public Enums.EquipmentQuality quality;

    /// <summary>Its step within that colour: 0 is the base piece, 1 is "+1".</summary>
    public int qualityLevel;

    /// <summary>The attack or HP that it adds at level 1.</summary>
    public int baseValue;

    /// <summary>The attack or HP that each further level adds.</summary>
    public int upValue;

    /// <summary>The ids of its rows in EntryConfig.tsv.</summary>
    public List<int> entryList = [];
    public int maxLevel;

    /// <summary>The id of the text that names it.</summary>
    public int m_nameId;
    public string m_Name = "";

    /// <summary>The id of the text that describes it.</summary>
    public int m_desId;
    public string describe = "";

    /// <summary>The name of its picture.</summary>
    public string iconName = "";
    public int price;

    /// <summary>For a weapon, the <see cref="Enums.WeaponType"/> that a run starts with; else 0.</summary>
    public int rougouSkillId;

    /// <summary>Whether it is a piece of star gear.</summary>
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

    /// <summary>The attack or HP that it adds at a level.</summary>
    public int Value(int level) => baseValue + upValue * (level - 1);

    /// <summary>Whether merging uses the other piece up to raise this one.</summary>
    public bool TakesIn(EquipmentInfo other)
    {
        if (!TakesAnyDesign)
            return TakesItsLike && other == this;
        return other.type == type
            && other.quality == quality
            && other.qualityLevel == (TakesBasePiece ? 0 : qualityLevel);
    }

    // The step into the next quality takes the very same template.
    bool TakesItsLike =>
        IsPlain
        || this
            is { quality: Enums.EquipmentQuality.Purple, qualityLevel: QualitySteps.LastPurple }
                or { quality: Enums.EquipmentQuality.Orange, qualityLevel: QualitySteps.LastOrange };

    /// <summary>Whether the piece has the last step of the last quality, and cannot be merged any further.</summary>
    public bool IsHighest => quality == Enums.EquipmentQuality.Red && qualityLevel >= QualitySteps.LastRed;

    /// <summary>Whether its material may be of any design for the same slot, and not only its like.</summary>
    public bool TakesAnyDesign =>
        TakesBasePiece || quality == Enums.EquipmentQuality.Purple && qualityLevel < QualitySteps.LastPurple;

    /// <summary>Whether its material is a piece of its quality without any step.</summary>
    public bool TakesBasePiece =>
        this
            is { quality: Enums.EquipmentQuality.Orange, qualityLevel: < QualitySteps.LastOrange }
                or { quality: Enums.EquipmentQuality.Red, qualityLevel: < QualitySteps.LastRed };

    /// <summary>
    /// Whether its quality is below purple. Such pieces merge three of a kind, and "Merge all" takes them.
    /// </summary>
    public bool IsPlain => quality <= Enums.EquipmentQuality.Blue;

    /// <summary>How many other pieces a merge of this one uses up.</summary>
    public int MaterialsNeeded => IsPlain ? 2 : 1;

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

/// <summary>The rows of EquipmentConfig.tsv, found by their <see cref="EquipmentInfo.equipmentId"/>.</summary>
public sealed class EquipmentConfig : AbstractConfig<EquipmentInfo>
{
    public override int KeyOf(EquipmentInfo row) => row.equipmentId;

    /// <summary>The piece of this slot and design at a colour and step; null when there is none.</summary>
    public EquipmentInfo? GetInfo(
        Enums.EquipmentType eqType,
        int bodyIndex,
        Enums.EquipmentQuality qua,
        int quaLevel
    ) =>
        Rows.FindLast(row =>
            row.type == eqType && row.bodyIndex == bodyIndex && row.quality == qua && row.qualityLevel == quaLevel
        );

    /// <summary>The ids of all pieces of a colour, without star pieces and steps.</summary>
    public List<int> GetInfoList(Enums.EquipmentQuality quality) =>
        Rows.FindAll(row => row.quality == quality && row.qualityLevel == 0 && !row.isSuperEquipment)
            .ConvertAll(row => row.equipmentId);

    /// <summary>The ids of all star pieces, or of all others, on one rung.</summary>
    public List<int> GetInfoList(int qualityIndex, bool isSuper) =>
        Rows.FindAll(row => row.qualityIndex == qualityIndex && row.isSuperEquipment == isSuper)
            .ConvertAll(row => row.equipmentId);
}

public partial class ConfigTables
{
    public EquipmentConfig _equipmentConfig = new();
}
