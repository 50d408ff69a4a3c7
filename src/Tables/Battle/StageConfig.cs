namespace Tables;

public sealed class ChallengeParam
{
    public int param_x;
    public int param_y;
}

/// <summary>A stage: its waves, how strong its enemies are, its map and what passing it brings.</summary>
public sealed class StageInfo : IRow<StageInfo>
{
    public int stageId;
    public int desId;
    public string decs = "";
    public int startWaveId;
    public int endWaveId; // the last wave, itself included
    public float hpGrowp;
    public float powerGrowp;
    public List<AwardClassInfo> passAward = [];
    public int goldMax;
    public string iconName = "";
    public string prefabName = ""; // the ground
    public int bounds_x; // width of the arena, 0 = open
    public int bounds_z;
    public List<ChallengeParam> challengeInfoList = [];
    public List<AwardClassInfo> difficulityAward_1 = [];
    public List<AwardClassInfo> difficulityAward_2 = [];
    public List<AwardClassInfo> difficulityAward_3 = [];
    public string challengeIconName = "";
    public string fogColor = "";
    public int boxProbabilityId; // loot of the supply crates
    public List<int> newSkillList = []; // weapons that this stage makes known
    public bool isHaveChallenge;
    public int chapterId;
    public int unitId; // place within the chapter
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

    public StageInfo? GetInfo(int chapterId, int unitId)
    {
        var chapter = GetInfoList(chapterId);
        return chapter?[Clamp(unitId, chapter.Count) - 1];
    }

    /// <summary>Gives the table's own list, which must not be changed.</summary>
    public List<StageInfo>? GetInfoList(int chapterId) => Chapters.GetValueOrDefault(Clamp(chapterId, MaxChapterNum()));

    public int MaxChapterNum() => Chapters.Count;

    public int MaxStageNum() => Rows.Count;

    static int Clamp(int number, int most) => Math.Min(Math.Max(number, 1), most);
}

public partial class ConfigTables
{
    public StageConfig _stageConfig = new();
    public StageConfig _dailyStageConfig = new();
    public StageConfig _boxStageConfig = new();
}
