namespace Tables;

/// <summary>A pet of one form on one rung of the quality ladder. Its id is also its item id.</summary>
public sealed class PetInfo : IRow<PetInfo>
{
    public int index;
    public int petId;
    public int qualityIndex; // the rung
    public int formId; // what kind of animal
    public Enums.PetQuality quality;
    public int childQua; // the step within the colour
    public string name = "";
    public int nameId;
    public int lvLimit;
    public int baseValue; // attack at level 1
    public int upValue; // attack gained with each level
    public int audioSkillId; // the attack skill
    public int skillNum; // slots for passive skills
    public List<int> composeMats = []; // what merging takes: 1 any base pet of its colour or 2 its like; how many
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

    public int Power(int level) => baseValue + upValue * (level - 1);

    public bool TakesAnyBasePet => composeMats[0] == 1;

    /// <summary>Whether merging uses the other pet up to raise this one.</summary>
    public bool TakesIn(PetInfo other) =>
        other.quality == quality
        && (TakesAnyBasePet ? other.childQua == 0 : other.childQua == childQua && other.formId == formId);
}

public sealed class PetConfig : AbstractConfig<PetInfo>
{
    public override int KeyOf(PetInfo row) => row.petId;

    public PetInfo? GetInfo(int formId, Enums.PetQuality qua, int quaLevel) =>
        Rows.FindLast(row => row.formId == formId && row.quality == qua && row.childQua == quaLevel);

    public List<int> GetInfoList(Enums.PetQuality quality, int childQua) =>
        Ids(row => row.quality == quality && row.childQua == childQua);

    public List<int> GetInfoListByQualityIndex(int qualityIndex) => Ids(row => row.qualityIndex == qualityIndex);

    public List<int> GetInfoList(int formId) => Ids(row => row.formId == formId);

    public int RandomPetId() => lists[Random.Shared.Next(lists.Count)].petId;

    List<int> Ids(Predicate<PetInfo> wanted) => Rows.FindAll(wanted).ConvertAll(row => row.petId);
}

public partial class ConfigTables
{
    public PetConfig _petConfig = new();
}
