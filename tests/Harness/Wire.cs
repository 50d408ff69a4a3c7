using System.Diagnostics;
using System.Net.Sockets;
using Engine;
using Game;
using Protocol;

namespace Tests;

/// <summary>
/// Carries the server's replies and socket messages to one game, each as late as it is told.
/// Lateness counts in the game's frames, never in the machine's time, so a run repeats on a loaded machine too.
/// </summary>
sealed class Wire
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    readonly Func<double> messageDelay;
    readonly List<(double Due, TaskCompletionSource<WebAnswer> Request, WebAnswer Answer)> replies = [];
    readonly Queue<(double Due, string Text)> messages = [];
    Socket? bound;
    bool isDead;
    double time;

    public Wire(World world, Func<double> messageDelay)
    {
        this.messageDelay = messageDelay;
        world.On(Phase.Input, () => Deliver(world.Clock.RawDelta));
        world.On(Phase.Save, AwaitConfirmation);
    }

    /// <summary>Nothing is on its way to the game.</summary>
    public bool IsQuiet => replies.Count == 0 && messages.Count == 0;

    static SocketClient Client => SocketClient.Instance;
    static Socket? Socket => Inside.Field<Socket?>(Client, "clientSocket");

    /// <summary>The game gets this answer after so many seconds.</summary>
    public Task<WebAnswer> Carry(WebAnswer answer, double seconds)
    {
        if (seconds <= 0)
            return Task.FromResult(answer);
        var request = new TaskCompletionSource<WebAnswer>();
        replies.Add((time + seconds, request, answer));
        return request.Task;
    }

    void Deliver(float seconds)
    {
        AwaitConfirmation();
        time += seconds;
        foreach (var reply in replies.Where(reply => reply.Due <= time))
            reply.Request.SetResult(reply.Answer);
        replies.RemoveAll(reply => reply.Due <= time);

        // The game reads one a frame.
        if (!messages.TryPeek(out var message) || message.Due > time)
            return;
        var received = Inside.Field<Queue<string>>(Client, "receiveBufferList");
        lock (received)
            received.Enqueue(messages.Dequeue().Text);
    }

    // The socket is a real one. When the game has asked something on it, the frame ends only once the answer is here.
    void AwaitConfirmation()
    {
        if (Socket is not { } socket)
            return;
        var isConfirmed = Inside.Field<bool>(SocketClientControl.Instance, "isClientSocket");
        if (socket != bound)
        {
            bound = socket;
            messages.Clear();
            isDead = false;
            if (!isConfirmed)
                Hold(ReadUpTo(ServerCommand.SocketBinding));
            CollectPushed();
        }
        else if (!isConfirmed && messages.Count == 0)
            Hold(ReadUpTo(ServerCommand.SocketHeartbeat));
    }

    /// <summary>Fetches what the server may just have pushed: the answer to a heartbeat comes after all of it.</summary>
    public void CollectPushed()
    {
        if (bound == null || Socket != bound)
            return;
        Client.HeartBeat();
        ReadUpTo(ServerCommand.SocketHeartbeat);
    }

    // Holds back all that comes before this answer. None comes on a socket whose session has ended.
    string? ReadUpTo(ServerCommand answer)
    {
        var waiting = Stopwatch.StartNew();
        while (!isDead)
        {
            var text = Client.UpdateReceive();
            if (text == SocketClient.Nothing)
            {
                isDead = waiting.Elapsed > patience;
                Thread.Sleep(1);
            }
            else if (Json.Parse(text)["opCode"].Int == (int)answer)
                return text;
            else
                Hold(text);
        }
        return null;
    }

    void Hold(string? text)
    {
        if (text != null)
            messages.Enqueue((time + messageDelay(), text));
    }
}
