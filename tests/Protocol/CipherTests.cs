using System.Text;
using Protocol;

namespace Tests;

public class CipherTests
{
    static readonly AES_Crypt crypt = new("0123456789abcdef", "fedcba9876543210");

    [Theory]
    [InlineData("", "PEks7dlUzDg/PT7pPnKEhA==")]
    [InlineData("{}", "f3rN9DP8r0PBKc2hb0pA6g==")]
    [InlineData("""{"index":203}""", "AwJDWfPFSw+rcMG/Dzgozw==")]
    [InlineData(
        """{"session":"tok","opCode":12001}""",
        "wHghJmR+loOCt7cefFQmQUaiKC1VHbjOmOSgmGeMMGBxxz76lF0/nlKKqGoxx52e"
    )]
    public void Texts_are_encrypted_to_known_bytes(string plain, string cipher)
    {
        Assert.Equal(cipher, crypt.AesEncrypt(plain));
        Assert.Equal(plain, crypt.AesDecrypt(cipher));
    }

    [Fact]
    public void A_request_is_one_compact_object_in_a_fixed_order()
    {
        var text = ServerEnvelope.Request(10038, "tok", """{"index":203}""", crypt);
        Assert.Equal(
            """{"opCode":10038,"session":"tok","body":"AwJDWfPFSw+rcMG/Dzgozw=="}""",
            Encoding.UTF8.GetString(text)
        );
        Assert.Equal(new RequestText(10038, "tok", "AwJDWfPFSw+rcMG/Dzgozw=="), ServerEnvelope.ReadRequest(text));
    }

    [Theory]
    [InlineData("""{"opCode":10008,"body":"abc","message":""}""", 10008, "abc", true)]
    [InlineData("""{"opCode":"10008","body":""}""", 10008, "", true)]
    [InlineData("""{"opCode":20014,"body":"","message":""}""", 20014, "", false)]
    [InlineData("""{"body":""}""", null, "", false)]
    public void An_empty_reply_is_only_accepted_with_its_own_number(
        string text,
        int? opCode,
        string body,
        bool accepted
    )
    {
        var reply = ServerEnvelope.ReadReply(Encoding.UTF8.GetBytes(text))!;
        Assert.Equal((opCode, body, accepted), (reply.OpCode, reply.Body, reply.IsAccepted));
    }

    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    [InlineData("{\"opCode\":10008}")]
    [InlineData("{\"opCode\":10008,\"body\":{}}")]
    [InlineData("{\"opCode\":10008,\"body\":\"\\ud800\"}")]
    public void Anything_else_is_no_reply(string text) =>
        Assert.Null(ServerEnvelope.ReadReply(Encoding.UTF8.GetBytes(text)));
}
