using System.Collections;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// A tree read from a reply or a file. Any scalar reads as text, so 5 and "5" are equal. What is missing or of a wrong
/// kind throws a FormatException that names the key; ask Has for what may be missing.
/// </summary>
public readonly struct Json : IEnumerable<Json>
{
    static readonly JsonSerializerOptions compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    readonly JsonElement node;
    readonly string? name;

    Json(JsonElement node, string? name)
    {
        this.node = node;
        this.name = name;
    }

    /// <summary>Reads a JSON text. It throws a FormatException for any other.</summary>
    public static Json Parse(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return new(document.RootElement.Clone(), name: null);
        }
        catch (JsonException problem)
        {
            throw new FormatException(problem.Message, problem);
        }
    }

    /// <summary>Reads a JSON text; false for any other.</summary>
    public static bool TryParse(string text, out Json tree)
    {
        try
        {
            tree = Parse(text);
            return true;
        }
        catch (FormatException)
        {
            tree = default;
            return false;
        }
    }

    /// <summary>A value as compact text: fields and properties by name, in the order of their declaration.</summary>
    public static string Write<T>(T value) => JsonSerializer.Serialize(value, compact);

    /// <summary>
    /// Fills a new value by field name: a missing key keeps the default, an unknown one is ignored, a list replaces the
    /// default's.
    /// </summary>
    public static T Read<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, compact) ?? throw new FormatException("null");
        }
        catch (JsonException problem)
        {
            throw new FormatException(problem.Message, problem);
        }
    }

    /// <summary>
    /// Reads the whole tree as a record of this form. It throws a FormatException that names what is missing or wrong.
    /// </summary>
    public T As<T>(JsonSerializerOptions form)
    {
        try
        {
            return node.Deserialize<T>(form) ?? throw Wrong("null");
        }
        catch (JsonException problem)
        {
            throw new FormatException(problem.Message, problem);
        }
    }

    /// <summary>False for the value of a key that is missing.</summary>
    public bool IsThere => node.ValueKind != JsonValueKind.Undefined;

    bool IsObject => node.ValueKind == JsonValueKind.Object;

    /// <summary>Whether it is an object that has this key.</summary>
    public bool Has(string key) => IsObject && node.TryGetProperty(key, out _);

    public Json this[string key] =>
        IsObject && node.TryGetProperty(key, out var value) ? new(value, key) : new(default, key);
    public Json this[int index] => new(List()[index], $"{name}[{index}]");

    /// <summary>The value as text: "" for null, and the JSON itself for a list or an object.</summary>
    public string Text =>
        node.ValueKind switch
        {
            JsonValueKind.String => node.GetString()!,
            JsonValueKind.Null => "",
            JsonValueKind.Undefined => throw Wrong("missing"),
            _ => node.GetRawText(),
        };

    /// <summary>The value as a whole number.</summary>
    public int Int =>
        int.TryParse(Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong("no whole number");

    /// <summary>The value as a number.</summary>
    public float Float =>
        float.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong("no number");

    /// <summary>How many items the list has.</summary>
    public int Count => List().GetArrayLength();

    /// <summary>The members of an object, in the order of the text.</summary>
    public IEnumerable<(string Key, Json Value)> Members =>
        IsObject
            ? node.EnumerateObject().Select(member => (member.Name, new Json(member.Value, member.Name)))
            : throw Wrong("no object");

    public IEnumerator<Json> GetEnumerator()
    {
        var key = name;
        return List().EnumerateArray().Select(item => new Json(item, key)).GetEnumerator();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    JsonElement List() => node.ValueKind == JsonValueKind.Array ? node : throw Wrong(IsThere ? "no list" : "missing");

    FormatException Wrong(string what) => new($"\"{name}\": {what}");

    public override string ToString() => IsThere ? node.GetRawText() : "";
}
