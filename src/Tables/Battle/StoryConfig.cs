namespace Tables;

/// <summary>One line of a story told during a stage. Lines are numbered in the order of play.</summary>
public sealed class StoryInfo : IRow<StoryInfo>
{
    public int index;

    /// <summary>The id of the stage in which it is told, whatever the name says.</summary>
    public int chapterId;
    public Enums.StoryType type;
    public int storyId;
    public string des = "";

    /// <summary>The id of the text that is spoken.</summary>
    public int desId;

    /// <summary>The name of the speaker's model.</summary>
    public string prefabName = "";

    /// <summary>Who speaks: 1 the one on the left, 2 the one on the right, anything else the narrator.</summary>
    public int objectId;

    /// <summary>The seconds before a story's first line.</summary>
    public float time_forward;

    /// <summary>What appears in the arena once the last boss is dead: an item, or 1 for that boss.</summary>
    public int creatPropId;

    public static StoryInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            chapterId = c.Int(),
            type = c.Enum<Enums.StoryType>(),
            storyId = c.Int(),
            des = c.Text(),
            desId = c.Int(),
            prefabName = c.Text(),
            objectId = c.Int(),
            time_forward = c.Float(),
            creatPropId = c.Int(),
        };
}

/// <summary>The rows of StoryConfig.tsv, found by their <see cref="StoryInfo.index"/>.</summary>
public sealed class StoryConfig : AbstractConfig<StoryInfo>
{
    public override int KeyOf(StoryInfo row) => row.index;

    /// <summary>The lines of all stories of one stage.</summary>
    public List<StoryInfo> GetInfoList(int level) => Rows.FindAll(row => row.chapterId == level);
}

public partial class ConfigTables
{
    public StoryConfig _storyConfig = new();
}
