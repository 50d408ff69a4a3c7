/*
 * Parses each JSON file of a folder and adds a fault for a document that cannot be read or that
 * gives an item it must not. Documents opens the files one by one in ordinal order, and Rewards
 * walks each parsed tree down to its last object.
 */
using System.Text.Json;

namespace Tables;

// Checks of the JSON documents that the server sends beside the tables.
public partial class ContentCheck
{
    static readonly JsonDocumentOptions withComments = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    void Documents(string folder)
    {
        foreach (var path in Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileName(path);
            // One bad document costs one fault and the loop goes on, but the rest of that document
            // stays unchecked.
            try
            {
                using var document = JsonDocument.Parse(File.ReadAllText(path), withComments);
                Rewards(name, document.RootElement);
                if (name == "PopupConfig.json")
                    foreach (var list in new[] { "ModeSort", "PopupLimit" })
                        if (
                            Common.ParseCommaStringToInt(document.RootElement.GetProperty(list).GetString()!, '/').Count
                            != 6
                        )
                            Faults.Add($"{name}: {list} needs six numbers");
            }
            catch (Exception fault) when (fault is JsonException or FormatException or KeyNotFoundException)
            {
                Faults.Add($"{name}: {fault.Message}");
            }
        }
    }

    // Checks every item that a document gives or sells: an "item", or an "id" that has a "num" beside it.
    void Rewards(string file, JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            foreach (var part in element.EnumerateArray())
                Rewards(file, part);
        if (element.ValueKind != JsonValueKind.Object)
            return;
        // "item" wins over "id". {"id": 5, "num": 2} is checked as item 5, while {"id": 5} alone
        // is not taken for a reward.
        if (
            element.TryGetProperty("item", out var item)
            || element.TryGetProperty("num", out _) && element.TryGetProperty("id", out item)
        )
            if (t._itemConfig.GetInfo(item.GetInt32()) == null || !IsGranted(item.GetInt32()))
                Faults.Add($"{file}: item {item} cannot be given");
        // A matched object is searched too, since rewards may be nested inside it.
        foreach (var part in element.EnumerateObject())
            Rewards(file, part.Value);
    }
}
