using System.Collections.Concurrent;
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
    readonly Func<double> messageDelay;
    readonly List<(double Due, TaskCompletionSource<WebAnswer> Request, WebAnswer Answer)> replies = [];
    readonly Queue<(double Due, string Text)> messages = [];
    readonly BlockingCollection<string> arrived = [];
    Socket? bound;
    bool isAnswerHeld; // to the binding or the heartbeat that the game waits for
    double time;

    public Wire(World world, Func<double> messageDelay)
    {
        this.messageDelay = messageDelay;
        Client.Arrive = arrived.Add;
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
        if (messages.TryPeek(out var message) && message.Due <= time)
            Client.Receive(messages.Dequeue().Text);
    }

    /// <summary>
    /// The socket is a real one, and the server answers it on another thread. When the game has asked something on it,
    /// nothing else happens until the answer is here.
    /// </summary>
    public void AwaitConfirmation()
    {
        if (Socket is not { } socket)
            return;
        if (socket != bound)
        {
            bound = socket;
            messages.Clear();
            Hold(ReadUpTo(ServerCommand.SocketBinding));
            isAnswerHeld = true;
            CollectPushed();
        }
        else if (Inside.Field<bool>(SocketClientControl.Instance, "isClientSocket"))
            isAnswerHeld = false;
        else if (!isAnswerHeld)
        {
            Hold(ReadUpTo(ServerCommand.SocketHeartbeat));
            isAnswerHeld = true;
        }
    }

    /// <summary>
    /// Fetches what the server may just have pushed: the answer to a heartbeat comes after all of it.
    /// </summary>
    public void CollectPushed()
    {
        if (bound == null || Socket != bound)
            return;
        Client.HeartBeat();
        ReadUpTo(ServerCommand.SocketHeartbeat);
    }

    // Holds back all that comes before this answer. None comes when the session has ended: the server hangs up.
    string? ReadUpTo(ServerCommand answer)
    {
        var waiting = Stopwatch.StartNew();
        while (!Client.Listening.IsCompleted || arrived.Count > 0)
        {
            Assert.True(waiting.Elapsed < Arrival.Patience, $"the socket never answered {answer}");
            if (!arrived.TryTake(out var text, millisecondsTimeout: 10))
                continue;
            if (Json.Parse(text)["opCode"].Int == (int)answer)
                return text;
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
