using System.Diagnostics;
using System.Net.Http.Headers;
using System.Text;

namespace Engine;

/// <summary>
/// What came back. An error is a failure of the network or an HTTP status of 400 and up, whatever the body holds.
/// </summary>
public sealed record WebAnswer(string? Error, byte[] Bytes)
{
    /// <summary>The answer's body as text.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes);
}

/// <summary>A request on its way. It is over when its answer was handled or its host was hidden.</summary>
public sealed class WebRequest
{
    /// <summary>A request that is already over, for a field that has none yet.</summary>
    public static readonly WebRequest None = new();

    internal Routine Life;
    internal Func<Task<WebAnswer>> Exchange = null!;
    internal Task<WebAnswer> Answer = null!;
    internal Action<WebAnswer> Done { get; init; } = null!;
    internal bool IsInLine;
    internal bool IsQuestion;

    /// <summary>Its answer may be older than a change that was heard already.</summary>
    internal bool IsOutdated;

    /// <summary>The seconds since it was sent.</summary>
    internal float Age;

    internal bool IsChange => IsInLine && !IsQuestion;

    /// <summary>True while its answer is still awaited.</summary>
    public bool IsRunning => Life.IsRunning;
}

/// <summary>
/// GET and POST. A request belongs to its host: an inactive one sends nothing, and one that is hidden before the answer
/// never hears it, although the server has the request. No time limit, no second try: callers decide.
/// </summary>
/// <remarks>
/// Posts reach the server, and their answers are heard, in the order in which they were asked, or a list would
/// overwrite what a press has booked, or hold already what the press is yet to book. One that hangs holds up the others
/// only for a moment, but the questions behind a change wait until it seems lost. A question whose answer may be older
/// than a change that was heard is asked again. A change cannot be: <see cref="LateChanges"/> counts those.
/// </remarks>
public sealed class Web : Single<Web>
{
    const float LinePatience = 2; // seconds
    const float ChangePatience = 15;

    static readonly HttpClient client = new(new SocketsHttpHandler { MaxConnectionsPerServer = 64, UseProxy = false })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = 64 << 20,
    };

    readonly List<WebRequest> running = [];

    Task lastPost = Task.CompletedTask;

    public Web()
    {
        Transport = ExchangeInTurn;
        World.Current.On(Phase.Inbox, Deliver);
    }

    /// <summary>
    /// Turns an address and a body (null for a GET) into an answer. Tests put their own in its place.
    /// </summary>
    public Func<string, byte[]?, Task<WebAnswer>> Transport { get; set; }

    /// <summary>Whether somebody still waits for an answer.</summary>
    public bool IsBusy => running.Exists(request => request.IsRunning);

    /// <summary>Whether somebody still waits for anything but a post that was marked as a question.</summary>
    public bool IsChanging => running.Exists(request => request is { IsRunning: true, IsQuestion: false });

    /// <summary>How many requests have ended with an error so far.</summary>
    public int Failures { get; private set; }

    /// <summary>
    /// How many changes were heard so late that others had gone on without them. What the game holds may then be older
    /// than what the server does.
    /// </summary>
    public int LateChanges { get; private set; }

    /// <summary>
    /// Asks for an address. <paramref name="done"/> is called in a later frame, unless the host is hidden first.
    /// </summary>
    public static WebRequest Get(Component host, string url, Action<WebAnswer> done) =>
        Instance.Send(host, () => Instance.Transport(url, null), done);

    /// <summary>
    /// Posts a JSON body. <paramref name="done"/> is called in a later frame, unless the host is hidden first.
    /// </summary>
    /// <param name="isQuestion">Sending it again does no harm.</param>
    public static WebRequest Post(
        Component host,
        string url,
        byte[] body,
        Action<WebAnswer> done,
        bool isQuestion = false
    )
    {
        var request = Instance.Send(host, () => Instance.Transport(url, body), done);
        request.IsInLine = true;
        request.IsQuestion = isQuestion;
        return request;
    }

    /// <summary>
    /// Posts fields as a browser would. The game's server takes no forms, so this passes <see cref="Transport"/> by.
    /// </summary>
    public static WebRequest PostForm(
        Component host,
        string url,
        IReadOnlyDictionary<string, string> form,
        Action<WebAnswer> done
    ) => Instance.Send(host, () => Fetch(url, new FormUrlEncodedContent(form)), done);

    WebRequest Send(Component host, Func<Task<WebAnswer>> exchange, Action<WebAnswer> done)
    {
        var request = new WebRequest { Exchange = exchange, Done = done };
        request.Life = host.Start(Live());
        if (request.IsRunning)
            Dispatch(request);
        return request;
    }

    void Dispatch(WebRequest request)
    {
        request.Age = 0;
        request.IsOutdated = false;
        request.Answer = request.Exchange();
        running.Add(request);
    }

    static IEnumerator<Wait> Live()
    {
        while (true)
            yield return Wait.Until(static () => false);
    }

    void Deliver()
    {
        var started = Stopwatch.GetTimestamp();
        foreach (var request in running)
            request.Age += World.Current.Clock.RawDelta;
        var isLineHeld = false;
        var isChangeAwaited = false;
        var i = 0;
        // A request that an answer leads to waits for the next frame.
        for (var rest = running.Count; rest > 0; rest--)
        {
            var request = running[i];
            if (!request.Answer.IsCompleted || isLineHeld && request.IsInLine || isChangeAwaited && request.IsQuestion)
            {
                isLineHeld |= request is { IsInLine: true, IsRunning: true, Age: < LinePatience };
                isChangeAwaited |= request is { IsChange: true, IsRunning: true, Age: < ChangePatience };
                i++;
                continue;
            }
            running.RemoveAt(i);
            if (!request.IsRunning)
                continue;
            if (request is { IsQuestion: true, IsOutdated: true })
            {
                Dispatch(request);
                continue;
            }
            // Posts behind a change that hung have left without waiting, and may have reached the server before it.
            if (request.IsChange)
                foreach (var older in request.Age < LinePatience ? running.Take(i) : running)
                    older.IsOutdated = true;
            if (request.IsChange && (request.IsOutdated || request.Age >= ChangePatience))
                LateChanges++;
            request.Life.Stop();
            if (request.Answer.Result.Error != null)
                Failures++;
            World.Current.Call(() => request.Done(request.Answer.Result));
            if (World.Current.InboxBudget is { } budget && Stopwatch.GetElapsedTime(started) > budget)
                return;
        }
    }

    // Side by side, each on a connection of its own, a later post could overtake an earlier one.
    Task<WebAnswer> ExchangeInTurn(string url, byte[]? body)
    {
        if (body == null)
            return Exchange(url, body: null);
        var answer = After(lastPost);
        lastPost = answer;
        return answer;

        async Task<WebAnswer> After(Task before)
        {
            await before
                .WaitAsync(TimeSpan.FromSeconds(LinePatience))
                .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return await Exchange(url, body).ConfigureAwait(false);
        }
    }

    /// <summary>
    /// An exchange whose answer is there when it returns, so that a game without a window repeats exactly.
    /// </summary>
    public static Task<WebAnswer> ExchangeNow(string url, byte[]? body)
    {
        var answer = Exchange(url, body);
        answer.Wait();
        return answer;
    }

    public static Task<WebAnswer> Exchange(string url, byte[]? body) =>
        Fetch(
            url,
            body == null
                ? null
                : new ByteArrayContent(body)
                {
                    Headers = { ContentType = new MediaTypeHeaderValue("application/json") },
                }
        );

    static async Task<WebAnswer> Fetch(string url, HttpContent? body)
    {
        try
        {
            using var message = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, url);
            message.Content = body;
            using var reply = await client.SendAsync(message).ConfigureAwait(false);
            var error = reply.IsSuccessStatusCode ? null : $"HTTP {(int)reply.StatusCode} {reply.ReasonPhrase}";
            return new(error, await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false));
        }
        catch (Exception fault) when (IsLinkFault(fault))
        {
            return new(fault.Message, []);
        }
    }

    // The network failed, or the address is none.
    static bool IsLinkFault(Exception fault) =>
        fault
            is HttpRequestException
                or IOException
                or UriFormatException
                or InvalidOperationException
                or NotSupportedException;
}
