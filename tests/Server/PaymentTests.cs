/*
 * Takes a purchase through a running server, from order to receipt to delivery, and checks that
 * goods arrive once, for the right account and only for a valid receipt. Each test starts and
 * disposes its own TestServer, so no order or balance carries over. A payment is told either by
 * the player with GetGooglePayFinish or by a post to Receipt.ReportPath. What no socket has
 * delivered waits for RepairOrder, which hands it out and thereby uses it up, so asking it changes
 * the state that later assertions see. A code above ServerError.Highest means refused.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Protocol;
using Tables;

namespace Tests;

public class PaymentTests
{
    static IEnumerable<(int, int)> Items(JsonNode? reply) =>
        reply!["items"]!.AsArray().Select(item => ((int)item!["id"]!, (int)item["num"]!));

    [Fact]
    public async Task A_payment_is_delivered_to_the_player_who_waits_and_only_once()
    {
        using var server = new TestServer();
        using var socket = new TestSocket(server);
        // The first message has to be read away, or the next read would return it in place of the
        // delivery.
        await socket.Next();
        var diamonds = (int)server.Account["diamonds"]!;

        var order = server.Order(101);
        // Both reports are made before the socket is read, so a second delivery would already be
        // queued behind the first.
        for (var i = 0; i < 2; i++)
            server.Ask(ServerCommand.GetGooglePayFinish, server.Payment(101, order));

        var (command, delivery) = await socket.Next();
        Assert.Equal((int)ServerCommand.FinishOrder, command);
        Assert.Equal((order.ToString(), 101), ((string)delivery!["orderId"]!, (int)delivery["payId"]!));
        Assert.Equal([(Item.Diamonds, 120)], Items(delivery)); // the first purchase of a pack counts double

        // The heartbeat serves as a fence: its answer must be the very next message, which leaves
        // no room for a second FinishOrder.
        socket.Send(ServerCommand.SocketHeartbeat);
        Assert.Equal((int)ServerCommand.SocketHeartbeat, (await socket.Next()).Command);
        Assert.Equal(diamonds + 120, server.Have("diamonds"));
        Assert.Empty(server.Ask(ServerCommand.RepairOrder)["result"]!.AsArray());
    }

    // The game was closed between paying and telling: the store still has told.
    [Fact]
    public async Task Paid_goods_come_at_the_next_start_when_nobody_waited()
    {
        using var server = new TestServer();
        var diamonds = (int)server.Account["diamonds"]!;
        var payment = JsonSerializer.SerializeToUtf8Bytes(server.Payment(101, server.Order(101)));
        // The repeated report gets the same answer as the first, so a sender that tries again sees
        // success and not an error.
        for (var i = 0; i < 2; i++)
            Assert.Equal(
                """{"settled":true}""",
                Encoding.UTF8.GetString(await server.Post(Receipt.ReportPath, payment))
            );

        // The restart comes between report and pickup, so the settled order has to outlive the
        // running server. Settling alone credits nothing: the balance moves only with RepairOrder.
        server.Restart();
        Assert.Equal(diamonds, (int)server.Account["diamonds"]!);
        Assert.Equal(
            [(Item.Diamonds, 120)],
            Items(server.Ask(ServerCommand.RepairOrder)["result"]!.AsArray().Single())
        );
        Assert.Empty(server.Ask(ServerCommand.RepairOrder)["result"]!.AsArray());
        Assert.Equal(diamonds + 120, server.Have("diamonds"));
    }

    // Both have ordered the same pack, the other one last.
    [Theory]
    [InlineData(true)]
    [InlineData(false)] // a receipt of an earlier version does not say who paid
    public async Task A_payment_brings_its_goods_only_to_the_account_that_paid(bool namesPayer)
    {
        // SignIn replaces server.Session, so the payer's session and order are kept before the
        // second account signs in.
        using var server = new TestServer();
        var payerId = server.Account["id"]!.ToString();
        var (payer, order) = (server.Session, server.Order(101));
        server.SignIn("other");
        var (other, otherOrder) = (server.Session, server.Order(101));

        var purchaseData = new Receipt("S1", "iap_101", namesPayer ? payerId : null).ToText();
        var signature = Receipt.Sign(purchaseData, server.Server.Settings.StoreKey);
        var report = JsonSerializer.SerializeToUtf8Bytes(new { purchaseData, signature });
        var answer = JsonSerializer.Deserialize<JsonElement>(await server.Post(Receipt.ReportPath, report));
        // Two open orders for one pack cannot be told apart without a payer, so such a report
        // stays unsettled until a player hands the receipt in.
        Assert.Equal(namesPayer, answer.GetProperty("settled").GetBoolean());

        // The payer goes first and gets one delivery. The same receipt in the other session is
        // then refused and leaves nothing to repair.
        Assert.Equal((true, 1), HandIn(payer, order));
        Assert.Equal((false, 0), HandIn(other, otherOrder));

        (bool IsAccepted, int Deliveries) HandIn(string session, int orderId)
        {
            server.Session = session;
            var (code, _) = server.Send(
                ServerCommand.GetGooglePayFinish,
                new
                {
                    purchaseData,
                    signature,
                    orderId,
                }
            );
            return (code <= ServerError.Highest, server.Ask(ServerCommand.RepairOrder)["result"]!.AsArray().Count);
        }
    }

    // Eleventh to twentieth place pay above 50 points, and 4.99 make exactly 50.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_place_in_the_ranking_pays_only_above_its_points(bool isAbove)
    {
        using var server = new TestServer();
        // This purchase alone reaches the limit of 50 points, which is not enough; pack 101 on top
        // lifts the account above it.
        server.Buy(102);
        if (isAbove)
            server.Buy(101);
        server.Pass(TimeSpan.FromDays(7));
        server.SignIn();
        var mails = server.Ask(ServerCommand.GetRoleMailList, new { language = "en" }).ToJsonString();
        // The reward is recognised by its amount anywhere in the mails, so no other mail in this
        // scenario may carry 400.
        Assert.Equal(isAbove, mails.Contains("\"num\":400"));
    }

    [Fact]
    public void A_receipt_that_the_store_did_not_sign_buys_nothing()
    {
        using var server = new TestServer();
        var order = server.Order(106);
        var forged = new
        {
            purchaseData = new Receipt("S1", "iap_106").ToText(),
            signature = Receipt.Sign("", "guess"),
            orderId = order,
        };
        Assert.True(server.Send(ServerCommand.GetGooglePayFinish, forged).Code > ServerError.Highest);
        // This payment is for pack 101 but names the order of pack 106: a receipt counts only for
        // the pack that was ordered.
        Assert.True(
            server.Send(ServerCommand.GetGooglePayFinish, server.Payment(101, order)).Code > ServerError.Highest
        );
        Assert.Empty(server.Ask(ServerCommand.RepairOrder)["result"]!.AsArray());
        Assert.Equal(ServerError.WrongState, server.Send(ServerCommand.BuyLuckyTurntable).Code);
    }

    [Fact]
    public void What_cannot_be_sold_now_is_refused_before_money_moves()
    {
        using var server = new TestServer();
        // The packs are bought one after another on the same account, and the second order for
        // each must fail at CreatePayOrder, before a receipt can exist.
        foreach (var payId in new[] { 203, 204, 207, 209, 201, 501, 401, 1401, 1501, 901, 801 })
        {
            server.Buy(payId);
            Assert.True(
                server.Send(ServerCommand.CreatePayOrder, new { index = payId }).Code > ServerError.Highest,
                $"{payId} was sold twice"
            );
        }
        // These are refused without having been bought here. Some depend on the purchases above: a
        // new account can buy 208, as the week card test does.
        foreach (var payId in new[] { 208, 210, 1499, 1498, 703, 1105, 999 })
            Assert.True(
                server.Send(ServerCommand.CreatePayOrder, new { index = payId }).Code > ServerError.Highest,
                $"{payId} was sold"
            );
    }
}
