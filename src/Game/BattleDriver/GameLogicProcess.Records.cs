using System.Globalization;
using System.IO;

namespace ZyQ;

/// <summary>Battles kept on disk, and playing them again.</summary>
public static partial class GameLogicProcess
{
    /// <summary>The entry chosen on the replay screen.</summary>
    [Lasts(Until.Exit)] public static ReplayInfo replayInfo;
    [Lasts(Until.Exit)] public static ReplayList replayList;
    public static bool IsReplaying;

    /// <summary>The record that the current battle writes.</summary>
    public static Replay battleRecord;

    /// <summary>Length of the opened record as minutes:seconds.</summary>
    [Lasts(Until.Exit)] public static string curBattleReplyGameTime;

    /// <summary>Share of the record that has been handed out.</summary>
    public static float curFrameFillAmount;
    [Lasts(Until.Exit)] public static int battleRecordframeCount;

    /// <summary>For screens that don't ask the player for one.</summary>
    public static string NewRecordName() => LocalTime(SavedNow()).ToString("yyyy-MM-dd_HH-mm-ss", CultureInfo.InvariantCulture);

    /// <summary>A record of that name is replaced. False when nothing was saved; the player has been told why.</summary>
    public static bool SaveBattleRecord(string battleRecordFileName)
    {
        if (battleRecord is null)
            return false;
        try
        {
            if (!ReplayFiles.IsRecordName(battleRecordFileName))
                throw new ArgumentException("not a name for a record");
            ReplayFiles.Write(ReplayFiles.PathOf(battleRecordFileName), battleRecord);
            if (!OpenReplayListFile())
                replayList = new ReplayList();
            replayList.replayInfos.RemoveAll(info => info.battleRecordFileName == battleRecordFileName);
            replayList.replayInfos.Add(Describe(battleRecordFileName, battleRecord, SavedNow()));
            SaveReplayListFile(true);
            return true;
        }
        catch (Exception e) when (ReplayFiles.IsDamage(e) || e is IOException or UnauthorizedAccessException)
        {
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NoSpace);
            Log.Error($"Failed to serialize. Reason: {e.Message}");
            return false;
        }
    }

    /// <summary>
    /// The folder says what there is; the list only tells about it. So neither damage nor an end between two writes loses a record.
    /// </summary>
    public static bool OpenReplayListFile()
    {
        string path = ReplayFiles.ListPath;
        if (!Directory.Exists(ReplayFiles.Folder))
            return replayList is not null;
        bool wasListed = File.Exists(path);
        try
        {
            if (wasListed)
                replayList = ReplayFiles.ReadList(path);
        }
        catch (Exception e) when (ReplayFiles.IsDamage(e))
        {
            Log.Error($"Failed to deserialize. Reason: {e.Message}");
            ReplayFiles.SetAside(path);
            replayList = new ReplayList();
        }
        var known = replayList ?? new ReplayList();
        if (MatchFolder(known))
        {
            replayList = known;
            SaveReplayListFile(false);
        }
        return replayList is not null;
    }

    public static void SaveReplayListFile(bool isClean)
    {
        if (replayList is null)
            return;
        ReplayFiles.Write(ReplayFiles.ListPath, replayList);
        if (isClean)
            replayList = null;
    }

    public static void DeteleBattleRecord(string battleRecordFileName)
    {
        if (!ReplayFiles.IsRecordName(battleRecordFileName) || !OpenReplayListFile())
            return;
        int at = replayList.replayInfos.FindIndex(info => info.battleRecordFileName == battleRecordFileName);
        if (at < 0)
            return;
        File.Delete(ReplayFiles.PathOf(battleRecordFileName));
        replayList.replayInfos.RemoveAt(at);
        SaveReplayListFile(false);
    }

    public static void GetReplayInfo(int index)
    {
        if (replayList is not null && index >= 0 && index < replayList.replayInfos.Count)
            replayInfo = replayList.replayInfos[index];
    }

    /// <summary>None for a record that is missing or damaged; a damaged one is set aside.</summary>
    public static Replay OpenReplayFile(string battleRecordFileName)
    {
        if (!ReplayFiles.IsRecordName(battleRecordFileName) || !File.Exists(ReplayFiles.PathOf(battleRecordFileName)))
            return null;
        var replay = ReadOrSetAside(ReplayFiles.PathOf(battleRecordFileName));
        if (replay is null)
        {
            if (OpenReplayListFile() && replayList.replayInfos.RemoveAll(info => info.battleRecordFileName == battleRecordFileName) > 0)
                SaveReplayListFile(false);
            return null;
        }
        battleRecordframeCount = replay.replayData.Count;
        int step = replay.roomData.frameTime > 0 ? replay.roomData.frameTime : FRAME_TIME;
        int seconds = (int)((Fix64)battleRecordframeCount * (Fix64)(step / 1000f));
        curBattleReplyGameTime = $"{seconds / 60}:{seconds % 60}";
        return replay;
    }

    public static bool StartBattleReplay(string battleRecordFileName)
    {
        isFrameOutOfSync = false;
        var replay = OpenReplayFile(battleRecordFileName);
        var root = GameManager.Ins;
        if (replay is not null && replay.version == root.Version && replay.buildVersion == root.BuildVersion && replay.resourceVersion == root.ResourceVersion)
        {
            Start(null, false, "", 0, false, replay, true, null);
            // Refused while another battle runs.
            return foker is ReplayNetFoker playing && ReferenceEquals(playing.replayInfo, replay);
        }
        UIManager.Ins.Alive()?.ShowHintUI(HintCode.NoVideo);
        Log.Warn($"{battleRecordFileName} 战斗录像文件不存在或者版本不匹配！");
        return false;
    }

    private static Replay ReadOrSetAside(string path)
    {
        try
        {
            return ReplayFiles.ReadRecord(path);
        }
        catch (Exception e) when (ReplayFiles.IsDamage(e))
        {
            Log.Error($"Failed to deserialize. Reason: {e.Message}");
            ReplayFiles.SetAside(path);
            return null;
        }
    }

    /// <summary>Drops entries without a file and adds files without an entry; true when there were any.</summary>
    private static bool MatchFolder(ReplayList list)
    {
        var files = ReplayFiles.Records();
        // Each file once: damage can make one name of two.
        bool isChanged = list.replayInfos.RemoveAll(info => !files.Remove(info.battleRecordFileName)) > 0;
        string[] unlisted = [.. files];
        StableSort.Sort<string>(unlisted, static (a, b) => SavedAt(a).CompareTo(SavedAt(b)));
        foreach (string name in unlisted)
        {
            if (ReadOrSetAside(ReplayFiles.PathOf(name)) is not { } replay)
                continue;
            list.replayInfos.Add(Describe(name, replay, SavedAt(name)));
            isChanged = true;
        }
        return isChanged;
    }

    private static DateTime SavedAt(string name) => File.GetLastWriteTimeUtc(ReplayFiles.PathOf(name));

    private static ReplayInfo Describe(string name, Replay replay, DateTime savedUtc)
    {
        var room = replay.roomData;
        int userId = replay.mainPlayerId;
        var user = Find(room.rcRed, userId) ?? Find(room.rcBlue, userId) ?? Find(room.rcPink, userId) ?? Find(room.rcGreen, userId) ?? new game.UserGameInfo();
        return new ReplayInfo
        {
            battleRecordFileName = name,
            saveTime = LocalTime(savedUtc).ToString("yyyy-MM-dd-HH:mm:ss", CultureInfo.InvariantCulture),
            playerId = user.userId,
            gameMode = room.gameMode,
            skinId = user.skinId,
            heroId = user.heroId,
            score = user.score,
            heroQuality = user.heroQuality,
            roleIcon = DataManager.GetUserIconRes(user.roleIcon),
            roleName = user.roleName,
            roleFrame = DataManager.GetUserIconRes(Login.roleIconFrame),
        };
    }

    private static DateTime LocalTime(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, Clock.Zone);

    private static game.UserGameInfo Find(List<game.UserGameInfo> roster, int userId) => roster.Find(user => user.userId == userId);
}
