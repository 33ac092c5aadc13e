/*
 * Pins down the frame format: four bytes of total length, a flag byte and two bytes of message
 * number, the numbers big-endian, then the body, deflated when the flag is 1. The first tests take
 * a NetworkPacket to bytes and back, or hand UnSerialize bytes that it must refuse. Others feed
 * bytes to the connector through OnClientReceiveEvent and read the outcome from the rig's
 * Messages, Errors and PingAcks. Each test gets a new Rig, whose constructor loads the static
 * number map again; the tests rely on that, as one of them replaces it.
 */
using System.IO;
using Protocol;
using ZyQ;

namespace Game.Tests.Net;

public class PacketTests
{
    private readonly Rig rig = new();

    /// <summary>
    /// The header takes seven bytes, so a body of 512 gives a frame of 519, and the length field
    /// counts the header too.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 0)]
    [InlineData(512, 519, 0)]
    public void Bodies_up_to_the_limit_travel_as_they_are(int body, int total, int flag)
    {
        var frame = new NetworkPacket("game.LoginReq", new byte[body]).Serialize();

        Assert.Equal(total, frame.Length);
        Assert.Equal(total, BigEndianUIntHelper.ParseToInt32(frame, 0));
        Assert.Equal(flag, frame[4]);
        Assert.Equal(NetworkPacket.msgidmap.MsgAtoi["game.LoginReq"], BigEndianUIntHelper.ParseToShort(frame, 5));
        Assert.Equal(body, NetworkPacket.UnSerialize(frame).ProtoObjectSerialize.Length);
    }

    [Fact]
    public void A_longer_body_is_deflated_and_comes_back()
    {
        var sent = new game.BattleLoginReq { token = new string('ü', 400) };
        var frame = new NetworkPacket("game.BattleLoginReq", Messages.Encode(sent)).Serialize();

        Assert.Equal(1, frame[4]);
        Assert.True(frame.Length < 200);
        Assert.Equal(sent.token, ((game.BattleLoginReq)NetworkPacket.UnSerialize(frame).UnSerialize()).token);
    }

    [Fact]
    public void A_damaged_deflated_body_never_becomes_a_message()
    {
        var sent = new game.ReBattleInfo();
        for (int i = 0; i < 300; i++)
            sent.reFrames.Add(new game.GameFrameNtf { frameCount = i * 7919 });
        var whole = new NetworkPacket("game.ReBattleInfo", Messages.Encode(sent)).Serialize();
        for (int length = whole.Length - 1; length >= NetworkPacket.PackHeaderLength; length -= 3)
        {
            var cut = whole[..length];
            // The length is set to fit the cut, so that the frame isn't refused for its size and
            // the damage reaches the inflating.
            BigEndianUIntHelper.ToBytes(length).CopyTo(cut, 0);
            var packet = NetworkPacket.UnSerialize(cut);
            if (packet != null)
                Assert.Throws<WireException>(() => packet.UnSerialize());
        }
    }

    [Fact]
    public void A_small_frame_cannot_inflate_without_end()
    {
        // One zero byte over the limit; zeros deflate to very little. Inflate returns its
        // complaint as text instead of throwing.
        var body = Zlib.Deflate(new byte[Frame.MostBytes + 1]);
        Assert.Contains("more than", Zlib.Inflate(body, 0, body.Length, new MemoryStream()));
    }

    /// <summary>
    /// By row: flag 2, twice; a number not in the map; lengths 0 and 6, less than the header of 7;
    /// a length that is -1 as a signed number; a length of 8 with seven bytes there; flag 1 with
    /// nothing to inflate.
    /// </summary>
    [Theory]
    [InlineData("0000000702FFFF")]
    [InlineData("00000007020001")]
    [InlineData("00000007007FFF")]
    [InlineData("00000000000001")]
    [InlineData("00000006000001")]
    [InlineData("FFFFFFFF000001")]
    [InlineData("00000008000001")]
    [InlineData("00000007010001")]
    [InlineData("0000000D01000178BB00000001")] // deflated with a dictionary that nobody has
    public void Refused_frames_give_no_packet(string hex) => Assert.Null(NetworkPacket.UnSerialize(Convert.FromHexString(hex)));

    [Fact]
    public void The_number_file_is_read_by_its_sections()
    {
        var map = NetworkPacket.DeserializeMsgIdMap(
            "{\"MsgItoa\":{\"-1\":\"game.A\",\"5\":7},\"MsgAtoi\":{\"game.A\":-1,\"game.B\":\"12\",\"game.C\":1.5}}");

        // The entry 5 is left out as its value isn't a string. In MsgAtoi the text 12 and the
        // fraction 1.5 both become 0.
        Assert.Equal("game.A", Assert.Single(map.MsgItoa).Value);
        Assert.Equal(-1, map.MsgAtoi["game.A"]);
        Assert.Equal(0, map.MsgAtoi["game.B"]);
        Assert.Equal(0, map.MsgAtoi["game.C"]);
        NetworkPacket.Use(map);
        Assert.Equal("0000000700FFFF", Convert.ToHexString(new NetworkPacket("game.A", []).Serialize()));
        var fault = Assert.Throws<InvalidOperationException>(() => new NetworkPacket("game.LoginReq", []).Serialize());
        Assert.Equal("NetworkPacket->Serialize PacketContent == null; _ProtoObjectName = game.LoginReq", fault.Message);
        Assert.ThrowsAny<Exception>(() => NetworkPacket.DeserializeMsgIdMap("{\"MsgItoa\":{\"5\":\"a\",\"5\":\"b\"}}"));
        Assert.ThrowsAny<Exception>(() => NetworkPacket.DeserializeMsgIdMap("{\"MsgItoa\":{\"40000\":\"a\"}}"));
    }

    [Fact]
    public void Frames_are_put_together_however_they_are_cut()
    {
        var stream = new List<byte>();
        for (int i = 0; i < 40; i++)
            stream.AddRange(Frame.Write(new game.BattleLoginReq { userId = i, token = new string('t', i * 37) }));
        stream.AddRange(Frame.Write(new game.GamePingAck()));
        var bytes = stream.ToArray();
        foreach (int piece in new[] { 1, 3, 7, 1000, bytes.Length })
        {
            for (int at = 0; at < bytes.Length; at += piece)
            {
                var part = bytes[at..Math.Min(bytes.Length, at + piece)];
                rig.Connector.OnClientReceiveEvent(part, part.Length);
            }
            while (rig.Work())
            {
            }
            Assert.Equal(Enumerable.Range(0, 40), rig.Messages.Select(m => ((game.BattleLoginReq)m).userId));
            rig.Messages.Clear();
        }
        Assert.Equal(5, rig.PingAcks);
    }

    [Fact]
    public void A_refused_frame_is_skipped_and_the_next_one_arrives()
    {
        // Both give their true length, 9 and 8 bytes, so the reader can step over them to the next
        // frame.
        var unknown = Convert.FromHexString("00000009007FFF0102");
        var badFlag = Convert.FromHexString("0000000805000101");
        byte[] bytes = [.. unknown, .. badFlag, .. Frame.Write(new game.LoadingNtf { process = 9 })];
        rig.Connector.OnClientReceiveEvent(bytes, bytes.Length);
        rig.Settle(5);
        Assert.Equal(9, ((game.LoadingNtf)Assert.Single(rig.Messages)).process);
    }

    /// <summary>
    /// The rows are 6, below the header's size, then -16 as a signed number, and 67108865, one more
    /// than 64 MiB. With such a length the start of the next frame can't be found.
    /// </summary>
    [Theory]
    [InlineData("00000006000001")]
    [InlineData("FFFFFFF0000001")]
    [InlineData("04000001000001")]
    public void An_impossible_length_ends_the_connection_with_one_error(string hex)
    {
        var bytes = Convert.FromHexString(hex);
        rig.Connector.OnClientReceiveEvent(bytes, bytes.Length);
        rig.Settle(5);
        Assert.Equal([SocketError.MessageSize], rig.Errors);
    }

    [Fact]
    public void Hostile_frames_neither_stop_nor_fill_the_client()
    {
        var (milliseconds, bytes) = HostileFrames.Feed(100_000);
        Assert.InRange(milliseconds, 0, 2000);
        Assert.InRange(bytes, 0, 2L * Frame.MostBytes);
    }

    [Fact]
    public void A_message_nobody_can_read_or_handle_is_told_in_its_turn()
    {
        rig.Clear();
        // 0x08 announces a number and then ends, so the body can't be read; the empty body can,
        // but has no handler. Each throw takes its message off the queue.
        rig.Handler(new NetworkPacket("game.LoadingNtf", [0x08]));
        rig.Handler(new NetworkPacket("game.LoadingNtf", []));
        Assert.Equal("ProcessMsg obj:game.LoadingNtf", Assert.Throws<InvalidOperationException>(rig.ProcessMessages).Message);
        Assert.Equal("ProcessMsg name:game.LoadingNtf", Assert.Throws<InvalidOperationException>(rig.ProcessMessages).Message);
        Assert.True(rig.IsMsgQueueEmpty());
        rig.ProcessMessages();
    }
}
