namespace Tables;

/// <summary>One rule of a stage's challenges. The comment in StageConfig.tsv says what its two numbers mean.</summary>
public sealed class ChallengeParam
{
    public int param_x;
    public int param_y;
}

/// <summary>A stage: its waves, how strong its enemies are, its map and what passing it brings.</summary>
public sealed class StageInfo : IRow<StageInfo>
{
    public int stageId;

    /// <summary>The id of the text that describes it.</summary>
    public int desId;

    /// <summary>A note for the table's readers.</summary>
    public string decs = "";

    /// <summary>The id of its first wave.</summary>
    public int startWaveId;

    /// <summary>The id of its last wave.</summary>
    public int endWaveId;

    /// <summary>The factor on the HP of its enemies.</summary>
    public float hpGrowp;

    /// <summary>The factor on the attack of its enemies.</summary>
    public float powerGrowp;

    /// <summary>What a won run brings.</summary>
    public List<AwardClassInfo> passAward = [];
    public int goldMax;

    /// <summary>The name of its picture.</summary>
    public string iconName = "";

    /// <summary>The name of its ground, which content/lands.txt gives to a land.</summary>
    public string prefabName = "";

    /// <summary>The map's width in units; 0 leaves it open to the sides.</summary>
    public int bounds_x;

    /// <summary>The map's depth in units; 0 leaves it open ahead and behind.</summary>
    public int bounds_z;

    /// <summary>The four rules of its challenges.</summary>
    public List<ChallengeParam> challengeInfoList = [];

    /// <summary>The reward of its first challenge.</summary>
    public List<AwardClassInfo> difficulityAward_1 = [];

    /// <summary>The reward of its second challenge.</summary>
    public List<AwardClassInfo> difficulityAward_2 = [];

    /// <summary>The reward of its third challenge.</summary>
    public List<AwardClassInfo> difficulityAward_3 = [];

    /// <summary>The reward for a difficulty of this stage's challenge, from 1.</summary>
    public List<AwardClassInfo> ChallengeAward(int difficulty) =>
        difficulty switch
        {
            1 => difficulityAward_1,
            2 => difficulityAward_2,
            _ => difficulityAward_3,
        };

    /// <summary>The name of its picture on the page of challenges.</summary>
    public string challengeIconName = "";

    /// <summary>The colour of its fog, such as "#E8C98A".</summary>
    public string fogColor = "";

    /// <summary>The row of ProbabilityConfig.tsv that its supply crates draw from.</summary>
    public int boxProbabilityId;

    /// <summary>The weapons that this stage makes known.</summary>
    public List<int> newSkillList = [];
    public bool isHaveChallenge;

    /// <summary>The chapter that it belongs to. Elsewhere a "chapterId" is often a stage's id.</summary>
    public int chapterId;

    /// <summary>Its place within that chapter, from 1.</summary>
    public int unitId;

    /// <summary>For a box stage, the row of ProbabilityConfig.tsv that its chests are drawn from.</summary>
    public int boxStageDropId;

    public static StageInfo Parse(Cells c) =>
        new()
        {
            stageId = c.Int(),
            desId = c.Int(),
            decs = c.Text(),
            startWaveId = c.Int(),
            endWaveId = c.Int(),
            hpGrowp = c.Hundredths(),
            powerGrowp = c.Hundredths(),
            passAward = c.Awards(),
            goldMax = c.Int(),
            iconName = c.Text(),
            prefabName = c.Text(),
            bounds_x = c.Int(),
            bounds_z = c.Int(),
            challengeInfoList = Challenges(c),
            difficulityAward_1 = c.Awards(),
            difficulityAward_2 = c.Awards(),
            difficulityAward_3 = c.Awards(),
            challengeIconName = c.Text(),
            fogColor = c.Text(),
            boxProbabilityId = c.Int(),
            newSkillList = c.IntsOrNone(','),
            isHaveChallenge = c.Flag(),
            chapterId = c.Int(),
            unitId = c.Int(),
            boxStageDropId = c.More ? c.Int() : 0,
        };

    static List<ChallengeParam> Challenges(Cells c)
    {
        var list = new List<ChallengeParam>();
        foreach (var pair in c.IntLists())
            if (pair.Count < 2)
                c.Note("数据错误！！！");
            else
                list.Add(new ChallengeParam { param_x = pair[0], param_y = pair[1] });
        return list;
    }
}

/// <summary>Stages are numbered from 1 in play order. Three modes have such a table each.</summary>
public sealed class StageConfig : AbstractConfig<StageInfo>
{
    Dictionary<int, List<StageInfo>>? _Chapterdic;

    Dictionary<int, List<StageInfo>> Chapters =>
        _Chapterdic ??= lists
            .GroupBy(row => row.chapterId)
            .ToDictionary(chapter => chapter.Key, chapter => chapter.OrderBy(row => row.unitId).ToList());

    public override int KeyOf(StageInfo row) => row.stageId;

    /// <summary>The row of a stage. A stage beyond either end gives the one at that end.</summary>
    public override StageInfo? GetInfo(int sId) => base.GetInfo(Clamp(sId, MaxStageNum()));

    /// <summary>The stage at a place of a chapter. Numbers beyond either end give the one at that end.</summary>
    public StageInfo? GetInfo(int chapterId, int unitId)
    {
        var chapter = GetInfoList(chapterId);
        return chapter?[Clamp(unitId, chapter.Count) - 1];
    }

    /// <summary>The stages of a chapter. The list is the table's own and must not be changed.</summary>
    public List<StageInfo>? GetInfoList(int chapterId) => Chapters.GetValueOrDefault(Clamp(chapterId, MaxChapterNum()));

    /// <summary>How many chapters there are.</summary>
    public int MaxChapterNum() => Chapters.Count;

    /// <summary>How many stages there are.</summary>
    public int MaxStageNum() => Rows.Count;

    static int Clamp(int number, int most) => Math.Min(Math.Max(number, 1), most);
}

public partial class ConfigTables
{
    /// <summary>The stages of the road.</summary>
    public StageConfig _stageConfig = new();

    /// <summary>The stages of the daily challenge.</summary>
    public StageConfig _dailyStageConfig = new();

    /// <summary>The box stages, whose rows have the same cells as those of the ordinary stages.</summary>
    public StageConfig _boxStageConfig = new();
}
