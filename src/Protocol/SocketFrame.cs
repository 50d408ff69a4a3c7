using System.Buffers.Binary;
using System.Text;

namespace Protocol;

/// <summary>A message on the socket: u16 length of what follows, i32 command, body; all big-endian.</summary>
public static class SocketFrame
{
    public const int Head = 6;

    /// <summary>The length of a frame counts these bytes of the command, too.</summary>
    public const int CommandBytes = sizeof(int);

    public const int LongestBody = ushort.MaxValue - CommandBytes;

    /// <summary>Makes the frame of a command and its text.</summary>
    public static byte[] Write(int command, string body) => Write(command, Encoding.UTF8.GetBytes(body));

    public static byte[] Write(int command, ReadOnlySpan<byte> body)
    {
        if (body.Length > LongestBody)
            throw new ArgumentException($"a frame holds {LongestBody} bytes, not {body.Length}");
        var frame = new byte[Head + body.Length];
        BinaryPrimitives.WriteUInt16BigEndian(frame, (ushort)(body.Length + CommandBytes));
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(2), command);
        body.CopyTo(frame.AsSpan(Head));
        return frame;
    }
}

/// <summary>What the game sends in a frame, encrypted: its session, to bind the socket or as a heartbeat.</summary>
public sealed record SocketRequest(string session, int opCode);

/// <summary>What the server sends in a frame. The body is encrypted, or "" for a message without data.</summary>
public sealed record SocketMessage(int opCode, string body = "");

/// <summary>
/// The bytes of one connection that are not yet a whole frame. A read may bring several frames or a part of one.
/// </summary>
public sealed class SocketFrameReader(int longest = ushort.MaxValue)
{
    byte[] pending = new byte[1024];
    int start,
        end;

    /// <summary>Takes the bytes of one read.</summary>
    public void Add(ReadOnlySpan<byte> read)
    {
        if (end + read.Length > pending.Length)
        {
            var kept = pending.AsSpan(start, end - start);
            var room =
                kept.Length + read.Length > pending.Length
                    ? new byte[Math.Max(pending.Length * 2, kept.Length + read.Length)]
                    : pending;
            kept.CopyTo(room);
            pending = room;
            start = 0;
            end = kept.Length;
        }
        read.CopyTo(pending.AsSpan(end));
        end += read.Length;
    }

    /// <summary>
    /// Takes the next whole frame, if there is one. Its body is valid until the next <see cref="Add"/>. Throws
    /// InvalidDataException when the stream is broken: close the connection then.
    /// </summary>
    public bool Next(out int command, out ReadOnlySpan<byte> body)
    {
        command = 0;
        body = default;
        var bytes = pending.AsSpan(start, end - start);
        if (bytes.Length < 2)
            return false;
        int length = BinaryPrimitives.ReadUInt16BigEndian(bytes);
        if (length < SocketFrame.CommandBytes || length > longest)
            throw new InvalidDataException($"a frame of length {length}");
        if (bytes.Length < length + 2)
            return false;
        command = BinaryPrimitives.ReadInt32BigEndian(bytes[2..]);
        body = bytes[SocketFrame.Head..(length + 2)];
        start += length + 2;
        return true;
    }
}
