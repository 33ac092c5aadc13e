using ZyQ;

namespace Game.Tests.Account;

public sealed class MailTests : IDisposable
{
    private const string Languages = """[{"language":"Thai","content":"สวัสดี"},{"language":"English","content":"Hello"}]""";

    private readonly GameServerSide server = new();

    private static List<Mail> Box => DataManager.GameData.Mail;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Mails_are_read_emptied_and_thrown_away()
    {
        server.Tell(new game.MailInfoNtf { mails = { System(1, 100), System(2, 300, 5), System(3, 200) } });
        Assert.Equal([2L, 3, 1], Box.Select(mail => mail.ServerID));

        // Unread mail isn't lost by a slip of the finger.
        UIEventSystem.DispachEvent(ZyQUIEvent.DelMail, Box[2].ClientID, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.OpenMail, Box[0].ClientID, 10);
        Assert.Equal(2, server.Read<game.OpenMailReq>().id);
        server.Tell(new game.OpenMailAck());
        Assert.Equal([3L, 1, 2], Box.Select(mail => mail.ServerID));

        int client = Box[2].ClientID;
        UIEventSystem.DispachEvent(ZyQUIEvent.AtchMail, client, 10);
        server.Tell(new game.AtchMailAck());
        Assert.Null(Login.MailItem(client));
        Assert.True(Login.HasNewMail());
        Assert.Equal(2, Box.Count);
    }

    /// <summary>On a slow line the first answer comes when the second letter lies open already.</summary>
    [Fact]
    public void Whoever_leafs_on_fast_has_read_both_letters()
    {
        GameScene.BuildScreens();
        server.Tell(new game.MailInfoNtf { mails = { new game.MailInfo { id = 11 }, new game.MailInfo { id = 12 } } });
        var page = ScreenShelf.Of(UIManager.Ins.Object).Open("Prefab/UI/Screens/Mail/Mail").Get<Machine>();
        server.Host.Run(0.1);
        foreach (var mail in Box.ToList())
        {
            page.Variable("mail").TrySetRaw(mail.ClientID);
            page.Send("ReadEvent");
            server.Host.Run(0.1);
        }
        foreach (int letter in new[] { 11, 12 })
        {
            Assert.Equal(letter, server.Read<game.OpenMailReq>().id);
            server.Tell(new game.OpenMailAck());
        }
        Assert.False(Login.HasNewMail());
    }

    [Theory]
    [InlineData(Languages, "Hello")]
    [InlineData("""[{"language":"English"}]""", "Unknow Content")]
    [InlineData("""[{"language":"Thai","content":"x"}]""", """[{"language":"Thai","content":"x"}]""")]
    [InlineData("""{"language":"English"}""", """{"language":"English"}""")]
    [InlineData("""[3, {"language":5}]""", """[3, {"language":5}]""")]
    [InlineData("Just words", "Just words")]
    [InlineData("", "")]
    public void The_host_writes_in_all_languages(string sent, string shown)
    {
        server.Tell(new game.MailInfoNtf { mails = { new game.MailInfo { mailType = game.MailType.MailType_System, content = sent } } });
        Assert.Equal(shown, Box[0].Content);
    }

    [Fact]
    public void Blanks_of_a_template_are_filled()
    {
        var letter = new game.MailInfo { mailType = game.MailType.MailType_Friend, tempId = 3 };
        letter.tempParams.Add(new game.MailParam { key = "", value = "nobody" });
        letter.tempParams.Add(new game.MailParam { key = "/heroid", value = "999" });
        letter.tempParams.Add(new game.MailParam { key = "/guild", value = "Moss" });
        server.Tell(new game.MailInfoNtf { mails = { letter, System(9, 1) } });
        Assert.StartsWith("Moss has taken you in.", Box.First(mail => mail.ServerID == 0).Content);
        Assert.Equal(2, Box.Count);
    }

    private static game.MailInfo System(long id, int time, params int[] attached)
    {
        var mail = new game.MailInfo { id = id, mailType = game.MailType.MailType_System, dateTime = time, title = Languages, content = Languages };
        mail.atchs.AddRange(attached.Select(item => new game.IDNum { ID = item, Num = 1 }));
        return mail;
    }
}
