namespace Tables;

/// <summary>The hero's levels inside a run.</summary>
public sealed class PlayerInfo : IRow<PlayerInfo>
{
    public int index;
    public int level;

    /// <summary>The experience that completes this level.</summary>
    public int exp;

    public static PlayerInfo Parse(Cells c) =>
        new()
        {
            index = c.Int(),
            level = c.Int(),
            exp = c.Int(),
        };
}

/// <summary>The rows of PlayerConfig.tsv, found by their <see cref="PlayerInfo.index"/>.</summary>
public sealed class PlayerConfig : AbstractConfig<PlayerInfo>
{
    /// <summary>The levels of a run, in the order of the sheet.</summary>
    public List<PlayerInfo> _list => lists;

    public override int KeyOf(PlayerInfo row) => row.index;

    /// <summary>The row of a level; null for one that the table lacks.</summary>
    public PlayerInfo? GetPlayerInfo(int level) => GetInfo(level);

    /// <summary>The last level of the table.</summary>
    public int GetLevelMax() => Rows.Count;
}

public partial class ConfigTables
{
    public PlayerConfig _playerConfig = new();
}
