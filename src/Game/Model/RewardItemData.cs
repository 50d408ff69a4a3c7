using Protocol;
using Tables;

namespace Game;

/// <summary>
/// One reward of a paid event's last claim, kept by its model for the screen that grants and shows it.
/// </summary>
public sealed record RewardItemData(int id, int num, int probability = 0)
{
    /// <summary>The items of a reply as rewards.</summary>
    public static List<RewardItemData> ReadAll(IEnumerable<IdNum> items) =>
        [.. items.Select(item => new RewardItemData(item.id, item.num))];

    /// <summary>This reward as an item that can be granted and shown.</summary>
    public PropItem ToProp() => new() { itemId = id, number = num };
}
