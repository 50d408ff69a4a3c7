namespace Tables;

/// <summary>An entry of the skill collection: a weapon, the option that turns it red, and a reward.</summary>
public sealed class SkillCollectInfo : IRow<SkillCollectInfo>
{
    public int index;
    public int skillId;
    public int lockStoryId; // the story that unlocks it
    public int skillDesId; // hint while the weapon is unknown
    public int attributeId; // the paired option
    public int attributeDesId;
    public int redSkillDesId; // hint while its red form is unknown
    public int rewardItemId;
    public int rewardItemNum;

    public static SkillCollectInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            skillId = c.Int(),
            lockStoryId = c.Int(),
            skillDesId = c.Int(),
            attributeId = c.Int(),
            attributeDesId = c.Int(),
            redSkillDesId = c.Int(),
            rewardItemId = c.Int(),
            rewardItemNum = c.Int(),
        };
}

public sealed class SkillCollectConfig : AbstractConfig<SkillCollectInfo>
{
    public override int KeyOf(SkillCollectInfo row) => row.index;

    public int GetMaxNum() => Rows.Count;

    public List<int> GetSkillListByAttribute(int attributeId) =>
        Rows.Where(row => row.attributeId == attributeId).Select(row => row.skillId).ToList();

    public int GetSkillId(int storyId) => Rows.FindLast(row => row.lockStoryId == storyId)?.skillId ?? 0;
}

public partial class ConfigTables
{
    public SkillCollectConfig _skillCollectConfig = new();
}
