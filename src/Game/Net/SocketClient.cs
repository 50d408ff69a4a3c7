using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Protocol;

namespace Game;

// The one TCP connection to the game's server. It binds itself to the session; what it receives waits for the main thread.
public sealed class SocketClient : Single<SocketClient>
{
    public const string Nothing = "NULLRECEIVE";

    readonly Queue<string> receiveBufferList = new();
    readonly Lock sending = new();
    readonly Log log = World.Current.Log;
    Socket? clientSocket;

    public string m_Session = "";
    public string urlPort_Long = "";

    public SocketClient() => Singles.OnForget(Close);

    public bool IsConnected => clientSocket is { Connected: true };

    // Acts from the next connect on.
    public void SetServerUrl(string session, string serverUrl)
    {
        m_Session = session;
        urlPort_Long = serverUrl;
    }

    public void ConnectSocket()
    {
        if (IsConnected)
            return;
        try
        {
            // An IPv4 address and a port of four digits; no names are looked up.
            var server = new IPEndPoint(IPAddress.Parse(urlPort_Long[..^5]), int.Parse(urlPort_Long[^4..]));
            var settings = Build.Settings;
            clientSocket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            _ = Run(
                clientSocket,
                server,
                Encoding.ASCII.GetBytes(settings.SocketPreamble),
                Frame(ServerCommand.SocketBinding)
            );
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or SocketException)
        {
            log.Info($"服务器连接异常:{fault.Message}");
        }
    }

    public void ReConnectSocket()
    {
        Close();
        ConnectSocket();
    }

    public void Close()
    {
        clientSocket?.Dispose();
        clientSocket = null;
    }

    public void HeartBeat()
    {
        if (IsConnected)
            Send(clientSocket!, Frame(ServerCommand.SocketHeartbeat));
    }

    // The oldest message that nobody has taken yet.
    public string UpdateReceive()
    {
        lock (receiveBufferList)
            return receiveBufferList.TryDequeue(out var text) ? text : Nothing;
    }

    byte[] Frame(ServerCommand command)
    {
        var body = Json.Write(new { session = m_Session, opCode = (int)command });
        return SocketFrame.Write((int)command, Build.Settings.Crypt().AesEncrypt(body));
    }

    // Whole frames only: the binding and a heartbeat come from different threads.
    void Send(Socket socket, params ReadOnlySpan<byte[]> parts)
    {
        try
        {
            lock (sending)
                foreach (var part in parts)
                    for (var sent = 0; sent < part.Length; )
                        sent += socket.Send(part.AsSpan(sent));
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            log.Info($"开启接收数据异常{fault.Message}");
        }
    }

    // On a worker. A lost connection ends it silently: the heartbeat finds out.
    async Task Run(Socket socket, IPEndPoint server, byte[] preamble, byte[] binding)
    {
        try
        {
            await socket.ConnectAsync(server).ConfigureAwait(false);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            log.Info("连接失败...");
            return;
        }
        Send(socket, preamble, binding);

        var frames = new SocketFrameReader();
        var buffer = new byte[64 << 10];
        try
        {
            while (await socket.ReceiveAsync(buffer).ConfigureAwait(false) is > 0 and var count)
            {
                frames.Add(buffer.AsSpan(0, count));
                while (frames.Next(out _, out var body))
                {
                    var text = Encoding.UTF8.GetString(body).Replace('\0', '\n');
                    lock (receiveBufferList)
                        receiveBufferList.Enqueue(text);
                }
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
