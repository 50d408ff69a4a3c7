namespace Tables;

/// <summary>The hero's levels inside a run.</summary>
public sealed class PlayerInfo : IRow<PlayerInfo>
{
    public int index;
    public int level;
    public int exp; // needed to leave this level

    public static PlayerInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            level = c.Int(),
            exp = c.Int(),
        };
}

public sealed class PlayerConfig : AbstractConfig<PlayerInfo>
{
    /// <summary>The levels of a run, in the order of the sheet.</summary>
    public List<PlayerInfo> _list => lists;

    public override int KeyOf(PlayerInfo row) => row.index;

    public PlayerInfo? GetPlayerInfo(int level) => GetInfo(level);

    public int GetLevelMax() => Rows.Count;
}

public partial class ConfigTables
{
    public PlayerConfig _playerConfig = new();
}
