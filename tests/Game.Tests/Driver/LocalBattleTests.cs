/*
 * Drives whole matches through LocalBattle on a headless host, from the start through loading and
 * the round to leaving. Start asks for a match and WaitForRound runs host frames until it is under
 * way. PlayMatch plays a scripted match and hands back its record and digest trace, which the
 * replay and rejoin tests run again and compare through AssertSame. Much of the state behind this
 * is static, so Dispose resets the scene, and tests that switch the log or the writable folder put
 * them back.
 */
using System.IO;
using System.Runtime.InteropServices;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>The whole road with the game's own content: menu entry, loading, round, end.</summary>
public sealed class LocalBattleTests : IDisposable
{
    private readonly HeadlessHost host;
    private readonly GameManager root;

    /// <summary>
    /// xUnit makes a new instance for each test case, so each one begins with its own host and
    /// scene.
    /// </summary>
    public LocalBattleTests()
    {
        host = FreshGame.Begin();
        root = GameScene.Build();
        host.Frame();
    }

    public void Dispose() => GameScene.Reset();

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.Dungeon)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void Every_mode_loads_and_runs(GameModeType mode)
    {
        Start(mode);
        Assert.NotNull(root.mainPlayer.Alive());
        host.Run(5);
        Assert.Null(StepFaults.First);
        // Five seconds have to give 70 to 80 logic frames, or 14 to 16 a second. A mode that
        // stalls or races falls outside.
        Assert.InRange(GameLogicProcess.FrameCount, 70, 80);
    }

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.Dungeon)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void Matches_follow_each_other_and_leave_nothing_behind(GameModeType mode)
    {
        int objects = 0;
        for (int match = 0; match < 3; match++)
        {
            Start(mode);
            // Numbering has to begin at 1 again in each match, or the match before has left
            // players behind.
            Assert.Equal(1, ActorManager.GetPlayers()[0].serverID);
            host.Run(1);
            // The round ends inside a logic step, which takes its own source of frames away.
            AutoTick.DelayExecute(0.2f, () => root.EndRound(RoundResult.Win));
            // Three seconds are far more than the 0.2 after which the round is ended.
            host.Run(3);
            Assert.True(root.isRoundEnding);
            Assert.False(LocalBattle.IsRunning);
            LocalBattle.Leave();
            host.Run(0.5);
            Assert.Null(root.gameMode);
            Assert.Null(StepFaults.First);
            Assert.Empty(ActorManager.GetPlayers());
            // The count is first taken after the second match, so whatever the first one made once
            // and kept is already in it. The third match then has to come back to the same number.
            if (match == 1)
                objects = CountObjects();
        }
        Assert.Equal(objects, CountObjects());
    }

    [Fact]
    public void A_match_that_runs_refuses_a_second()
    {
        Start(GameModeType.MOBA);
        host.Run(1);
        int frame = GameLogicProcess.FrameCount;
        // The refusal must also leave the running match alone: its mode stays, and its frames go
        // on counting below.
        Assert.False(LocalBattle.Start(GameModeType.ForceRite, 0, AIDifficultyLevel.Novice));
        Assert.True(root.IsMOBAMode);
        host.Run(1);
        Assert.True(GameLogicProcess.FrameCount > frame);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    public void Who_leaves_while_a_match_loads_finds_the_next_one_whole(int frames)
    {
        Assert.True(LocalBattle.Start(GameModeType.MOBA, 0, AIDifficultyLevel.Master, 5));
        // The match is left after one or twelve sixtieths of a second, so loading is broken off at
        // two different points.
        host.Run(frames / 60.0);
        LocalBattle.Leave();
        Log.Kept = true;
        // Take empties the log, so that only errors from the second match are counted below.
        Log.Take();
        Start(GameModeType.ForceRite);
        var map = DataManager.GameData.GetMapConfigById(Battlefields.ForceRite);
        Assert.StartsWith(map.MapRes, root.map.Name);
        // Bytes 8 to 15 of the map's data are compared with maxX and maxY as two ints. That shows
        // the grid in use belongs to the second match and not to the one that was left while
        // loading.
        Assert.Equal(Assets.Load<MapData>("Map/" + map.MapDataRes).data.AsSpan(8, 8), MemoryMarshal.AsBytes<int>([Map.maxX, Map.maxY]));
        Assert.Empty(Log.Take(LogLevel.Error));
        Log.Kept = false;
    }

    [Theory]
    [InlineData("Map/Grid_Arena")]
    [InlineData("Map/Grid_Arena_Nav")]
    public void A_match_on_a_damaged_map_is_called_off(string grid)
    {
        string file = Path.GetTempFileName();
        // The pack holds a single grid of 30 bytes under the name of a real one, and has to take
        // its place once mounted.
        ContentPack.Write(file, new Dictionary<(string, string), byte[]> { [("grid", grid)] = new byte[30] });
        var damaged = ContentPack.Open(file);
        Assets.Mount(damaged);
        Log.Kept = true;
        Log.Take();
        // Start still succeeds, because the damage only comes to light during loading. The match
        // is then called off within the next second, with one error.
        Assert.True(LocalBattle.Start(GameModeType.MOBA, 0, AIDifficultyLevel.Master, 5));
        host.Run(1);
        Assert.Contains("no map", Assert.Single(Log.Take(LogLevel.Error)));
        Log.Kept = false;
        Assert.Null(root.gameMode);
        // Whichever of the two grids is damaged, neither may stay behind.
        Assert.True(Map.CurrentMap is null && NavMap.CurrentMap is null);
        // The pack goes before the last Start, which shows that the same mode loads again with the
        // game's own grid.
        Assets.Unmount(damaged);
        File.Delete(file);
        Start(GameModeType.MOBA);
    }

    [Theory]
    [InlineData(GameModeType.MOBA)]
    [InlineData(GameModeType.ForceRite)]
    [InlineData(GameModeType.AbysmDungeon)]
    public void A_saved_match_replays_to_the_same_digests(GameModeType mode)
    {
        var (record, trace) = PlayMatch(mode);
        string before = Folders.Writable;
        string folder = Directory.CreateTempSubdirectory("match").FullName;
        try
        {
            Folders.Writable = folder;
            // PlayMatch has already left its match, so the record is put back into the static
            // field for SaveBattleRecord to write.
            GameLogicProcess.battleRecord = record;
            GameLogicProcess.SaveBattleRecord("match");
            Assert.True(GameLogicProcess.StartBattleReplay("match"));
            WaitForRound();
            // Twelve seconds for a match of about eight leave the replay time to reach its last
            // frame before the traces are compared.
            host.Run(12, 1f / 30);
            AssertSame(trace);
        }
        finally
        {
            // The replay is stopped before its folder is taken away, even when an assertion
            // failed.
            GameLogicProcess.Stop();
            Folders.Writable = before;
            Directory.Delete(folder, true);
        }
    }

    [Fact]
    public void Who_logs_in_while_he_watches_a_match_stays_himself()
    {
        var (record, _) = PlayMatch(GameModeType.MOBA);
        root.loginServerID = 0;
        var source = new ReplayNetFoker(record);
        GameLogicProcess.foker = source;
        source.Start(null, "", 0, null, false);
        // The login arrives between the replay's Start and Stop. Stop must not put back the 0 that
        // stood there before the replay.
        Login.OnGetUserInfo(new game.UserInfoNtf { userId = 100007 });
        GameLogicProcess.Stop();
        Assert.Equal(100007, root.loginServerID);
    }

    [Fact]
    public void Behind_a_replay_somebody_without_an_account_plays_as_himself()
    {
        var (record, _) = PlayMatch(GameModeType.MOBA);
        root.loginServerID = 0;
        GameLogicProcess.foker = new ReplayNetFoker(record);
        GameLogicProcess.foker.Start(null, "", 0, null, false);
        root.StopBattle();
        root.StartPractice(GameModeType.MOBA);
        Assert.Equal(GameManager.OfflineUserId, root.loginServerID);
    }

    [Fact]
    public void Who_logs_in_while_his_practice_loads_has_a_hero_there_and_is_himself_afterwards()
    {
        Assert.True(LocalBattle.Start(GameModeType.MOBA, DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id, AIDifficultyLevel.Master, 5));
        // The user id changes while the match loads. The hero must still be found for the main
        // player, and leaving must not undo the login.
        Login.OnGetUserInfo(new game.UserInfoNtf { userId = 100007 });
        WaitForRound();
        Assert.NotNull(root.mainPlayer.Alive());
        LocalBattle.Leave();
        Assert.Equal(100007, root.loginServerID);
    }

    [Fact]
    public void Who_comes_back_finds_the_same_battle()
    {
        var (record, trace) = PlayMatch(GameModeType.MOBA);
        root.isPracticeMode = true;
        root.practiceDifficultyLevel = record.difficulty;
        GameLogicProcess.foker = new NetFoker();
        var missed = new game.ReBattleInfo { roomNtf = record.roomData, frameCount = record.replayData.Count };
        // Only frames with commands are sent. The frame count tells how far the battle had come,
        // and the numbers left out have to be run as empty frames.
        missed.reFrames.AddRange(record.replayData.Where(frame => frame.gCmds.Count > 0));
        root.RejoinGameMode(record.roomData, missed);
        float progress = 0;
        for (int i = 0; i < 600 && root.IsLoading(); i++)
        {
            // Progress may stand still but never fall. The loop gives up after 600 frames, and the
            // assertion behind it then fails.
            Assert.True(root.GetLoadingProcess() >= progress);
            progress = root.GetLoadingProcess();
            host.Frame();
        }
        Assert.False(root.IsLoading());
        // Catching up is part of loading: once it ends, all the recorded frames have been run.
        Assert.Equal(record.replayData.Count, GameLogicProcess.FrameCount);
        AssertSame(trace);
    }

    /// <summary>
    /// Counts whole trees, each object with its descendants: one top object with two childless
    /// children gives 3.
    /// </summary>
    private static int CountObjects()
    {
        static int Count(SceneObject at) => 1 + at.Children.Sum(Count);
        return Scene.TopLevel.Sum(Count);
    }

    /// <summary>Eight seconds of a match in which the player walks and strikes, and is torn down again.</summary>
    private (Replay Record, byte[] Trace) PlayMatch(GameModeType mode)
    {
        Start(mode);
        // The record is taken at the start and fills as the match runs. The trace has to be saved
        // before Leave tears the match down.
        var record = GameLogicProcess.battleRecord;
        for (int i = 0; i < 8; i++)
        {
            // The angle is i radians, so each second walks another way. Walking 0.7 and striking
            // 0.3 seconds, eight times, makes the eight seconds.
            GameLogicProcess.AutoMoveStart(new Vec2(MathF.Cos(i), MathF.Sin(i)));
            host.Run(0.7);
            GameLogicProcess.Attack(Vec2.Zero, new Vec2(1, 0));
            host.Run(0.3);
        }
        Assert.Null(StepFaults.First);
        byte[] trace = Trace();
        LocalBattle.Leave();
        return (record, trace);
    }

    private static void AssertSame(byte[] trace)
    {
        Assert.Null(StepFaults.First);
        var steps = DigestTrace.Read(new MemoryStream(trace)).ToList();
        var difference = DigestTrace.FindFirst(steps, DigestTrace.Read(new MemoryStream(Trace())), out int compared);
        Assert.Null(difference);
        // Equal counts rule out a second trace that agrees but ends early, and the lower bound
        // rules out two traces with hardly anything in them.
        Assert.Equal(steps.Count, compared);
        Assert.True(compared > 100);
    }

    private static byte[] Trace()
    {
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    private void Start(GameModeType mode)
    {
        int hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id;
        Assert.True(LocalBattle.Start(mode, hero, AIDifficultyLevel.Master, 5));
        WaitForRound();
    }

    private void WaitForRound()
    {
        // The limit of 1200 frames turns a match that never loads into a failed test instead of an
        // endless loop.
        for (int i = 0; i < 1200 && !LocalBattle.IsRunning; i++)
            host.Frame();
        Assert.True(LocalBattle.IsRunning, "the round never began");
    }
}
