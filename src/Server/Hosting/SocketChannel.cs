using System.Buffers;
using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;
using Protocol;

namespace Server;

/// <summary>The socket on which paid goods are pushed to the player who waits for them.</summary>
public sealed class SocketChannel(GameServer server, Accounts accounts, Commands commands, AES_Crypt crypt)
{
    const int LongestFrame = 4096;
    static readonly TimeSpan first = TimeSpan.FromSeconds(10),
        later = TimeSpan.FromMinutes(2); // heartbeats come every 30 s

    readonly byte[] preamble = Encoding.ASCII.GetBytes(server.Settings.SocketPreamble);
    readonly ConcurrentDictionary<string, ConnectionContext> bound = [];

    /// <summary>Serves one connection until it closes, falls silent or sends something that is not ours.</summary>
    public async Task Serve(ConnectionContext connection)
    {
        var session = "";
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(connection.ConnectionClosed);
        patience.CancelAfter(first);
        try
        {
            var input = connection.Transport.Input;
            var start = await input.ReadAtLeastAsync(preamble.Length, patience.Token);
            if (
                start.Buffer.Length < preamble.Length
                || !start.Buffer.Slice(0, preamble.Length).ToArray().AsSpan().SequenceEqual(preamble)
            )
                return;
            input.AdvanceTo(start.Buffer.GetPosition(preamble.Length));

            var frames = new SocketFrameReader(LongestFrame);
            while (true)
            {
                var read = await input.ReadAsync(patience.Token);
                foreach (var part in read.Buffer)
                    frames.Add(part.Span);
                input.AdvanceTo(read.Buffer.End);
                while (Next(frames) is { } message)
                {
                    if (!IsKnown(message.session))
                        return;
                    if (message.opCode == (int)ServerCommand.SocketBinding)
                    {
                        if (session != "")
                            Forget(session, connection);
                        bound[session = message.session] = connection;
                    }
                    await Write(connection, message.opCode, "");
                    if (message.opCode == (int)ServerCommand.SocketBinding)
                        commands.HandOutWaiting(session);
                    patience.CancelAfter(later);
                }
                if (read.IsCompleted)
                    return;
            }
        }
        catch (Exception problem) when (IsGone(problem) || Commands.IsUnreadable(problem))
        {
            // The other side has gone, fallen silent or is not our game. Nothing is left to do but close.
        }
        finally
        {
            Forget(session, connection);
        }
    }

    static bool IsGone(Exception problem) =>
        problem is IOException or OperationCanceledException or InvalidDataException;

    SocketRequest? Next(SocketFrameReader frames)
    {
        if (!frames.Next(out var command, out var body))
            return null;
        var message = JsonSerializer.Deserialize<SocketRequest>(crypt.AesDecryptBytes(Encoding.ASCII.GetString(body)));
        return
            message is { session: not null }
            && message.opCode == command
            && command is (int)ServerCommand.SocketBinding or (int)ServerCommand.SocketHeartbeat
            ? message
            : throw new InvalidDataException();
    }

    bool IsKnown(string session)
    {
        lock (accounts)
            return accounts.BySession(session) != null;
    }

    void Forget(string session, ConnectionContext connection) => bound.TryRemove(new(session, connection));

    /// <summary>Whether that session has a socket.</summary>
    public bool IsBound(string session) => bound.ContainsKey(session);

    /// <summary>Sends a message to the connection that the session is bound to, without waiting for it.</summary>
    public void Push(string session, ServerCommand command, object data)
    {
        if (bound.TryGetValue(session, out var connection))
            _ = Write(connection, (int)command, crypt.AesEncrypt(ReplyData.Write(data)));
    }

    static async Task Write(ConnectionContext connection, int command, string body)
    {
        var frame = SocketFrame.Write(command, ReplyData.Write(new SocketMessage(command, body)));
        // One frame after the other: a push may meet the answer to a heartbeat.
        var output = connection.Transport.Output;
        ValueTask<FlushResult> sent;
        lock (connection)
            sent = output.WriteAsync(frame);
        try
        {
            await sent;
        }
        catch (Exception e) when (e is IOException or InvalidOperationException or ConnectionAbortedException)
        {
            connection.Abort();
        }
    }
}
