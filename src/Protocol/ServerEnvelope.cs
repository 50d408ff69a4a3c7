using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Protocol;

/// <summary>What a command and its answer travel in: the number in clear, the data encrypted.</summary>
public static class ServerEnvelope
{
    /// <summary>Base64 has plus signs, which the default encoder would write as six characters.</summary>
    public static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Writes a request. The parameters are compact JSON, or "" for none.</summary>
    public static byte[] Request(int opCode, string session, string parameters, AES_Crypt crypt) =>
        Write(opCode, "session"u8, session, "body"u8, crypt.AesEncrypt(parameters));

    /// <summary>Writes a reply. The body is encrypted already, or "" for a reply without data.</summary>
    public static byte[] Reply(int opCode, string body, string message = "") =>
        Write(opCode, "body"u8, body, "message"u8, message);

    /// <summary>Reads a request; null for a text that is none.</summary>
    public static RequestText? ReadRequest(ReadOnlyMemory<byte> utf8) =>
        Read(
            utf8,
            root =>
                Number(root) is { } opCode && Text(root, "session") is { } session
                    ? new RequestText(opCode, session, Text(root, "body") ?? "")
                    : null
        );

    /// <summary>
    /// Reads a reply; null for a text that is no object or has no body. Its number is null when that is missing or
    /// unreadable.
    /// </summary>
    public static ReplyText? ReadReply(ReadOnlyMemory<byte> utf8) =>
        Read(
            utf8,
            root =>
                Text(root, "body") is { } body ? new ReplyText(Number(root), body, Text(root, "message") ?? "") : null
        );

    static byte[] Write(int opCode, ReadOnlySpan<byte> name1, string text1, ReadOnlySpan<byte> name2, string text2)
    {
        var buffer = new ArrayBufferWriter<byte>(64 + text1.Length + text2.Length);
        using (var json = new Utf8JsonWriter(buffer, Compact))
        {
            json.WriteStartObject();
            json.WriteNumber("opCode"u8, opCode);
            json.WriteString(name1, text1);
            json.WriteString(name2, text2);
            json.WriteEndObject();
        }
        return buffer.WrittenSpan.ToArray();
    }

    static T? Read<T>(ReadOnlyMemory<byte> utf8, Func<JsonElement, T?> read)
        where T : class
    {
        try
        {
            using var document = JsonDocument.Parse(utf8);
            return document.RootElement.ValueKind == JsonValueKind.Object ? read(document.RootElement) : null;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        } // the second: broken UTF-16 in a text
    }

    static string? Text(JsonElement root, string name) =>
        !root.TryGetProperty(name, out var value)
            ? null
            : value.ValueKind switch
            {
                JsonValueKind.String => value.GetString(),
                JsonValueKind.Number => value.GetRawText(),
                JsonValueKind.Null => "",
                _ => null,
            };

    // 10000 and "10000" mean the same.
    static int? Number(JsonElement root) =>
        int.TryParse(Text(root, "opCode"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
}

/// <summary>A request as it arrives. Its body is still encrypted.</summary>
public sealed record RequestText(int OpCode, string Session, string Body);

/// <summary>A reply as it arrives. Its body is still encrypted.</summary>
public sealed record ReplyText(int? OpCode, string Body, string Message)
{
    /// <summary>An error reply has an empty body too: only the number tells it from "done, nothing to say".</summary>
    public bool IsAccepted => OpCode <= ServerError.Highest;
}
