using Engine;

namespace Game;

/// <summary>The templates of the ground tiles, and the lands that they belong to.</summary>
public sealed class MapItemListConfig : VirtualModeListConfig
{
    readonly Func<string, Land> landOf;

    /// <summary>The lands that came with the game.</summary>
    public MapItemListConfig()
        : this(name => LookBook.Shared.LandOf(name)) { }

    /// <summary>Newer lands; one that they lack is the game's own.</summary>
    public MapItemListConfig(Dictionary<string, Land> newer)
        : this(name => newer.GetValueOrDefault(name) ?? LookBook.Shared.LandOf(name)) { }

    MapItemListConfig(Func<string, Land> landOf)
        : base(name => MapItem.TemplateOf(name, landOf(name))) => this.landOf = landOf;

    /// <summary>The land that the tile of this name belongs to.</summary>
    public Land LandOf(string name) => landOf(name);
}

public partial class ConfigAssetsMgr
{
    /// <summary>The templates of the ground tiles, by the names in the stage tables.</summary>
    public MapItemListConfig _mapItemListConfig { get; private set; } = new();
}
