using Server;

namespace Game.Tests.Servers;

public sealed class LoginTests
{
    [Fact]
    public void ALoginBringsTheAccountInOrderAndEndsWithTheClock()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        using var again = server.Connect(anna.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 });
        again.Heard.Clear();
        again.Send(new game.LoginReq());
        for (int i = 0; i < 200 && !again.Heard.Exists(static message => message is game.LoginEndNtf); i++)
            again.Listen();

        Assert.IsType<game.LoginAck>(again.Heard[0]);
        var info = Assert.IsType<game.UserInfoNtf>(again.Heard[1]);
        Assert.Equal(("Anna", anna.Id, 1), (info.roleName, info.userId, info.level));
        var heroes = Assert.IsType<game.HeroInfoNtf>(again.Heard[2]);
        Assert.Contains(heroes.heros, hero => hero.heroId == info.lastHeroId && heroes.skins.Exists(skin => skin.skinId == hero.defSkinId));
        Assert.Equal((int)server.Date.ToUnixTimeSeconds(), again.Heard.OfType<game.LoginEndNtf>().Single().svrTime, 1.0);
        Assert.Equal(game.KickReason.kr_relogin, anna.Take<game.GameServerKickNtf>().kr);
        server.Run(1.1);
        anna.Listen();
        Assert.True(anna.IsCut);
    }

    [Fact]
    public void AnAccountIsThereAfterTheProcessWasKilled()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        server.World.DoAndTell(() => server.World.Gains.Give(server.World.Players.Find(anna.Id), Gains.Gold, 70), "gift");
        Assert.Equal(70, anna.Take<game.GainDataNtf>().gds.Single().dtInt);
        server.Crash();
        var again = server.Connect(anna.Key);
        again.Enter();
        Assert.Equal(anna.Id, again.Id);
        Assert.Equal(70, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
    }

    [Theory]
    [InlineData("", game.ErrorCode.ec_nameillegal)]
    [InlineData("  ", game.ErrorCode.ec_nameillegal)]
    [InlineData("<b>Anna</b>", game.ErrorCode.ec_nameillegal)]
    [InlineData("An\u200Bna", game.ErrorCode.ec_nameillegal)]
    [InlineData("Annaannaannaanna", game.ErrorCode.ec_nameillegal)]
    [InlineData("bErT", game.ErrorCode.ec_namerepeat)]
    [InlineData("Anna", game.ErrorCode.ec_none)]
    [InlineData("天使", game.ErrorCode.ec_none)]
    public void NamesAreTakenOnceAndCanBeRead(string name, game.ErrorCode expected)
    {
        using var server = new TestServer();
        server.Join("Bert");
        var anna = server.Connect();
        anna.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 });
        Assert.Equal(expected, anna.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = name }).ec);
    }

    [Fact]
    public void AForgottenLineNeitherSpeaksForAPlayerNorLetsHimInBehindABan()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var forgotten = server.Connect(anna.Key);
        forgotten.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 });
        var again = server.Connect(anna.Key);
        again.Enter();
        Assert.Equal(game.ErrorCode.ec_system, forgotten.Ask<game.OpenMailAck>(new game.OpenMailReq { id = 1 }).ec);
        server.Server.Tell("bar Anna 10 enough");
        Assert.Equal(game.ErrorCode.ec_user_black, forgotten.Ask<game.LoginAck>(new game.LoginReq()).ec);
        Assert.Empty(server.World.Players.Online);
    }

    [Fact]
    public void WhoHasNotLoggedInGetsAnswersAndNothingElse()
    {
        using var server = new TestServer();
        var stranger = server.Connect();
        Assert.Equal(game.ErrorCode.ec_system, stranger.Ask<game.OpenMailAck>(new game.OpenMailReq { id = 1 }).ec);
        Assert.Equal(game.ErrorCode.ec_system, stranger.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = "Anna" }).ec);
        Assert.Equal(game.ErrorCode.ec_tokeninvalid, stranger.Ask<game.LoginAck>(new game.LoginReq()).ec);
        Assert.Equal(game.ErrorCode.ec_version, stranger.Ask<game.RoleAck>(new game.RoleReq { token = "x" }).ec);
        Assert.Empty(server.World.Players.AllIds());
    }
}
