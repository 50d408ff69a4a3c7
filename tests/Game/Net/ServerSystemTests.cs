/*
 * Checks what ServerSystem sends and how it treats answers, using a FakeServer in place of the
 * network. Sending happens within the call, so a request can be read right after it, while the
 * answer is dealt with once the world advances. Bodies are compared as exact text, which fixes the
 * order of the parameters as well as their values. One command is run through the possible answers
 * to show which callbacks, messages and error records follow.
 */
using Engine;
using Game;
using Tables;
using static Game.Link;

namespace Tests;

public sealed class ServerSystemTests : IDisposable
{
    readonly FakeServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Bodies_are_encrypted_as_the_server_expects()
    {
        Send.CreatePayOrder(server.Host, null, 203);
        Send.Revive(server.Host, null, null, 1);
        Send.UpdatePing(server.Host);

        // The first two bodies are written out, so a change to the key handling, the padding or
        // the JSON shows up even if encrypting and decrypting still agree. The ping sends an
        // encrypted empty text, not an empty body.
        Assert.Equal(
            [
                "AwJDWfPFSw+rcMG/Dzgozw==",
                "80cHlJHY4nS+6c4hY8BZ9PaNAf/DKwquo6GgFqQOzcI1PZDj8piNyMmybeBTW/Wv",
                FakeServer.Crypt.AesEncrypt(""),
            ],
            server.Requests.Select(sent => sent.Envelope.Body)
        );
        // The address is the game server's with the command number added, and the session is the
        // token from SetServerUrl.
        Assert.Equal(
            ("http://game/10017", 10017, "tok"),
            (server.Requests[1].Url, server.Requests[1].Envelope.OpCode, server.Requests[1].Envelope.Session)
        );
    }

    /// <summary>
    /// Each case pairs the expected body with the call that should produce it. The order of
    /// arguments can differ from that of the JSON: 2, 7 becomes item 7, type 2. Empty collections
    /// still appear as [] and {}, booleans become 0 or 1, and letters outside ASCII are not
    /// escaped.
    /// </summary>
    public static TheoryData<string, Action<ServerSystem, Component>> Commands =>
        new()
        {
            {
                """[{"event":13,"info":{"fightType":1,"fightSecond":0,"killCount":0,"maxWave":0,"stageId":0,"items":[],"useSkill":{},"isPass":0,"maxChallenge":0,"killBossCount":0,"qiDaoCnt":0,"fuShiCnt":0,"yinBiShouCnt":0}}]""",
                (client, host) => client.Result(host, null, 0, 0, 0, 0, [], false, 1, 0, 0, 0, 0, 0, [], null)
            },
            {
                """[{"event":32,"info":{"fightSecond":60,"killCount":5,"maxWave":2,"stageId":4,"isPass":1,"goldNum":9,"useSkill":{"4":2},"killBossCount":1,"qiDaoCnt":1,"fuShiCnt":2,"yinBiShouCnt":3}}]""",
                (client, host) =>
                    client.BoxResult(host, null, 60, 5, 2, 4, 9, 1, 1, 2, 3, new() { ["4"] = 2 }, true, null)
            },
            { """{"item":7,"type":2}""", (client, host) => client.GetSevenDayTargetReward(host, null, 2, 7) },
            { """{"boxId":"12"}""", (client, host) => client.BuyBox(host, null, "12") },
            {
                """{"wearList":[5,0,0,0,0,9]}""",
                (client, host) => client.Equipment_Wear(host, null, [5, 0, 0, 0, 0, 9])
            },
            {
                """{"avatar":601,"avatarFrame":701,"nickName":"石+é","type":1}""",
                (client, host) => client.ReviseRoleData(host, null, null, 601, 701, "石+é", 1)
            },
        };

    [Theory, MemberData(nameof(Commands))]
    public void Parameters_stand_in_their_order(string body, Action<ServerSystem, Component> send)
    {
        send(Send, server.Host);

        Assert.Equal(body, server.Sent);
    }

    [Theory]
    // Answer, what the caller hears, what the player sees, whether analytics learns a code.
    [InlineData("data", "reply 5, result 1 accepted", "", false)]
    [InlineData("done", "result 0 accepted", "", false)]
    [InlineData("refused", "result 0", "Something went wrong (20003)", true)]
    [InlineData("refused, event", "result 0", "Something went wrong (20003)", true)]
    [InlineData("nothing to do", "result 0", "", false)]
    [InlineData("expired", "result 0", "Something went wrong (20007), sign in again", true)]
    [InlineData("empty", "result 2", "", false)]
    [InlineData("offline", "result 100", "No connection. Please try again.", false)]
    [InlineData("no JSON", "", "", false)]
    [InlineData("no cipher", "", "", false)]
    public void Every_answer_has_its_ending(string answer, string heard, string shown, bool reported)
    {
        // The command's own number, 10018, means accepted, and other numbers are refusals. An
        // answer named "offline" falls to the last arm, which fails at the transport and has no
        // body to read.
        server.Answer = _ =>
            answer switch
            {
                "data" => FakeServer.Reply(10018, """{"num":5}"""),
                "done" => FakeServer.Reply(10018, ""),
                "refused" => FakeServer.Reply(20003, ""),
                "refused, event" => FakeServer.Reply(20003, "", "活动"),
                "nothing to do" => FakeServer.Reply(20014, ""),
                "expired" => FakeServer.Reply(20007, ""),
                "empty" => FakeServer.Text(""),
                "no JSON" => FakeServer.Text("<html>"),
                "no cipher" => FakeServer.Text("""{"opCode":10018,"body":"AAAA","message":""}"""),
                _ => new("refused", []),
            };
        var calls = new List<string>();

        // Code 0 is heard both for an accepted command without data and for a refused one, so
        // callers have to look at IsAccepted. With data, the reply callback runs before the result
        // callback.
        var command = Send.Raffle_Run(
            server.Host,
            reply => calls.Add($"reply {reply["num"].Int}"),
            result => calls.Add($"result {result.Code}{(result.IsAccepted ? " accepted" : "")}"),
            1
        );
        // Although the fake answers at once, the command stays open until the world advances.
        Assert.True(command.IsRunning);
        server.World.Advance(0.1);

        Assert.False(command.IsRunning);
        // An answer that cannot be parsed or decrypted calls neither callback, yet the command
        // still ends. A caller that waits for a callback hears nothing in that case.
        Assert.Equal(heard, string.Join(", ", calls));
        Assert.Equal(shown, string.Join(", ", server.Shown));
        Assert.Equal(reported, AppData.Instance.errorCodeList.Count == 1);
    }

    [Fact]
    public void The_ping_only_ever_asks_for_a_new_sign_in()
    {
        server.Answer = _ => new("offline", []);
        Send.UpdatePing(server.Host);
        server.World.Advance(0.1);
        server.Answer = _ => FakeServer.Reply(20007, "");
        Send.UpdatePing(server.Host);
        server.World.Advance(0.1);

        // Being offline is passed over in silence. The expired session leads to the new sign-in
        // without the error text that an ordinary command shows for 20007.
        Assert.Equal(["sign in again"], server.Shown);
    }

    [Fact]
    public void A_sign_in_goes_to_its_own_address_without_a_session_and_never_without_a_name()
    {
        Send.SetServerURL(Enums.PublisherType.Tembry, Enums.ServerURLType.Test, false, "audit");
        // Without a user name the request is dropped before it reaches the transport.
        Send.Game_Register(server.Host, "ad", null, null);
        Assert.Empty(server.Requests);

        Send.SetUserName("device");
        Send.Game_Register(server.Host, "ad", null, null);
        // Sign-in uses the address from UseServer, not the game server's, and leaves the session
        // empty although a token has been set.
        Assert.Equal(("http://server/10002", ""), (server.Requests[0].Url, server.Requests[0].Envelope.Session));
        Assert.StartsWith("""{"userName":"device","password":""", server.Sent);

        Send.SetServerURL(Enums.PublisherType.Tembry, Enums.ServerURLType.Test, true, "audit");
        Send.Game_RegisterNew(server.Host, "ad", "player", null, null);
        // With the flag set to true, the name "audit" is sent in place of "device". The text is
        // compared up to here because what follows is not part of this check.
        Assert.StartsWith(
            """{"channelId":"bindId","channelInfo":{"openId":"player","userName":"audit",""",
            server.Sent
        );
    }
}
