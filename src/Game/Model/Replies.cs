using System.Globalization;
using Engine;
using Tables;

namespace Game;

// Readers that the models share. A reply is read to its end before anything is replaced: a missing key or a wrong value
// throws, the caller logs it, and the model stays as it was.
public static class Replies
{
    // In the reply's order; of two entries with one key the first counts.
    public static OrderedDictionary<int, T> ById<T>(this Json entries, Func<T, int> key, Func<Json, T> read)
    {
        var found = new OrderedDictionary<int, T>();
        foreach (var entry in entries)
        {
            var record = read(entry);
            found.TryAdd(key(record), record);
        }
        return found;
    }

    // A time of the server, in milliseconds, on the device's clock.
    public static DateTime Time(this Json milliseconds) => SavedDate.Local(milliseconds.Long);

    // The same as text, for events; "" for none.
    public static string DateString(this Json milliseconds) =>
        milliseconds.Text == "" ? "" : SavedDate.Write(milliseconds.Time());

    /// <summary>What is left now of the seconds that a reply named when it was received; at least 0.</summary>
    public static int LeftOf(int seconds, DateTime received) =>
        (int)Math.Clamp(seconds - (World.Current.Clock.Now - received).TotalSeconds, 0, int.MaxValue);

    // Items and numbers, listed or alone.
    public static List<PropItem> Items(this Json items) => items.IsObject ? [Item(items)] : [.. items.Select(Item)];

    static PropItem Item(Json item) =>
        new() { itemId = item[item.Has("f_itemid") ? "f_itemid" : "id"].Int, number = item["num"].Int };

    public static List<AwardClassInfo> Awards(this Json items) =>
        items.Items().ConvertAll(item => new AwardClassInfo { itemId = item.itemId, number = item.number });

    // A record whose keys are numbers. Some of them may be missing, the record itself may not.
    public static Dictionary<int, Json> ByNumber(this Json record) =>
        record.Members.ToDictionary(
            member => int.Parse(member.Key, CultureInfo.InvariantCulture),
            member => member.Value
        );
}
