namespace Tables;

/// <summary>A pet of one form on one rung of the quality ladder. Its id is also its item id.</summary>
public sealed class PetInfo : IRow<PetInfo>
{
    public int index;
    public int petId;

    /// <summary>Its rung on the quality ladder, from 1.</summary>
    public int qualityIndex;

    /// <summary>Which kind of animal it is.</summary>
    public int formId;

    /// <summary>The colour of its rung.</summary>
    public Enums.PetQuality quality;

    /// <summary>Its step within that colour: 0 is the base pet, 1 is "+1".</summary>
    public int childQua;
    public string name = "";

    /// <summary>The id of the text that names it.</summary>
    public int nameId;

    /// <summary>Its highest level.</summary>
    public int lvLimit;

    /// <summary>Its attack at level 1.</summary>
    public int baseValue;

    /// <summary>The attack that each further level adds.</summary>
    public int upValue;

    /// <summary>The id of its attack in PetAtkSkillConfig.tsv. It has nothing to do with sound.</summary>
    public int audioSkillId;

    /// <summary>How many passive skills it can hold.</summary>
    public int skillNum;

    /// <summary>What merging takes: the rule (1 any base pet of its colour, 2 its like), then how many.</summary>
    public List<int> composeMats = [];

    /// <summary>The essence that releasing it gives.</summary>
    public int decomposePiece;

    public static PetInfo Parse(Cells c)
    {
        var row = new PetInfo { index = c.Int(), petId = c.Int() };
        if (row.petId < 1000)
            throw c.Wrong($"{row.petId} is no pet id");
        row.qualityIndex = Common.ToInt(row.petId.ToString()[3..]);
        row.formId = c.Int();
        row.quality = c.Enum<Enums.PetQuality>();
        row.childQua = c.Int();
        row.name = c.Text();
        row.nameId = c.Int();
        row.lvLimit = c.Int();
        row.baseValue = c.Int();
        row.upValue = c.Int();
        row.audioSkillId = c.Int();
        row.skillNum = c.Int();
        row.composeMats = c.Ints();
        row.decomposePiece = c.Int();
        return row;
    }

    /// <summary>Its attack at a level.</summary>
    public int Power(int level) => baseValue + upValue * (level - 1);

    /// <summary>Whether merging takes any base pet of its colour, and not only its like.</summary>
    public bool TakesAnyBasePet => composeMats[0] == 1;

    /// <summary>Whether merging uses the other pet up to raise this one.</summary>
    public bool TakesIn(PetInfo other) =>
        other.quality == quality
        && (TakesAnyBasePet ? other.childQua == 0 : other.childQua == childQua && other.formId == formId);
}

/// <summary>The rows of PetConfig.tsv, found by their <see cref="PetInfo.petId"/>.</summary>
public sealed class PetConfig : AbstractConfig<PetInfo>
{
    public override int KeyOf(PetInfo row) => row.petId;

    /// <summary>The pet of this form at a colour and step; null when there is none.</summary>
    public PetInfo? GetInfo(int formId, Enums.PetQuality qua, int quaLevel) =>
        Rows.FindLast(row => row.formId == formId && row.quality == qua && row.childQua == quaLevel);

    /// <summary>The ids of all pets of a colour and step.</summary>
    public List<int> GetInfoList(Enums.PetQuality quality, int childQua) =>
        Ids(row => row.quality == quality && row.childQua == childQua);

    /// <summary>The ids of all pets on one rung.</summary>
    public List<int> GetInfoListByQualityIndex(int qualityIndex) => Ids(row => row.qualityIndex == qualityIndex);

    public List<int> GetInfoList(int formId) => Ids(row => row.formId == formId);

    public int RandomPetId() => lists[Random.Shared.Next(lists.Count)].petId;

    List<int> Ids(Predicate<PetInfo> wanted) => Rows.FindAll(wanted).ConvertAll(row => row.petId);
}

public partial class ConfigTables
{
    public PetConfig _petConfig = new();
}
