using System.Text.Json;
using game;

namespace Protocol.Tests;

public class TextTests
{
    [Fact]
    public void Json_holds_every_field_in_the_order_of_the_schema()
    {
        var info = new GankInfo { time = 3, crc = "旧\"", member = new BattleMember { mvp = true, score = "1.5", honors = { 1, 2 } } };
        string text = MessageJson.Write(info);

        Assert.StartsWith("{\"member\":{\"userId\":0,\"roleName\":\"\",", text);
        Assert.Contains("\"mvp\":true", text);
        Assert.Contains("\"honors\":[1,2]", text);
        Assert.EndsWith("},\"time\":3,\"rank\":0,\"dateTime\":0,\"crc\":\"旧\\\"\"}", text);
        Assert.Equal("{\"pos\":null}", MessageJson.Write(new MoveCmd()));
    }

    [Fact]
    public void Log_text_leaves_out_what_lets_others_in()
    {
        var messages = new IMessage[]
        {
            new MatchOkNtf { token = "SECRET", battleIP = "shown" },
            new LoginEndNtf { battleToken = "SECRET" },
            new RoleReq { token = "SECRET", deviceId = "SECRET", imei = "SECRET", idfa = "SECRET", mac = "SECRET" },
        };
        foreach (var message in messages)
        {
            Assert.Contains("SECRET", MessageJson.Write(message));
            Assert.DoesNotContain("SECRET", MessageJson.WriteForLog(message));
        }
        Assert.Contains("shown", MessageJson.WriteForLog(messages[0]));
    }

    [Fact]
    public void The_number_file_names_every_message_both_ways()
    {
        using var file = JsonDocument.Parse(MessageIds.ToJson());
        var names = file.RootElement.GetProperty("MsgItoa").EnumerateObject().ToDictionary(p => p.Value.GetString()!, p => short.Parse(p.Name));
        var ids = file.RootElement.GetProperty("MsgAtoi").EnumerateObject().ToDictionary(p => p.Name, p => p.Value.GetInt16());

        Assert.Equal(MessageIds.All.Length, names.Count);
        Assert.Equal(names.OrderBy(n => n.Key), ids.OrderBy(n => n.Key));
        Assert.DoesNotContain((short)0, ids.Values);
        Assert.All(ids.Keys, name => Assert.Equal(name, Messages.Create(name)!.GetType().FullName));
    }
}
