/*
 * Saves, lists, opens and deletes battle records through GameLogicProcess, and damages files in
 * between to see what survives. The constructor points the static Folders.Writable at a temporary
 * folder, and Dispose puts the former one back. Save builds a small record and writes it under a
 * name; Listed opens the list and returns its names in order. The tests compare these names with
 * the files in the folder.
 */
using System.IO;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Driver;

/// <summary>Records on disk: what goes in comes out, and damage to one file costs that file only.</summary>
public sealed class RecordTests : IDisposable
{
    private readonly TestBattle battle = new();
    /// <summary>
    /// Field initializers run before the constructor's body, so this still gets the folder from
    /// before the switch.
    /// </summary>
    private readonly string before = Folders.Writable;
    private readonly string folder = Directory.CreateTempSubdirectory("records").FullName;

    public RecordTests() => Folders.Writable = folder;

    private string Records => Path.Combine(folder, "BattleRecords");

    public void Dispose()
    {
        Folders.Writable = before;
        battle.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_record_comes_back_whole()
    {
        var written = Save("one", frames: 2700);
        var read = GameLogicProcess.OpenReplayFile("one");
        Assert.Equal(2700, read.replayData.Count);
        Assert.Equal(written.replayData[1].gCmds[0].data, read.replayData[1].gCmds[0].data);
        Assert.Equal(written.roomData.seed, read.roomData.seed);
        Assert.True(read.IsSkipped(5) && !read.IsSkipped(6));
        // 2700 frames of 67 ms are 180.9 seconds, shown as 3 minutes and 0 seconds without
        // padding.
        Assert.Equal("3:0", GameLogicProcess.curBattleReplyGameTime);
    }

    [Fact]
    public void The_list_follows_saves_and_deletes()
    {
        Save("one");
        Save("two");
        Save("one");
        // Saving a name again makes no second entry but moves it to the end.
        Assert.Equal(new[] { "two", "one" }, Listed());
        Assert.Equal(42, GameLogicProcess.replayList.replayInfos[0].heroId);
        GameLogicProcess.DeteleBattleRecord("two");
        // With the list in memory dropped, the next opening has to read the file, which shows that
        // the deletion reached the disk.
        GameLogicProcess.replayList = null;
        Assert.Equal(new[] { "one" }, Listed());
        Assert.False(File.Exists(Path.Combine(Records, "two")));
        // What has no file any more isn't offered.
        File.Delete(Path.Combine(Records, "one"));
        Assert.Empty(Listed());
    }

    [Fact]
    public void No_record_vanishes_from_the_list()
    {
        string list = Path.Combine(Records, "ReplayList.dat");
        Save("one");
        byte[] before = File.ReadAllBytes(list);
        Save("two");
        Save("3wo");
        // One wrong bit gives two entries the same name.
        byte[] bytes = File.ReadAllBytes(list);
        // The entry "two" now reads "3wo", so that name stands twice and the file "two" has no
        // entry. Each record must still be listed once.
        bytes[bytes.AsSpan().IndexOf("two"u8)] = (byte)'3';
        File.WriteAllBytes(list, bytes);
        Assert.Equal(["3wo", "one", "two"], Listed().Order());
        // The program ended between the record and its entry.
        File.WriteAllBytes(list, before);
        Assert.Equal(["3wo", "one", "two"], Listed().Order());
        File.Delete(list);
        GameLogicProcess.replayList = null;
        Assert.Equal(["3wo", "one", "two"], Listed().Order());
    }

    [Theory]
    [InlineData(0, 0)]
    // Behind the mark and the number of entries comes the length of the first text: here it is negative.
    [InlineData(8, 0xff)]
    public void A_damaged_list_is_made_anew_from_the_records(int damagedFrom, byte damage)
    {
        Save("one");
        Save("two");
        string list = Path.Combine(Records, "ReplayList.dat");
        byte[] bytes = File.ReadAllBytes(list);
        bytes.AsSpan(damagedFrom, 4).Fill(damage);
        // In the second case the five bytes are ff ff ff ff 0f. Read seven bits at a time, lowest
        // first, they give -1.
        bytes[damagedFrom + 4] = 0x0f;
        File.WriteAllBytes(list, bytes);
        Assert.Equal(new[] { "one", "two" }, Listed().Order());
        Assert.True(File.Exists(Path.Combine(Records, "ReplayList.dat.damaged")));
        Save("three");
        Assert.Equal(3, Listed().Count());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    [InlineData(-1)]
    public void A_damaged_record_is_set_aside(int keptBytes)
    {
        Save("one");
        Save("two");
        string path = Path.Combine(Records, "two");
        byte[] bytes = File.ReadAllBytes(path);
        // For -1 the length stays and one byte in the middle changes, so the size alone can't give
        // the damage away. The other cases cut the file to 0 or 30 bytes.
        if (keptBytes < 0)
            bytes[bytes.Length / 2] ^= 0x55;
        File.WriteAllBytes(path, keptBytes < 0 ? bytes : bytes[..keptBytes]);
        Assert.False(GameLogicProcess.StartBattleReplay("two"));
        Assert.Equal(new[] { "one" }, Listed());
        Assert.True(File.Exists(path + ".damaged"));
    }

    [Theory]
    [InlineData("../escape")]
    [InlineData("a/b")]
    [InlineData("a\\b")]
    [InlineData("ReplayList.dat")]
    [InlineData("replaylist.DAT")]
    [InlineData("..")]
    [InlineData("")]
    [InlineData(null)]
    public void Only_plain_names_are_taken(string name)
    {
        Save("one");
        Save(name);
        Assert.Equal(new[] { "one" }, Listed());
        // The two files are "one" and the list. The search covers the whole folder because
        // "../escape" would land beside the records, not among them.
        Assert.Equal(2, Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Length);
        Assert.Null(GameLogicProcess.OpenReplayFile(name));
    }

    [Fact]
    public void A_record_of_another_version_is_refused()
    {
        Save("one", change: replay => replay.resourceVersion = "other");
        Assert.False(GameLogicProcess.StartBattleReplay("one"));
        // Another version is no damage: the record is refused but stays in the list.
        Assert.Equal(new[] { "one" }, Listed());
    }

    private static IEnumerable<string> Listed()
    {
        GameLogicProcess.OpenReplayListFile();
        return GameLogicProcess.replayList.replayInfos.Select(info => info.battleRecordFileName);
    }

    private static Replay Save(string name, int frames = 20, Action<Replay> change = null)
    {
        // The versions are those of the running game, so that a replay isn't refused for them. A
        // test that wants another value sets it in change, which runs before the save.
        var replay = new Replay
        {
            buildVersion = GameManager.Ins.BuildVersion,
            resourceVersion = GameManager.Ins.ResourceVersion,
            version = GameManager.Ins.Version,
            mainPlayerId = TestBattle.MainUser,
            roomData = new game.StartRoomNtf { seed = 99, frameTime = 67, rcGreen = { new game.UserGameInfo { userId = TestBattle.MainUser, heroId = 42 } } },
            skippedFrames = { 5 },
        };
        for (int i = 1; i <= frames; i++)
            replay.replayData.Add(new game.GameFrameNtf { frameCount = i, gCmds = { new game.GameCmdReq { data = [8, (byte)i] } } });
        change?.Invoke(replay);
        GameLogicProcess.battleRecord = replay;
        GameLogicProcess.SaveBattleRecord(name);
        return replay;
    }
}
