/*
 * Tests the socket link and the purchases that depend on it, over a real loopback connection but
 * with the world's clock moved by hand. The constructor points SocketClient at a local listener,
 * Accept plays the server's side of the greeting and Push sends frames to the game. A message with
 * code 12001 completes the link, and 10028 delivers an order. Calls to show or hide the waiting
 * cover are noted in tips.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Game;
using Protocol;

namespace Tests;

public sealed class SocketTests : IDisposable
{
    const string Preamble = "abcdefghijklmnopqrstuvw";

    readonly FakeServer server = new();
    readonly TcpListener listener;
    readonly List<string> tips = [];

    public SocketTests()
    {
        // FakeServer has already stored its settings, so this copy keeps the key and vector and
        // adds the preamble.
        CommonParam.Instance.Settings = CommonParam.Instance.Settings with { SocketPreamble = Preamble };
        listener = Listen();
        SocketClient.Instance.SetServerUrl("tok", $"127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}");
        Notices.Instance.ShowWaiting.Add(seconds => tips.Add($"wait {seconds}"));
        Notices.Instance.HideWaiting.Add(() => tips.Add("done"));
    }

    // The game takes ports of four digits only.
    static TcpListener Listen()
    {
        while (true)
        {
            // A port may be taken, in which case Start throws and another number is tried. The
            // upper bound is exclusive, so the highest port is 9998.
            var listener = new TcpListener(IPAddress.Loopback, Random.Shared.Next(5000, 9999));
            try
            {
                listener.Start();
                return listener;
            }
            catch (SocketException) { }
        }
    }

    public void Dispose()
    {
        server.Dispose();
        listener.Dispose();
    }

    static byte[] Read(Socket socket, int count)
    {
        var bytes = new byte[count];
        // One Receive may bring just part of the bytes, so it repeats until count is reached. Zero
        // means that the other side has closed, and without the exception the loop would not end.
        // It blocks while nothing comes.
        for (var read = 0; read < count; )
            read += socket.Receive(bytes.AsSpan(read)) is > 0 and var more ? more : throw new IOException("closed");
        return bytes;
    }

    static void Push(Socket socket, int opCode, string data = "") =>
        socket.Send(
            SocketFrame.Write(
                opCode,
                $$"""{"opCode":{{opCode}},"body":"{{(data == "" ? "" : FakeServer.Crypt.AesEncrypt(data))}}"}"""
            )
        );

    Socket Connected()
    {
        SocketClientControl.Instance.ConnectSocket();
        return Accept();
    }

    Socket Accept()
    {
        var socket = listener.AcceptSocket();
        // The order is fixed: 23 bytes of preamble, then a first frame of 6 bytes of header and 64
        // of text.
        Assert.Equal(Preamble, Encoding.ASCII.GetString(Read(socket, 23)));
        Assert.Equal(Convert.FromHexString("004400002EE1"), Read(socket, 6));
        Assert.Equal(
            "wHghJmR+loOCt7cefFQmQUaiKC1VHbjOmOSgmGeMMGBxxz76lF0/nlKKqGoxx52e",
            Encoding.ASCII.GetString(Read(socket, 64))
        );
        return socket;
    }

    [Fact]
    public void A_silent_link_is_renewed_once_even_while_the_game_stands()
    {
        using var first = Connected();
        // The link has to keep time while the game is paused, so the heartbeat must not depend on
        // the scaled clock.
        server.World.Clock.TimeScale = 0;

        server.World.Advance(29.9);
        Assert.Equal(0, first.Available);
        // 29.9 + 0.2 passes the 30 s of silence and brings the heartbeat. It stays unanswered for
        // 4.8 s without effect, and after 5 s the game connects anew.
        server.World.Advance(0.2);
        Assert.Equal(70, Read(first, 70).Length); // the heartbeat
        server.World.Advance(4.8);
        Assert.False(listener.Pending());
        server.World.Advance(0.2);
        using var second = Accept();
        Push(second, 12001);
        server.World.Advance(29);

        Assert.False(listener.Pending());
    }

    [Fact]
    public void A_purchase_waits_for_the_link_and_is_delivered_once()
    {
        using var first = Connected();
        var log = new List<string>();
        Purchase? purchase = null;

        // A held purchase is not sent by itself: this handler has to buy again once the link is
        // ready.
        SocketClientControl.Instance.HeldOrderReady.Add((_, _) => Buy());
        Buy();
        // The first link never got its 12001, so it does not count as ready. The purchase is held,
        // null is returned and a new connection is opened.
        Assert.Null(purchase);
        using var second = Accept(); // asked for by the held purchase
        Push(second, 12001);
        // Frames travel over a real socket, so Until waits for the effect instead of advancing by
        // a fixed time.
        server.World.Until(() => purchase != null);
        purchase!.TakeOrder(Json.Parse(Json.Write(new { orderId = "7" })));
        SocketClientControl.Instance.OrderSuccessTA(purchase, () => log.Add("booked"));
        Push(second, 10028, """{"items":[{"id":1,"num":60}],"orderId":"7"}""");
        server.World.Until(() => log.Count == 2);
        // The same order arrives twice, but the goods and the booking may be logged once. The
        // waiting cover must be taken away as often as it was shown.
        Push(second, 10028, """{"items":[{"id":1,"num":60}],"orderId":"7"}""");
        server.World.Until(() => tips.Count == 4);

        Assert.Equal(["60", "booked"], log);
        Assert.Equal(["wait 5", "wait 5", "done", "done"], tips);

        void Buy() =>
            purchase = SocketClientControl.Instance.CreateOrderClick(
                101,
                delivery => log.Add(delivery["items"][0]["num"].Text)
            );
    }

    // What waits covers the screen: the player could press nothing for seconds.
    [Fact]
    public void A_purchase_that_is_left_frees_the_screen()
    {
        using var first = Connected();
        Purchase? purchase = null;
        SocketClientControl.Instance.HeldOrderReady.Add((_, _) => Buy());
        Buy();
        using var second = Accept();
        Push(second, 12001);
        server.World.Until(() => purchase != null);
        // No order or delivery follows, so dropping the purchase is what has to lift the cover.
        SocketClientControl.Instance.Drop(purchase!);

        Assert.Equal("done", tips[^1]);

        void Buy() => purchase = SocketClientControl.Instance.CreateOrderClick(101, _ => { });
    }
}
