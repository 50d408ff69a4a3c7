namespace Tables;

/// <summary>An entry of the skill collection: a weapon, the option that turns it red, and a reward.</summary>
public sealed class SkillCollectInfo : IRow<SkillCollectInfo>
{
    public int index;

    /// <summary>The weapon, as an <see cref="Enums.WeaponType"/>.</summary>
    public int skillId;

    /// <summary>The line of StoryConfig.tsv that unlocks it.</summary>
    public int lockStoryId;

    /// <summary>The id of the hint that is shown while the weapon is unknown.</summary>
    public int skillDesId;

    /// <summary>The boost that turns it red.</summary>
    public int attributeId;
    public int attributeDesId;

    /// <summary>The id of the hint that is shown while its red form is unknown.</summary>
    public int redSkillDesId;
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

/// <summary>The rows of SkillCollectConfig.tsv, found by their <see cref="SkillCollectInfo.index"/>.</summary>
public sealed class SkillCollectConfig : AbstractConfig<SkillCollectInfo>
{
    public override int KeyOf(SkillCollectInfo row) => row.index;

    /// <summary>How many rows the table has.</summary>
    public int GetMaxNum() => Rows.Count;

    public List<int> GetSkillListByAttribute(int attributeId) =>
        Rows.Where(row => row.attributeId == attributeId).Select(row => row.skillId).ToList();

    /// <summary>The weapon that a line of a story unlocks; 0 when it unlocks none.</summary>
    public int GetSkillId(int storyId) => Rows.FindLast(row => row.lockStoryId == storyId)?.skillId ?? 0;
}

public partial class ConfigTables
{
    public SkillCollectConfig _skillCollectConfig = new();
}
