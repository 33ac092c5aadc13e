using System.Security.Cryptography;
using System.Text;
using Protocol;
using Server;

namespace Game.Tests.Servers;

/// <summary>Battles as the server sees them: players who compute nothing, and say what a test wants them to.</summary>
public sealed class BattleTests
{
    private const int Hero = 11000001;

    [Fact]
    public void WhoPlaysAloneIsMatchedAtOnceAndPaidOnce()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        anna.Ask<game.RoleSettingAck>(new game.RoleSettingReq { fightSetting = 1 });
        var match = Match(server, anna, game.GameMode.MOBA);
        Assert.Equal((3, 3), (match.rcRed.Count, match.rcBlue.Count));
        Assert.Equal(5, match.rcRed.Concat(match.rcBlue).Count(static user => user.userId < ZyQ.UserIds.FirstHuman));
        Assert.All([match.rcRed, match.rcBlue], static team => Assert.Equal(3, team.DistinctBy(static user => user.heroId).Count()));

        var (line, room) = Enter(server, anna, match);
        Assert.Equal(1, room.rcRed.Concat(room.rcBlue).Single(user => user.userId == anna.Id).fightSetting);
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 3).Select(_ => line.Take<game.GameFrameNtf>().frameCount));
        var result = Result(room, winner: anna.Id);
        result.team1.Concat(result.team2).First(member => member.userId == anna.Id).kill = int.MaxValue;
        line.Ask<game.GameOverAck>(new game.GameOverReq { binfo = result });
        Assert.Equal(Result(room, anna.Id).winId, line.Take<game.GameOverNtf>().battleResult.binfo.winId);
        var gains = anna.Take<game.GainDataNtf>().gds;
        Assert.Contains(gains, gain => gain.dt == game.DataType.GOLD && gain.dtInt == server.World.Constant.Gold_Victory);
        Assert.Contains(gains, gain => gain.dt == game.DataType.EXP && gain.dtInt == server.World.Constant.ValorArena_Exp.VA_Win);
        Assert.Equal(1 + server.World.Constant.StarIntegral, server.World.Players.Find(anna.Id).Part<Wardrobe>().Heroes[Hero].Stars);

        line.Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, winner: anna.Id) });
        server.Run(2);
        Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
        // Nobody fells thousands in a moment.
        Assert.InRange(server.World.Players.Find(anna.Id).Part<BattleLog>().Heroes[Hero].kill, 0, 5);
    }

    [Fact]
    public void DamagedAccountsWaitForTheLastBattleBeforeTheyAreMended()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var (line, room) = Enter(server, anna, Match(server, anna, game.GameMode.MOBA));
        line.Take<game.GameFrameNtf>();
        server.World.Do(static () => throw new Microsoft.Data.Sqlite.SqliteException("damaged", Store.Corrupt), "reading");
        Assert.False(server.Server.HasToStartAnew);
        line.Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, winner: anna.Id) });
        server.Run(3);
        Assert.True(server.Server.HasToStartAnew);
        Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
    }

    /// <summary>The battle's own line may tell him sooner than the server has looked at its outcome.</summary>
    [Fact]
    public void WhoAsksForTheNextBattleAtOnceHasStillWonThisOne()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var (line, room) = Enter(server, anna, Match(server, anna, game.GameMode.MOBA));
        line.Take<game.GameFrameNtf>();
        line.Send(new game.GameOverReq { binfo = Result(room, winner: anna.Id) });
        var battle = server.World.Battles.Battles.Single();
        for (int i = 0; i < 1000 && !battle.IsOver; i++)
            server.Server.UpdateBattles(0.01);
        Assert.True(battle.IsOver);
        Match(server, anna, game.GameMode.MOBA);
        Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
    }

    [Fact]
    public void ABattleNeedsNoDiskAndIsPaidOnceThereIsOne()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var (line, room) = Enter(server, anna, Match(server, anna, game.GameMode.MOBA));
        line.Take<game.GameFrameNtf>();
        using (server.Lock())
        {
            server.Run(3);
            line.Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, winner: anna.Id) });
            Assert.NotEmpty(line.Take<game.GameOverNtf>().battleResult.binfo.team1);
            server.Run(3);
            Assert.Equal(0, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
        }
        server.Run(3);
        Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(anna.Id).Part<Purse>().Gold);
        Assert.Contains(anna.Take<game.GainDataNtf>().gds, static gain => gain.dt == game.DataType.GOLD);
    }

    [Theory]
    [InlineData(game.GameMode.MOBA, 0, 5, 0)]
    [InlineData(game.GameMode.GANK, 0, 9, 0)]
    [InlineData(game.GameMode.ABYSMGANK, 0, 11, 0)]
    [InlineData(game.GameMode.MOBA, 1, 3, 0)]
    [InlineData(game.GameMode.MOBA, 5, 0, 5)]
    [InlineData(game.GameMode.MOBA, 8, 0, 3)]
    [InlineData(game.GameMode.GANK, 1, 5, 0)]
    [InlineData(game.GameMode.GANK, 3, 0, 2)]
    [InlineData(game.GameMode.GANK, 8, 0, 9)]
    public void WhoWinsMeetsBetterBots(game.GameMode mode, int won, int learners, int masters)
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var player = server.World.Players.Find(anna.Id);
        for (int i = 0; i < won; i++)
            player.Part<Fights>().Learn(mode, BattleVerdict.Win);
        server.World.Gains.Add(player, game.DataType.ADMISSIONTICKET, server.World.Constant.ADModeTicked);
        var match = Match(server, anna, mode);
        var trees = match.rcRed.Concat(match.rcBlue).Concat(match.rcPink).Concat(match.rcGreen)
            .Select(user => server.World.Tables.GetRobotRandomDataInfoByBotID(user.userId)?.DungeonAI).ToList();
        Assert.Equal((learners, masters), (trees.Count(static tree => tree == "AI_Dungeon_Novice"), trees.Count(static tree => tree == "AI_Dungeon_Master")));
    }

    [Theory]
    [InlineData(0, "AI_Abyss_Dabbler")]
    [InlineData(280, "AI_Abyss_Novice")]
    public void WhoLosesAmongLearnersMeetsWeakerBotsUnlessHeWasAway(int secondsAway, string tree)
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var player = server.World.Players.Find(anna.Id);
        var lost = new BattleRecord
        {
            BattleId = "1", Mode = game.GameMode.ABYSMGANK, IsMatch = true, Verdict = BattleVerdict.Defeat, Battle = new game.BattleInfo { time = 300 },
            Member = new game.BattleMember { userId = anna.Id, aiDespositTime = secondsAway },
        };
        for (int i = 0; i < 2; i++)
            server.World.Family<Wages>().Pay(player, lost);
        server.World.Gains.Add(player, game.DataType.ADMISSIONTICKET, server.World.Constant.ADModeTicked);
        var match = Match(server, anna, game.GameMode.ABYSMGANK);
        Assert.Equal(11, match.rcRed.Concat(match.rcBlue).Concat(match.rcPink).Concat(match.rcGreen)
            .Count(user => server.World.Tables.GetRobotRandomDataInfoByBotID(user.userId)?.ADAI == tree));
    }

    [Fact]
    public void WhoFoughtBeforeSkillWasCountedBeginsWithHisVictories()
    {
        var fights = new Fights();
        fights.Learn(game.GameMode.GANK, BattleVerdict.Win);
        var log = new BattleLog();
        foreach (var mode in new[] { game.GameMode.MOBA, game.GameMode.GANK })
            log.Modes.Add(mode, new game.FightEvaluateData { gameMode = mode, count = 90, win = 45 });
        fights.Recall(log);
        Assert.Equal((0.5, 0.2, 0), (fights.SkillIn(game.GameMode.MOBA), fights.SkillIn(game.GameMode.GANK), fights.SkillIn(game.GameMode.FORCERITE)));
    }

    [Fact]
    public void TheMajorityKnowsHowItEnded()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var (lines, room) = Enter(server, players);
        lines[0].Take<game.GameFrameNtf>();
        // The first one lies.
        for (int i = 0; i < 3; i++)
            lines[i].Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, winner: players[i == 0 ? 0 : 1].Id) });
        int winner = Result(room, players[1].Id).winId;
        foreach (var line in lines)
            Assert.Equal(winner, line.Take<game.GameOverNtf>().battleResult.binfo.winId);
    }

    [Fact]
    public void NobodyEndsABattleThatTheOthersStillFight()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var (lines, room) = Enter(server, players);
        server.Run(2);
        lines[0].Send(new game.GameOverReq { binfo = Result(room, winner: players[0].Id) });
        var battle = server.World.Battles.Battles.Single();
        for (int second = 0; second < 20; second++)
        {
            server.Run(1);
            int reported = battle.FrameCount / 15 * 15 - 1;
            lines[1].Send(new game.UploadCrcReq { frameCount = reported, logicCrc = "1" });
            lines[2].Send(new game.UploadCrcReq { frameCount = reported, logicCrc = "1" });
        }
        Assert.False(battle.IsOver);
        for (int i = 1; i < 3; i++)
            lines[i].Send(new game.GameOverReq { binfo = Result(room, winner: players[1].Id) });
        server.Run(9);
        Assert.Equal(Result(room, players[1].Id).winId, lines[0].Take<game.GameOverNtf>().battleResult.binfo.winId);
    }

    /// <summary>Nobody else is there to say who is right. An altered client could win alone, too, and costs the other nothing.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void OfTwoWhoDisagreeEachEndsByHimselfAndIsPaidForWhatHeSaw(int secondsBetween)
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert") };
        var (lines, room) = Enter(server, players);
        server.Run(2);
        lines[0].Send(new game.GameOverReq { binfo = Result(room, winner: players[0].Id) });
        var battle = server.World.Battles.Battles.Single();
        for (int second = 0; second < secondsBetween; second++)
        {
            server.Run(1);
            lines[1].Send(new game.UploadCrcReq { frameCount = battle.FrameCount / 15 * 15 - 1, logicCrc = "1" });
        }
        Assert.False(battle.IsOver);
        lines[1].Send(new game.GameOverReq { binfo = Result(room, winner: players[1].Id) });
        Assert.Equal(Result(room, players[0].Id).winId, lines[0].Take<game.GameOverNtf>().battleResult.binfo.winId);
        Assert.Equal(Result(room, players[1].Id).winId, lines[1].Take<game.GameOverNtf>().battleResult.binfo.winId);
        server.Run(1);
        Assert.True(battle.IsOver);
        Assert.All(players, player => Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(player.Id).Part<Purse>().Gold));
    }

    /// <summary>He has said how it ended and doesn't wait for the others, who see another end.</summary>
    [Fact]
    public void WhoGivesABattleUpIsntPaidForItsEnd()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert") };
        var (lines, room) = Enter(server, players);
        server.Run(2);
        lines[0].Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, winner: players[0].Id) });
        Match(server, players[0], game.GameMode.MOBA);
        lines[1].Send(new game.GameOverReq { binfo = Result(room, winner: players[1].Id) });
        server.Run(1);
        Assert.Equal([0, server.World.Constant.Gold_Victory], Array.ConvertAll(players, player => server.World.Players.Find(player.Id).Part<Purse>().Gold));
    }

    [Fact]
    public void WhoLosesHisLineGetsTheFramesThatHeMissed()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var match = Match(server, anna, game.GameMode.MOBA);
        var (line, room) = Enter(server, anna, match);
        line.Take<game.GameFrameNtf>();
        line.Send(Command(anna.Id));
        server.Run(1);
        line.Dispose();
        server.Run(1);

        var again = server.Connect(anna.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 });
        again.Ask<game.LoginAck>(new game.LoginReq());
        var end = again.Take<game.LoginEndNtf>();
        Assert.Equal((true, match.battlePort, match.token), (end.battleRun, end.battlePort, end.battleToken));
        line = server.Connect(match);
        var answer = line.Ask<game.ReBattleAck>(new game.ReBattleReq { userId = anna.Id, token = match.token, frameCount = 1 });
        Assert.Equal(room.seed, answer.infos.roomNtf.seed);
        Assert.Equal(anna.Id, Messages.Decode<game.GameCmd>(answer.infos.reFrames.Single().gCmds.Single().data).userId);
        Assert.True(answer.infos.frameCount > 20);
        Assert.Equal(answer.infos.frameCount + 1, line.Take<game.GameFrameNtf>().frameCount);

        // All that he missed is much to write: who asks for it all the time has to wait.
        line.Send(new game.ReBattleReq { userId = anna.Id, token = match.token, frameCount = 1 });
        for (int i = 0; i < 20 && !line.IsCut; i++)
            line.Listen();
        Assert.True(line.IsCut);
    }

    /// <summary>The others wait for him, and so does the server.</summary>
    [Fact]
    public void WhoseLineBreaksWhenABattleIsFoundComesBackToIt()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert") };
        var matches = Gather(server, players);
        var lines = Array.ConvertAll(matches, server.Connect);
        var back = new game.ReBattleReq { userId = players[1].Id, token = matches[1].token, frameCount = 1 };
        // The next line may break at once.
        server.Connect(matches[1]).Send(back);
        server.Run(0.1);
        lines[1].Send(back);
        server.Run(0.1);
        lines[0].Send(new game.BattleLoginReq { userId = players[0].Id, token = matches[0].token });
        Assert.Equal(lines[0].Take<game.StartRoomNtf>().seed, lines[1].Take<game.ReBattleAck>().infos?.roomNtf.seed);
        foreach (var line in lines)
            line.Send(new game.LoadFinishReq());
        Assert.Equal([1, 1], Array.ConvertAll(lines, static line => line.Take<game.GameFrameNtf>().frameCount));
    }

    /// <summary>All that was said is kept for those who come back.</summary>
    [Fact]
    public void NobodyMakesABattleTooLongToComeBackTo()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var match = Match(server, anna, game.GameMode.MOBA);
        var (line, _) = Enter(server, anna, match);
        line.Take<game.GameFrameNtf>();
        var idle = new game.GameCmd { userId = anna.Id, ct = game.CmdType.ct_useemoji, chCmd = new game.UseEmojiCmd { emojiId = new string('x', 450) } };
        for (int frame = 0; frame < 300; frame++)
        {
            for (int i = 0; i < 10; i++)
                line.Send(new game.GameCmdReq { data = Messages.Encode(idle) });
            line.Listen();
            server.Run(0.067);
        }
        var back = server.Connect(match).Ask<game.ReBattleAck>(new game.ReBattleReq { userId = anna.Id, token = match.token, frameCount = 1 });
        int said = back.infos.reFrames.Sum(static frame => frame.gCmds.Sum(static command => command.data.Length));
        Assert.InRange(said, 50_000, 330 * (back.infos.frameCount + 1));
    }

    [Fact]
    public void NobodySpeaksForAnotherOrEntersWithAForeignToken()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var match = Match(server, anna, game.GameMode.MOBA);
        var thief = server.Connect(match);
        Assert.Equal(game.ErrorCode.ec_notinbattle, thief.Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = 100009, token = match.token }).ec);
        Assert.Equal(game.ErrorCode.ec_tokeninvalid, thief.Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = anna.Id, token = "guessed" }).ec);
        thief.Send(new game.GameOverReq());
        var (line, _) = Enter(server, anna, match);
        line.Take<game.GameFrameNtf>();
        line.Send(Command(100009));
        line.Send(new game.GameCmdReq { data = [255, 255, 255] });
        line.Send(new game.GameCmdReq { data = Messages.Encode(new game.GameCmd { userId = anna.Id, ct = game.CmdType.ct_move, mvCmd = new game.MoveCmd { pos = new game.Vector2 { x = float.NaN } } }) });
        server.Run(0.5);
        for (int i = 0; i < 5; i++)
            Assert.Empty(line.Take<game.GameFrameNtf>().gCmds);
    }

    [Fact]
    public void WhoLeavesForAnotherBattleHasLostTheFirst()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        server.World.Do(() => server.World.Players.Find(anna.Id).Part<Wardrobe>().Heroes[Hero].Stars = 9, "test");
        var (line, room) = Enter(server, anna, Match(server, anna, game.GameMode.MOBA));
        line.Take<game.GameFrameNtf>();
        line.Dispose();
        var second = Match(server, anna, game.GameMode.MOBA);
        Assert.Equal(8, anna.Take<game.HeroInfoNtf>().heros.Find(static hero => hero.heroId == Hero).stars);
        Assert.Equal(8, second.rcRed.Concat(second.rcBlue).First(user => user.userId == anna.Id).score);
    }

    /// <summary>In the dungeon everybody has an end of his own.</summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(40, true)]
    public void ALineThatBreaksWhenAllOthersAreDoneHasTimeToComeBack(int seconds, bool isOver)
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert") };
        var (lines, room) = Enter(server, players, game.GameMode.GANK);
        server.Run(2);
        lines[1].Dispose();
        var own = new game.GankInfo { member = new game.BattleMember { userId = players[0].Id, heroId = Hero }, crc = room.prvCrc };
        own.crc = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(MessageJson.Write(own))));
        lines[0].Send(new game.GameOverReq { ginfo = own });
        server.Run(seconds);
        Assert.Equal(own.member.userId, lines[0].Take<game.GameOverNtf>().battleResult.ginfo.member.userId);
        var battle = server.World.Battles.Battles.Single();
        Assert.Equal(isOver, battle.IsOver);
        // To an ended battle he can't: no frame would ever come to him there.
        string token = battle.Seats.Single(seat => seat.UserId == players[1].Id).Token;
        var back = server.Connect(new game.MatchOkNtf { token = token, battlePort = server.World.Battles.Port });
        var answer = back.Ask<game.ReBattleAck>(new game.ReBattleReq { userId = players[1].Id, token = token, frameCount = 20 });
        Assert.Equal(isOver ? game.ErrorCode.ec_notinbattle : game.ErrorCode.ec_none, answer.ec);
    }

    [Fact]
    public void WhoNeverLoadsOrNeverComesHoldsNobodyUp()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var matches = Gather(server, players);
        var lines = matches.Take(2).Select(server.Connect).ToArray();
        for (int i = 0; i < 2; i++)
            lines[i].Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = players[i].Id, token = matches[i].token });
        server.Run(31);
        var room = lines[0].Take<game.StartRoomNtf>();
        lines[0].Send(new game.LoadFinishReq());
        server.Run(61);
        Assert.Equal(1, lines[0].Take<game.GameFrameNtf>().frameCount);

        // He comes when all is over, and hears how it ended.
        lines[0].Ask<game.GameOverAck>(new game.GameOverReq { binfo = Result(room, players[0].Id) });
        server.Run(10);
        var late = server.Connect(matches[2]);
        Assert.Equal(game.ErrorCode.ec_battlestarting, late.Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = players[2].Id, token = matches[2].token }).ec);
        late.Send(new game.ReBattleReq { userId = players[2].Id, token = matches[2].token, frameCount = 1 });
        Assert.Equal(Result(room, players[0].Id).winId, late.Take<game.GameOverNtf>().battleResult.binfo.winId);
        server.Run(301);
        Assert.Empty(server.World.Battles.Battles);
    }

    [Theory]
    [InlineData("7", "7", "9", 1, false)]
    [InlineData("7", "9", null, 0, true)]
    public void WhoComputesAnotherBattleIsSentAwayIfOthersAgree(string first, string second, string third, int sentAway, bool isDoubtful)
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var (lines, room) = Enter(server, players);
        server.Run(3);
        string[] reports = [first, second, third];
        for (int i = 0; i < 3; i++)
        {
            if (reports[i] is not null)
                lines[i].Send(new game.UploadCrcReq { frameCount = 14, logicCrc = reports[i] });
        }
        server.Run(11);
        var compared = server.World.Battles.Battles.Single().Reports;
        Assert.Equal((sentAway, isDoubtful), (compared.Differences, compared.IsDoubtful));
        // Whoever may be told another end than he saw learns why.
        foreach (var told in isDoubtful ? players[..2] : players[2..])
            Assert.NotEmpty(told.Take<game.GMNoticeNtf>().notices);
        foreach (var line in lines.Where(static line => !line.IsCut))
            line.Send(new game.GameOverReq { binfo = Result(room, players[0].Id) });
        server.Run(9);
        Assert.Equal(server.World.Constant.Gold_Victory, server.World.Players.Find(players[0].Id).Part<Purse>().Gold);
        // He has counted what he saw, right or not. At home he hears how it is.
        players[0].Heard.Clear();
        players[0].Send(new game.FriendStatusChangeReq { status = game.FriendStatus.fs_online });
        players[0].Send(new game.GamePingReq());
        players[0].Take<game.GamePingAck>();
        Assert.Contains(players[0].Heard, static message => message is game.HeroInfoNtf);
    }

    /// <summary>An older version of the game computes another battle each time.</summary>
    [Fact]
    public void WhoStillDiffersWhenHeHasComeBackIsLeftInPeace()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var (lines, _) = Enter(server, players);
        var seat = server.World.Battles.Battles.Single().Seats.Single(seat => seat.UserId == players[2].Id);
        Report(14);
        Assert.True(lines[2].IsCut);
        lines[2] = server.Connect(new game.MatchOkNtf { battlePort = server.World.Battles.Port });
        Assert.NotNull(lines[2].Ask<game.ReBattleAck>(new game.ReBattleReq { userId = seat.UserId, token = seat.Token, frameCount = 1 }).infos);
        Report(29);
        Assert.False(lines[2].IsCut);
        Assert.Equal(2, server.World.Battles.Battles.Single().Reports.Differences);

        void Report(int frame)
        {
            server.Run(3);
            for (int i = 0; i < 3; i++)
                lines[i].Send(new game.UploadCrcReq { frameCount = frame, logicCrc = i < 2 ? "7" : "9" });
            server.Run(1);
            for (int i = 0; i < 20; i++)
                lines[2].Listen();
        }
    }

    private static game.MatchOkNtf Match(TestServer server, TestPlayer player, game.GameMode mode)
    {
        Assert.Equal(game.ErrorCode.ec_none, player.Ask<game.SingleMatchAck>(new game.SingleMatchReq { gameMode = mode, heroId = Hero }).ec);
        server.Run(1);
        return player.Take<game.MatchOkNtf>();
    }

    private static game.MatchOkNtf[] Gather(TestServer server, TestPlayer[] players, game.GameMode mode = game.GameMode.MOBA)
    {
        foreach (var player in players)
            player.Ask<game.SingleMatchAck>(new game.SingleMatchReq { gameMode = mode, heroId = Hero });
        server.Run(8);
        return Array.ConvertAll(players, static player => player.Take<game.MatchOkNtf>());
    }

    private static (TestPlayer[] Lines, game.StartRoomNtf Room) Enter(TestServer server, TestPlayer[] players, game.GameMode mode = game.GameMode.MOBA)
    {
        var entered = players.Zip(Gather(server, players, mode), (player, match) => (Line: server.Connect(match), player.Id, match.token)).ToArray();
        foreach (var (line, id, token) in entered)
            Assert.Equal(game.ErrorCode.ec_none, line.Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = id, token = token }).ec);
        var lines = Array.ConvertAll(entered, static player => player.Line);
        var room = lines[0].Take<game.StartRoomNtf>();
        foreach (var line in lines)
            line.Send(new game.LoadFinishReq());
        return (lines, room);
    }

    private static (TestPlayer Line, game.StartRoomNtf Room) Enter(TestServer server, TestPlayer player, game.MatchOkNtf match)
    {
        var line = server.Connect(match);
        Assert.Equal(game.ErrorCode.ec_none, line.Ask<game.BattleLoginAck>(new game.BattleLoginReq { userId = player.Id, token = match.token }).ec);
        var room = line.Take<game.StartRoomNtf>();
        line.Send(new game.LoadFinishReq());
        return (line, room);
    }

    private static game.GameCmdReq Command(int userId) =>
        new() { data = Messages.Encode(new game.GameCmd { userId = userId, ct = game.CmdType.ct_gohome }) };

    private static game.BattleInfo Result(game.StartRoomNtf room, int winner)
    {
        var info = new game.BattleInfo { time = 300 };
        info.team1.AddRange(room.rcBlue.Select(static user => new game.BattleMember { userId = user.userId, heroId = user.heroId }));
        info.team2.AddRange(room.rcRed.Select(static user => new game.BattleMember { userId = user.userId, heroId = user.heroId }));
        info.winId = info.team1.Exists(member => member.userId == winner) ? 1 : 2;
        return info;
    }
}
