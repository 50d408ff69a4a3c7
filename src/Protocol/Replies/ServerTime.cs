using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Protocol;

/// <summary>A moment as it travels: Unix milliseconds, written as text. 0 stands for none.</summary>
[JsonConverter(typeof(Converter))]
public readonly record struct ServerTime(long Milliseconds)
{
    /// <summary>That moment, or 0 for none.</summary>
    public static ServerTime Of(DateTimeOffset? time) => new(time?.ToUnixTimeMilliseconds() ?? 0);

    /// <summary>The time from the second moment to the first.</summary>
    public static TimeSpan operator -(ServerTime end, ServerTime start) =>
        TimeSpan.FromMilliseconds(end.Milliseconds - start.Milliseconds);

    internal sealed class Converter : JsonConverter<ServerTime>
    {
        public override ServerTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number)
                return new(reader.GetInt64());
            return long.TryParse(
                reader.GetString(),
                NumberStyles.AllowLeadingSign,
                CultureInfo.InvariantCulture,
                out var milliseconds
            )
                ? new(milliseconds)
                : throw new JsonException();
        }

        public override void Write(Utf8JsonWriter writer, ServerTime time, JsonSerializerOptions options) =>
            writer.WriteStringValue(time.Milliseconds.ToString(CultureInfo.InvariantCulture));
    }
}
