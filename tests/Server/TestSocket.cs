using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Protocol;

namespace Tests;

// The player's side of the socket, bound at once.
public sealed class TestSocket : IDisposable
{
    readonly TestServer server;
    readonly TcpClient client;
    readonly SocketFrameReader frames = new();

    public TestSocket(TestServer server)
    {
        this.server = server;
        client = new TcpClient("127.0.0.1", server.Server.Port + 1);
        client.GetStream().Write(Encoding.ASCII.GetBytes(server.Server.Settings.SocketPreamble));
        Send(ServerCommand.SocketBinding);
    }

    public void Send(ServerCommand command) =>
        client
            .GetStream()
            .Write(
                SocketFrame.Write(
                    (int)command,
                    server.Crypt.AesEncrypt($$"""{"session":"{{server.Session}}","opCode":{{(int)command}}}""")
                )
            );

    public async Task<(int Command, JsonNode? Data)> Next()
    {
        var read = new byte[4096];
        while (true)
        {
            if (Take() is { } message)
            {
                Assert.Equal(message.Command, (int)message.Text["opCode"]!);
                var body = (string)message.Text["body"]!;
                return (message.Command, body == "" ? null : JsonNode.Parse(server.Crypt.AesDecrypt(body)));
            }
            var length = await client.GetStream().ReadAsync(read).AsTask().WaitAsync(Arrival.Patience);
            Assert.NotEqual(0, length);
            frames.Add(read.AsSpan(0, length));
        }
    }

    (int Command, JsonNode Text)? Take() =>
        frames.Next(out var command, out var body) ? (command, JsonNode.Parse(body)!) : null;

    public void Dispose() => client.Dispose();
}
