using System.Text;
using Protocol;

namespace Tests;

public class SocketFrameTests
{
    [Fact]
    public void A_frame_starts_with_its_length_and_command()
    {
        var frame = SocketFrame.Write((int)ServerCommand.SocketBinding, new string('x', 64));
        Assert.Equal("00 44 00 00 2E E1".Replace(" ", ""), Convert.ToHexString(frame, 0, 6));
        Assert.Equal(70, frame.Length);
    }

    // The network cuts the stream wherever it likes.
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    [InlineData(1000)]
    [InlineData(100_000)]
    public void Frames_come_out_whole_and_in_order_whatever_the_reads(int read)
    {
        string[] sent =
        [
            "first",
            "",
            new string('z', 3000),
            "{\"opCode\":12002}",
            new string('y', SocketFrame.LongestBody),
        ];
        var stream = sent.SelectMany((text, i) => SocketFrame.Write(i, text)).ToArray();

        var reader = new SocketFrameReader();
        var got = new List<string>();
        foreach (var part in stream.Chunk(read))
        {
            reader.Add(part);
            while (reader.Next(out int command, out var body))
            {
                Assert.Equal(got.Count, command);
                got.Add(Encoding.UTF8.GetString(body));
            }
        }
        Assert.Equal(sent, got);
    }

    [Theory]
    [InlineData("0003AABBCC")]
    [InlineData("FFFF00002EE1")]
    public void A_length_that_cannot_be_ends_the_stream(string bytes)
    {
        var reader = new SocketFrameReader(longest: 4096);
        reader.Add(Convert.FromHexString(bytes));
        Assert.Throws<InvalidDataException>(() => reader.Next(out _, out _));
    }
}
