using System.IO;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>From the login screen to the menu, and back when the line or the server says so.</summary>
public sealed class LoginTests : IDisposable
{
    private readonly GameServerSide server = new(logsIn: true);

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_newcomer_names_himself_once_and_is_in()
    {
        var asked = server.Read<game.RoleReq>();
        Assert.NotNull(Protocol.AccountToken.Read(asked.token));
        Assert.Equal("", asked.appId);
        server.Tell(new game.RoleAck { ec = game.ErrorCode.ec_norole });
        Assert.True(Login.connectedGameServer);

        UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, "Wren", 10);
        Assert.False(Login.CanCreateRole);
        Assert.Equal("Wren", server.Read<game.CreateRoleReq>().roleName);
        server.Tell(new game.CreateRoleAck { ec = game.ErrorCode.ec_namerepeat });
        Assert.True(Login.CanCreateRole);

        UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, "Wrenna", 10);
        server.Read<game.CreateRoleReq>();
        server.Tell(new game.CreateRoleAck());
        Assert.Equal("Wrenna", Login.roleName);
        server.Read<game.LoginReq>();
        server.Tell(new game.LoginAck());
        server.Tell(new game.UserInfoNtf { userId = 100007, roleName = "Wrenna", level = 2, exp = 130, gold = 50, lastWatchADId = { 0, 9 }, maskTodayAD = { true, false } });
        Assert.Equal((100007, 30, 50), (server.Root.loginServerID, Login.curExp, Login.gold));
        Assert.Equal((false, true, 9), (Login.userData.freeGold, Login.userData.freeToken, Login.userData.adIdForce));
        server.Tell(new game.LoginEndNtf { svrTime = 1_800_000_000, roomId = 0, battleList = { new game.BattleSvrInfo { battleId = "3", battleIP = "127.0.0.1" } } });
        Assert.InRange(Login.GameServerSeconds, 1_800_000_000, 1_800_000_010);
        Assert.Equal("0", Login.roomId);
        var pings = server.Read<game.ReportBattlePingReq>().battlePing;
        Assert.Equal("3", Assert.Single(pings).battleId);
        Assert.InRange(pings[0].battlePing, 1, 460);
        // He is at home by now, and may be typing.
        Assert.False(Login.IsAwaited);
    }

    /// <summary>Counters on screen would run down and up again.</summary>
    [Fact]
    public void The_purse_isnt_empty_until_the_server_has_told_it_anew()
    {
        Login.gold = 500;
        server.Read<game.RoleReq>();
        server.Tell(new game.RoleAck());
        server.Read<game.LoginReq>();
        server.Tell(new game.LoginAck());
        Assert.Equal(500, Login.gold);
    }

    [Fact]
    public void A_refused_login_leaves_an_empty_account_behind()
    {
        DataManager.GameData.Add(new Item { uuid = 1, itemId = 24000011, count = 3 });
        server.Read<game.RoleReq>();
        server.Tell(new game.RoleAck());
        server.Read<game.LoginReq>();
        server.Send(new game.LoginAck { ec = game.ErrorCode.ec_ruby });
        server.Until(() => Login.gameServerNet is null);
        Assert.Empty(DataManager.GameData.Item);
        Assert.False(Login.connectedGameServer);
    }

    [Fact]
    public void A_lost_line_is_made_again_unless_the_player_decides_otherwise()
    {
        server.Read<game.RoleReq>();
        server.Cut();
        Assert.False(Login.connectedGameServer);
        server.Root.ReconnectGameServerWaitTime = 1;

        server.Root.StartConnectGameServerCoroutine();
        Login.GotoLogin();
        server.Host.Run(3);
        Assert.Null(Login.gameServerNet);

        server.Root.StartConnectGameServerCoroutine();
        server.Host.Run(2);
        server.Accept();
        server.Read<game.RoleReq>();
    }

    [Fact]
    public void A_step_of_the_guide_that_meets_a_lost_line_is_told_behind_the_next_login()
    {
        server.Read<game.RoleReq>();
        server.Cut();
        server.Root.ReconnectGameServerWaitTime = 1;
        Login.curTutorialStage = 3;
        UIEventSystem.DispachEvent(ZyQUIEvent.FinishCurTutorialStage);
        Assert.Equal(3, Login.curTutorialStage);
        server.Host.Run(2);
        server.Accept();
        server.Read<game.RoleReq>();
        server.Tell(new game.LoginEndNtf { svrTime = 5 });
        Assert.Equal(4, server.Read<game.GuideStepReq>().guideStep);
        server.Tell(new game.GuideStepAck());
        Assert.False(Login.tutorialReconnectGameServer);
    }

    [Theory]
    [InlineData(game.KickReason.kr_gm, false)]
    [InlineData(game.KickReason.kr_relogin, true)]
    public void Only_a_game_master_ends_the_line_at_once(game.KickReason reason, bool keepsLine)
    {
        server.Read<game.RoleReq>();
        server.Send(new game.GameServerKickNtf { kr = reason });
        server.Until(() => !Login.connectedGameServer);
        Assert.Equal(keepsLine, Login.gameServerNet is not null);
    }

    [Fact]
    public void The_key_stays_the_same_and_only_its_player_can_read_it()
    {
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        try
        {
            OwnAccount.Reset();
            Folders.Writable = folder;
            string mine = OwnAccount.Key.Write();
            Assert.Equal(mine, Again());
            // While another program holds the file he plays as somebody else, but his account isn't lost by it.
            using (File.Open(Path.Combine(folder, "account.key"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
                Assert.NotEqual(mine, Again());
            Assert.Equal(mine, Again());
            // Servers that know him by what programs before this one sent them find him by it.
            File.WriteAllText(Path.Combine(folder, "account.token"), "a secret\n");
            var token = Protocol.AccountToken.Read(OwnAccount.TokenFor(new System.Net.IPEndPoint(System.Net.IPAddress.Loopback, 1)));
            Assert.True(token.Follows(Protocol.AccountToken.HashOf("a secret")));
            Assert.False(token.Follows(Protocol.AccountToken.HashOf("another")));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, "account.key")));
        }
        finally
        {
            OwnAccount.Reset();
            Folders.Writable = "";
            Directory.Delete(folder, recursive: true);
        }

        static string Again()
        {
            OwnAccount.Reset();
            return OwnAccount.Key.Write();
        }
    }

    /// <summary>Or the server would take him for a thief until the old hour comes again.</summary>
    [Fact]
    public void Numbers_of_tokens_grow_also_when_the_clock_is_set_back()
    {
        var place = new System.Net.IPEndPoint(System.Net.IPAddress.Loopback, 1);
        Prefs.SetText("Account:Number", long.MaxValue.ToString(System.Globalization.CultureInfo.InvariantCulture)[..^1]);
        long first = Protocol.AccountToken.Read(OwnAccount.TokenFor(place)).Number;
        Assert.Equal(first + 1, Protocol.AccountToken.Read(OwnAccount.TokenFor(place)).Number);
    }
}
