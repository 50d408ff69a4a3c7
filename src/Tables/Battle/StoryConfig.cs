namespace Tables;

/// <summary>One line of a story told during a stage. Lines are numbered in the order of play.</summary>
public sealed class StoryInfo : IRow<StoryInfo>
{
    public int index;
    public int chapterId; // the stage
    public Enums.StoryType type;
    public int storyId;
    public string des = "";
    public int desId;
    public string prefabName = ""; // the speaker's model
    public int objectId; // 1 speaks on the left, 2 on the right, anything else is the narrator
    public float time_forward; // seconds before the first line
    public int creatPropId; // what appears in the arena once the last boss is dead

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

public sealed class StoryConfig : AbstractConfig<StoryInfo>
{
    public override int KeyOf(StoryInfo row) => row.index;

    public List<StoryInfo> GetInfoList(int level) => Rows.FindAll(row => row.chapterId == level);
}

public partial class ConfigTables
{
    public StoryConfig _storyConfig = new();
}
