using game;

namespace Protocol.Tests;

public class EncodingTests
{
    [Fact]
    public void Every_message_is_written_and_read_as_an_independent_serialiser_does()
    {
        var random = new RandomMessages(7);
        foreach (var (_, name) in MessageIds.All)
        {
            for (int i = 0; i < 12; i++)
            {
                var message = random.Next(name);
                string text = MessageJson.Write(message);
                byte[] body = Messages.Encode(message);

                Assert.Equal(Convert.ToHexString(IndependentCodec.Encode(message)), Convert.ToHexString(body));
                Assert.Equal(text, MessageJson.Write(IndependentCodec.Decode(message.GetType(), body)));
                var decoded = Messages.Decode(name, body);
                Assert.Equal(message.GetType(), decoded.GetType());
                Assert.Equal(text, MessageJson.Write(decoded));
                Assert.Equal(text, MessageJson.Write(message.Clone()));
            }
        }
    }

    public static TheoryData<IMessage, string> Written => new()
    {
        { new LoginReq(), "" },
        { new LoginAck { ec = ErrorCode.ec_none }, "" },
        { new LoginAck { ec = ErrorCode.ec_system }, "08FFFFFFFFFFFFFFFFFF01" },
        { new game.Vector2(), "" },
        { new game.Vector2 { x = -0f, y = 1 }, "150000803F" },
        { new MoveCmd { pos = new game.Vector2() }, "0A00" },
        { new MoveCmd(), "" },
        { new GameCmdReq { data = [] }, "0A00" },
        { new BattleLoginReq { token = null! }, "" },
        { new BattleMember { honors = { 0, 0, 5 } }, "800100800100800105" },
        { new BattleMember { useritem = { new BattleMember.UseritemEntry { key = 3, value = 2 } } }, "FA010408031002" },
    };

    [Theory]
    [MemberData(nameof(Written))]
    public void Defaults_are_left_out_and_what_is_set_is_written(IMessage message, string hex) =>
        Assert.Equal(hex, Convert.ToHexString(Messages.Encode(message)));

    public static TheoryData<string, string, string> Read => new()
    {
        // a packed run, and single elements mixed with it
        { "game.BattleMember", "8201030000058001078201020108", "800100800100800105800107800101800108" },
        // the second of two values wins
        { "game.LoadProcessReq", "08010802", "0802" },
        // a record that comes twice is merged
        { "game.MoveCmd", "0A050D0000803F0A051500000040", "0A0A0D0000803F1500000040" },
        // unknown fields of every kind come after the known ones, in their order
        { "game.LoadProcessReq", "9A060201029106010203040506070808058B0608018C06950601020304", "08059A06020102910601020304050607088B0608018C06950601020304" },
        // numbers wider than the field are cut
        { "game.LoadProcessReq", "0885808080F0FFFFFFFF01", "0805" },
    };

    [Theory]
    [MemberData(nameof(Read))]
    public void What_was_read_is_written_again(string name, string hex, string expected)
    {
        var message = Messages.Decode(name, Convert.FromHexString(hex));

        Assert.Equal(expected, Convert.ToHexString(Messages.Encode(message)));
        Assert.Equal(expected, Convert.ToHexString(Messages.Encode(message.Clone())));
    }

    [Theory]
    [InlineData("game.LoadProcessReq", "08", "ends within a number")]
    [InlineData("game.LoadProcessReq", "0880", "ends within a number")]
    [InlineData("game.LoadProcessReq", "08FFFFFFFFFFFFFFFFFFFF01", "longer than ten bytes")]
    [InlineData("game.BattleLoginReq", "1205414243", "past the end")]
    [InlineData("game.BattleLoginReq", "12FFFFFFFF0F", "past the end")]
    [InlineData("game.BattleLoginReq", "12FFFFFFFFFFFFFFFFFF01", "past the end")]
    [InlineData("game.Vector2", "0D0000", "ends within a field")]
    [InlineData("game.MoveCmd", "0A020D0000803F", "ends within a field")]
    [InlineData("game.LoadProcessReq", "0D01000000", "field 1 has wire type 5")]
    [InlineData("game.LoadProcessReq", "0A0101", "field 1 has wire type 2")]
    [InlineData("game.LoadProcessReq", "0001", "no field begins")]
    [InlineData("game.LoadProcessReq", "1E", "no field begins")]
    [InlineData("game.LoadProcessReq", "1308", "ends within a number")]
    [InlineData("game.LoadProcessReq", "13", "a group has no end")]
    [InlineData("game.LoginAck", "088F4E", "No wire-value is mapped to the enum game.ErrorCode: 9999")]
    [InlineData("game.RedPointNtf", "0A02080A", "No wire-value is mapped to the enum game.RedPoint: 10")]
    [InlineData("game.Nothing", "", "no message is called game.Nothing")]
    public void A_bad_body_gives_no_message(string name, string hex, string error)
    {
        var fault = Assert.Throws<WireException>(() => Messages.Decode(name, Convert.FromHexString(hex)));
        Assert.Contains(error, fault.Message);
    }

    [Fact]
    public void A_value_outside_its_enumeration_is_not_written()
    {
        var fault = Assert.Throws<WireException>(() => Messages.Encode(new LoginAck { ec = (ErrorCode)9999 }));
        Assert.StartsWith("No wire-value is mapped to the enum ", fault.Message);
    }

    [Fact]
    public void Absent_fields_read_as_empty_texts_and_lists_and_no_record()
    {
        var ack = Messages.Decode<StartRoomNtf>([]);
        Assert.Equal("", ack.prvCrc);
        Assert.Empty(ack.rcRed);
        Assert.Null(Messages.Decode<MoveCmd>([]).pos);
    }

    [Fact]
    public void A_copy_shares_nothing_with_its_original()
    {
        var command = new GameCmd { userId = 5, mvCmd = new MoveCmd { pos = new game.Vector2 { x = 1 } } };
        var copy = command.Clone();
        command.mvCmd.pos.x = 2;
        Assert.Equal(1, copy.mvCmd!.pos!.x);
    }

    [Fact]
    public void A_small_body_cannot_fill_the_memory()
    {
        var records = new byte[2 * (WireReader.MostEntries + 1)];
        for (int i = 0; i < records.Length; i += 2)
            records[i] = 0x12;
        Assert.Throws<WireException>(() => Messages.Decode<GameFrameNtf>(records));

        // The list of honours as one packed run of zeros.
        byte[] run = [0x82, 0x01, 0xC1, 0x84, 0x3D, .. new byte[WireReader.MostEntries + 1]];
        Assert.Throws<WireException>(() => Messages.Decode<BattleMember>(run));
    }
}
