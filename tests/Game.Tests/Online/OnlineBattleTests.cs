using System.IO;
using System.Threading;
using Protocol;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>Two whole clients and a battle server on this machine, over real sockets.</summary>
public sealed class OnlineBattleTests : IDisposable
{
    private const int Ann = 100001;
    private const int Ben = 100002;
    private const float Drawn = 1f / 60;

    private static readonly ClientProcess[] processes = [new("ann"), new("ben")];

    private readonly game.StartRoomNtf room = Room();
    private readonly BattleServer server;
    private readonly List<dynamic> clients = [];

    public OnlineBattleTests() => server = new BattleServer(room);

    public void Dispose()
    {
        foreach (var client in clients)
            client.Close();
        server.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Both_clients_play_the_same_battle_also_behind_a_lost_connection(bool kcp)
    {
        var (ann, ben) = Begin(kcp);
        Play(4);
        Assert.Equal([Ann, Ben], Speakers());
        AssertSame(ann, ben);

        int lostAt = server.Frames.Count;
        server.Cut(Ben);
        server.IsDown = true;
        // The first attempt fails, too.
        Play(5);
        Assert.True(server.Frames.Count - ben.FrameCount > 50);
        // Nobody has to sit a wait of twenty seconds out.
        server.IsDown = false;
        Until(() => server.Returns.Count > 0, 3);
        Assert.InRange(server.Returns[0], lostAt - 5, lostAt + 5);
        Assert.Equal(kcp, (bool)ben.UsesDatagrams);
        Until(() => ben.FrameCount >= server.Frames.Count - 3);
        Play(3);
        AssertSame(ann, ben);
        Assert.True(server.Compared > 100);
        Assert.Equal(0, server.Differences);
    }

    /// <summary>A server lets nobody come back twice in one second, and attempts are few.</summary>
    [Fact]
    public void A_line_that_breaks_again_at_once_is_tried_when_the_server_lets_him_in()
    {
        var (_, ben) = Begin(kcp: false);
        Play(2);
        server.Cut(Ben);
        Until(() => server.Returns.Count == 1);
        int back = server.Frames.Count;
        Until(() => ben.FrameCount >= back);
        server.Cut(Ben);
        Until(() => server.Returns.Count == 2);
        Assert.InRange(server.Frames.Count - back, 16, 60);
    }

    [Fact]
    public void Who_has_loaded_sees_whom_he_will_meet_until_all_have()
    {
        var ann = Start(0, Ann, false);
        var ben = Start(1, Ben, false);
        // He loads no further, however long hers takes to come.
        Until(() => ben.HasBattle);
        clients.Remove(ben);
        Until(() => ann.IsPlaying);
        Play(2);
        Assert.Equal("Loading", ann.Screen);
        clients.Add(ben);
        Until(() => server.HasStarted);
        Until(() => ann.Screen == "Battle", 2);
    }

    [Theory]
    [InlineData(game.GameMode.MOBA, 900001)]
    [InlineData(game.GameMode.GANK, 800004)]
    [InlineData(game.GameMode.ABYSMGANK, 1000001)]
    public void Who_starts_the_game_anew_comes_back_into_his_battle(game.GameMode mode, int map)
    {
        (room.gameMode, room.mapId) = (mode, map);
        if (mode == game.GameMode.GANK)
        {
            // Everybody for himself: there is but one side.
            room.rcRed.AddRange(room.rcBlue);
            room.rcBlue.Clear();
        }
        var (ann, ben) = Begin(kcp: true);
        Play(4);
        ben.Close();
        clients.Remove(ben);
        ben = Start(1, Ben, true);
        Until(() => ben.IsPlaying && ben.FrameCount >= server.Frames.Count - 3);
        Assert.Equal([1], server.Returns);
        Play(3);
        AssertSame(ann, ben);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_line_lost_while_missed_frames_are_caught_up_splits_no_battle(bool kcp)
    {
        var (ann, ben) = Begin(kcp);
        Play(10);
        ben.Close();
        clients.Remove(ben);
        ben = Start(1, Ben, kcp);
        ben.IsSlow = true;
        Until(() => ben.FrameCount > 20);
        Assert.True(ben.FrameCount < server.Frames.Count - 50);
        server.Cut(Ben);
        Until(() => server.Returns.Count == 2 && ben.IsPlaying && ben.FrameCount >= server.Frames.Count - 3);
        ben.IsSlow = false;
        Play(3);
        AssertSame(ann, ben);
        // What he had already, he didn't ask for again.
        Assert.True(server.Returns[1] > 100);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_lets_go_of_the_stick_while_he_is_away_stands_afterwards(bool beginsAnew)
    {
        var (_, ben) = Begin(kcp: false);
        ben.Walk(1, 0.1f);
        Until(() => ben.IsWalking);
        server.Cut(Ben);
        ben.LetGo();
        if (beginsAnew)
        {
            ben.Close();
            clients.Remove(ben);
            ben = Start(1, Ben, false);
        }
        Until(() => server.Returns.Count > 0 && ben.IsPlaying && ben.FrameCount >= server.Frames.Count - 3);
        Until(() => !ben.IsWalking, 1);
    }

    [Fact]
    public void Who_does_nothing_is_played_by_a_bot_until_he_stirs()
    {
        var (ann, ben) = Begin(kcp: false);
        ann.IdleTime = ben.IdleTime = 5;
        for (int i = 0; i < 8 * 60; i++)
        {
            if (i % 60 == 0)
                ann.Walk(1, 0);
            Frame();
        }
        Assert.Equal((false, true), ((bool)ann.HasBot, (bool)ben.HasBot));
        ben.Walk(1, 0);
        Until(() => !ben.HasBot, 1);
        Play(2);
        AssertSame(ann, ben);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_somebody_played_before_does_not_show_in_the_battle(bool leaves)
    {
        var ann = Start(0, Ann, false, practises: true, leaves: leaves);
        var ben = Start(1, Ben, false);
        Until(() => ann.IsPlaying && ben.IsPlaying && server.HasStarted);
        Play(20);
        AssertSame(ann, ben);
    }

    [Fact]
    public void A_battle_server_without_datagrams_is_reached_over_tcp()
    {
        server.CloseDatagrams();
        Begin(kcp: true);
        Play(1);
        Assert.Equal([Ann, Ben], Speakers());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_gets_no_datagrams_any_more_goes_on_over_tcp_within_seconds(bool isTold)
    {
        var (ann, ben) = Begin(kcp: true);
        Play(3);
        if (isTold)
            server.CloseDatagrams();
        else
            server.LoseDatagrams();
        Until(() => server.Returns.Count == 2, 9);
        Play(3);
        AssertSame(ann, ben);
    }

    [Fact]
    public void A_lost_connection_ends_the_battle_only_with_the_servers_verdict_or_behind_the_last_attempt()
    {
        var (ann, ben) = Begin(kcp: false);
        Play(1);
        server.EndBattle();
        // The verdict has arrived, but is still unread when the line breaks.
        Thread.Sleep(200);
        server.Cut(Ann);
        Until(() => ann.HasSettlement);
        Assert.Empty(server.Returns);

        server.IsDown = true;
        server.Cut(Ben);
        Play(30);
        Assert.True(ben.HasBattle);
        Until(() => !ben.HasBattle, 15);
        Assert.Equal(3, ((string[])ben.TakeLog()).Count(static line => line.StartsWith("OnConnectLost")));
        // In between he has knocked, in vain.
        Assert.True(server.Refused > 3);
        Assert.True(ben.Shows("The network is unsteady"));
        Assert.False(ben.IsPlaying);
    }

    [Fact]
    public void Who_leaves_while_the_server_is_away_knocks_no_more()
    {
        var (_, ben) = Begin(kcp: false);
        server.IsDown = true;
        server.Cut(Ben);
        Play(5);
        int knocks = server.Refused;
        Play(5);
        Assert.True(server.Refused > knocks);
        ben.Leave();
        Play(1);
        knocks = server.Refused;
        Play(5);
        Assert.Equal(knocks, server.Refused);
    }

    [Fact]
    public void What_a_server_says_out_of_turn_splits_no_battle()
    {
        var (ann, ben) = Begin(kcp: false);
        Play(2);
        server.Cut(Ben);
        Until(() => server.Returns.Count == 1);
        Play(1);
        var ahead = new game.ReBattleAck { infos = new game.ReBattleInfo { frameCount = 5000 } };
        foreach (IMessage notice in new IMessage[]
        {
            new game.LobbyUserLeaveNtf { userId = Ann },
            new game.StartRoomNtf { mapId = 1, gameMode = game.GameMode.MOBA },
            new game.BattleFailedNtf(),
            ahead,
            new game.MatchOkNtf { battleIP = "127.0.0.1", battlePort = 1 },
        })
        {
            server.Say(Ben, Protocol.Frame.Write(notice));
        }
        // Nobody handles these.
        for (int i = 0; i < 60; i++)
            server.Say(Ben, Protocol.Frame.Write(new game.GameCmdReq { data = [] }));
        Play(5);
        AssertSame(ann, ben);
        Assert.InRange(server.Frames.Count - (int)ben.FrameCount, 0, 4);
    }

    [Fact]
    public void A_server_that_falls_silent_is_asked_for_its_frames()
    {
        var (ann, ben) = Begin(kcp: false);
        Play(2);
        server.IsSilent = true;
        Until(() => server.Returns.Count == 2, 17);
        Until(() => server.Returns.Count == 4, 17);
        server.IsSilent = false;
        Until(() => ann.FrameCount >= server.Frames.Count - 3 && ben.FrameCount >= server.Frames.Count - 3);
        Play(3);
        AssertSame(ann, ben);
        Assert.Equal(4, server.Returns.Count);
    }

    [Fact]
    public void A_room_that_was_left_before_it_opened_stays_shut()
    {
        var ann = Start(0, Ann, false);
        Until(() => server.IsAdmitted(Ann));
        clients.Remove(ann);
        Start(1, Ben, false);
        Until(() => server.IsAdmitted(Ben));
        // The notice has arrived, but is still unread.
        Thread.Sleep(200);
        ann.Leave();
        clients.Add(ann);
        Play(1);
        Assert.False(ann.HasBattle);
    }

    /// <summary>Also behind a battle whose verdict he didn't wait for.</summary>
    [Fact]
    public void A_server_that_is_not_there_is_tried_for_a_while()
    {
        var (ann, ben) = Begin(kcp: false);
        server.KeepsVerdict = true;
        ann.Win();
        Play(1);
        ann.Leave();
        ben.Close();
        clients.Remove(ben);
        ann.TakeLog();
        var notice = server.NoticeFor(Ann);
        notice.battlePort = 1;
        ann.OnMatch(Messages.Encode(notice));
        Play(20);
        Assert.False(ann.Shows("The network is unsteady"));
        Until(() => ann.Shows("The network is unsteady"), 10);
        string[] log = ann.TakeLog();
        Assert.InRange(log.Count(static line => line.StartsWith("connect to")), 15, 30);
        Assert.DoesNotContain(log, static line => line.StartsWith("已经发送 GameOverReq"));
    }

    [Fact]
    public void Refusals_and_kicks_are_explained()
    {
        var stranger = Start(0, 100009, false);
        Until(() => stranger.Shows("You are not part of this battle any more"));
        var liar = Start(1, Ben, false, notice => notice.token = "guessed");
        Until(() => liar.Shows("The server could not confirm who you are"));
        Assert.False(stranger.HasBattle || liar.HasBattle);
        stranger.Close();
        liar.Close();
        clients.Clear();

        var (ann, ben) = Begin(kcp: false);
        server.Kick(Ann, game.KickReason.kr_relogin);
        Until(() => ann.Shows("Your account is being used on another device"));
        Assert.True(ann.HasBattle);
        Frame();
        ann.Confirm();
        server.Kick(Ben, game.KickReason.kr_gameover);
        Until(() => ben.Shows("This battle is over already"));
        Assert.False(ben.HasBattle || ben.IsConnected);
        server.Kick(Ann, game.KickReason.kr_gm);
        Until(() => ann.Shows("A game master has disconnected you"));
        Assert.False(ann.HasBattle || ann.IsConnected);
    }

    private static game.StartRoomNtf Room()
    {
        var room = new game.StartRoomNtf { frameTime = 67, uploadCrc = 1, seed = 7, mapId = 900001, gameMode = game.GameMode.MOBA };
        room.rcRed.Add(new game.UserGameInfo { userId = Ann, roleName = "Ann", heroId = 11000001, heroQuality = 1 });
        room.rcRed.Add(new game.UserGameInfo { userId = 11, roleName = "Bot", heroId = 11000002, heroQuality = 1 });
        room.rcBlue.Add(new game.UserGameInfo { userId = Ben, roleName = "Ben", heroId = 11000002, heroQuality = 1 });
        room.rcBlue.Add(new game.UserGameInfo { userId = 12, roleName = "Bot", heroId = 11000001, heroQuality = 1 });
        return room;
    }

    private (dynamic Ann, dynamic Ben) Begin(bool kcp)
    {
        var ann = Start(0, Ann, kcp);
        var ben = Start(1, Ben, kcp);
        Until(() => ann.IsPlaying && ben.IsPlaying && server.HasStarted);
        return (ann, ben);
    }

    /// <summary>A client that has just been told of its match.</summary>
    private dynamic Start(int process, int userId, bool kcp, Action<game.MatchOkNtf> change = null, bool practises = false, bool leaves = true)
    {
        dynamic client = processes[process].Start(userId, kcp);
        clients.Add(client);
        if (practises)
            client.Practise(leaves);
        var notice = server.NoticeFor(userId);
        change?.Invoke(notice);
        client.OnMatch(Messages.Encode(notice));
        return client;
    }

    private void Frame()
    {
        server.Update(Drawn);
        foreach (var client in clients)
        {
            client.Frame(Drawn);
            Assert.Null((string)client.Fault);
        }
        // The network threads need real time.
        Thread.Sleep(2);
    }

    private void Until(Func<bool> condition, int seconds = 60)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            if (condition())
                return;
            Frame();
        }
        Assert.Fail(string.Join('\n', clients.SelectMany(static client => (string[])client.TakeLog()).TakeLast(60)));
    }

    /// <summary>Both players walk and strike.</summary>
    private void Play(int seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            for (int who = 0; who < clients.Count && i % 20 == 0; who++)
            {
                if (i % 60 == 40)
                    clients[who].Attack();
                else
                    clients[who].Walk(MathF.Cos(i + who), MathF.Sin(i + who));
            }
            Frame();
        }
    }

    private IEnumerable<int> Speakers() => server.Frames.SelectMany(static frame => frame.gCmds)
        .Select(static command => Messages.Decode<game.GameCmd>(command.data).userId).Distinct().Order();

    private static void AssertSame(dynamic one, dynamic other)
    {
        byte[] left = one.Trace();
        byte[] right = other.Trace();
        Assert.Null(DigestTrace.FindFirst(DigestTrace.Read(new MemoryStream(left)), DigestTrace.Read(new MemoryStream(right)), out int compared));
        Assert.True(compared > 50, $"{compared} steps compared");
    }
}
