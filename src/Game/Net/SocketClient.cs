using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Protocol;

namespace Game;

/// <summary>
/// The one TCP connection to the game's server. It binds itself to the session; what it receives waits for the main
/// thread.
/// </summary>
public sealed class SocketClient : Single<SocketClient>
{
    /// <summary>What <see cref="UpdateReceive"/> gives while no message waits.</summary>
    public const string Nothing = "NULLRECEIVE";

    const int ReadSize = 512 << 10;

    readonly Queue<string> receiveBufferList = new();
    readonly Lock sending = new();
    readonly Log log = World.Current.Log;
    Socket? clientSocket;

    // Taken at each connect: the worker that sends the binding cannot reach the settings.
    AES_Crypt? crypt;

    public string m_Session = "";
    public string urlPort_Long = "";

    public SocketClient()
    {
        Arrive = Receive;
        Singles.OnForget(Close);
    }

    /// <summary>
    /// Takes each message from the worker that read it. Tests put their own in front of <see cref="Receive"/>.
    /// </summary>
    public Action<string> Arrive { get; set; }

    /// <summary>Ends with the latest connection, whichever side closes it.</summary>
    public Task Listening { get; private set; } = Task.CompletedTask;

    /// <summary>Whether the connection stands.</summary>
    public bool IsConnected => clientSocket is { Connected: true };

    /// <summary>Takes the session and the address for the next connect.</summary>
    public void SetServerUrl(string session, string serverUrl)
    {
        m_Session = session;
        urlPort_Long = serverUrl;
    }

    /// <summary>Begins to connect, unless the connection stands. It does not wait.</summary>
    public void ConnectSocket()
    {
        if (IsConnected)
            return;
        try
        {
            // An IPv4 address and a port of four digits; no names are looked up.
            var ipAddress = IPAddress.Parse(urlPort_Long[..^5]);
            var ipEnd = new IPEndPoint(ipAddress, int.Parse(urlPort_Long[^4..]));
            crypt = Build.Settings.Crypt();
            clientSocket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            Listening = Listen(clientSocket, ipEnd, Encoding.ASCII.GetBytes(Build.Settings.SocketPreamble));
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or SocketException)
        {
            log.Info($"服务器连接异常:{fault.Message}");
        }
    }

    /// <summary>Gives the connection up and begins a new one.</summary>
    public void ReConnectSocket()
    {
        Close();
        ConnectSocket();
    }

    /// <summary>Ends the connection.</summary>
    public void Close()
    {
        clientSocket?.Dispose();
        lock (sending)
            clientSocket = null;
    }

    /// <summary>Sends a heartbeat while the connection stands.</summary>
    public void HeartBeat()
    {
        if (IsConnected)
            S12002();
    }

    /// <summary>Leaves a message for the main thread.</summary>
    public void Receive(string text)
    {
        lock (receiveBufferList)
            receiveBufferList.Enqueue(text);
    }

    /// <summary>Takes the oldest message that waits, or gives <see cref="Nothing"/>.</summary>
    public string UpdateReceive()
    {
        lock (receiveBufferList)
            return receiveBufferList.TryDequeue(out var text) ? text : Nothing;
    }

    /// <summary>Binds the connection to the session.</summary>
    public void S12001() => SendSession(ServerCommand.SocketBinding);

    /// <summary>Sends a heartbeat.</summary>
    public void S12002() => SendSession(ServerCommand.SocketHeartbeat);

    void SendSession(ServerCommand command) =>
        OnSend((int)command, Json.Write(new SocketRequest(m_Session, (int)command)));

    /// <summary>Encrypts a text and writes it as one frame.</summary>
    public void OnSend(int opCode, string body)
    {
        if (clientSocket is { } socket)
            Write(socket, SocketFrame.Write(opCode, crypt!.AesEncrypt(body)));
    }

    // Frames go out whole: the binding and a heartbeat come from different threads.
    void Write(Socket socket, byte[] bytes)
    {
        try
        {
            lock (sending)
                for (var sent = 0; sent < bytes.Length; )
                    sent += socket.Send(bytes.AsSpan(sent));
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            log.Info($"开启接收数据异常{fault.Message}");
        }
    }

    // Connects and receives on a worker. A lost connection ends it silently: the heartbeat finds out.
    async Task Listen(Socket socket, IPEndPoint ipEnd, byte[] preamble)
    {
        try
        {
            await socket.ConnectAsync(ipEnd).ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            log.Info("连接失败...");
            return;
        }
        lock (sending)
        {
            // The game may have given this connection up while it was being made.
            if (socket != clientSocket)
                return;
            Write(socket, preamble);
            S12001();
        }

        var frames = new SocketFrameReader();
        var InnByte = new byte[ReadSize];
        try
        {
            while (await socket.ReceiveAsync(InnByte).ConfigureAwait(false) is > 0 and var count)
            {
                frames.Add(InnByte.AsSpan(0, count));
                while (frames.Next(out _, out var body))
                    Arrive(Encoding.UTF8.GetString(body).Replace('\0', '\n'));
            }
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException) { }
        catch (InvalidDataException fault)
        {
            log.Info($"接收数据异常：{fault.Message}");
            socket.Dispose();
        }
    }
}
