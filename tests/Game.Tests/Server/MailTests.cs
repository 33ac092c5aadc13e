using Server;

namespace Game.Tests.Servers;

public sealed class MailTests
{
    [Fact]
    public void AttachmentsComeOnceAndTheMailIsGone()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var world = server.World;
        var mail = new game.MailInfo { mailType = game.MailType.MailType_System, title = "A gift", atchs = { new game.IDNum { ID = Gains.Gold, Num = 50 } } };
        world.DoAndTell(() => world.Family<MailFamily>().Post(world.Players.Find(anna.Id), mail), "test");
        long id = anna.Take<game.GainDataNtf>().gds.Single().mail.id;

        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.OpenMailAck>(new game.OpenMailReq { id = id }).ec);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = id }).ec);
        Assert.Equal((game.DataType.GOLD, 50), anna.Take<game.GainDataNtf>().gds.Select(static g => (g.dt, g.dtInt)).Single());
        Assert.Equal(game.ErrorCode.ec_mail_notexist, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = id }).ec);
        Assert.Equal(50, world.Players.Find(anna.Id).Part<Purse>().Gold);
    }

    [Fact]
    public void AFullMailboxLosesNoGifts()
    {
        using var server = new TestServer();
        var world = server.World;
        var client = server.Join("Anna");
        var anna = world.Players.Find(client.Id);
        int welcome = anna.Part<Mailbox>().Mails.Single().atchs.Find(static gift => gift.ID == Gains.Gold).Num;
        for (int i = 0; i < world.Constant.MaxMails; i++)
            world.Do(() => world.Family<MailFamily>().Post(anna, new game.MailInfo { atchs = { new game.IDNum { ID = Gains.Gold, Num = 1 } } }), "test");
        // She has them all before her, until a login tells her anew.
        Assert.Equal((world.Constant.MaxMails + 1, 0), (anna.Part<Mailbox>().Mails.Count, anna.Part<Purse>().Gold));
        client.Ask<game.LoginAck>(new game.LoginReq());
        Assert.Equal((world.Constant.MaxMails, welcome), (client.Take<game.MailInfoNtf>().mails.Count, anna.Part<Purse>().Gold));
        Assert.Equal(welcome, client.Take<game.UserInfoNtf>().gold);
    }

    [Fact]
    public void AnAnswerThatFailsHalfwayChangesNothing()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var world = server.World;
        // Nothing that can be owned has the second id.
        var mail = new game.MailInfo { atchs = { new game.IDNum { ID = Gains.Gold, Num = 50 }, new game.IDNum { ID = 5, Num = 1 } } };
        world.DoAndTell(() => world.Family<MailFamily>().Post(world.Players.Find(anna.Id), mail), "test");
        Assert.Equal(game.ErrorCode.ec_system, anna.Ask<game.AtchMailAck>(new game.AtchMailReq { id = 2 }).ec);
        Assert.Equal(0, world.Players.Find(anna.Id).Part<Purse>().Gold);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.OpenMailAck>(new game.OpenMailReq { id = 2 }).ec);
    }
}
