namespace ZyQ;

/// <summary>One recorded battle: its room and all its frames.</summary>
public class Replay
{
    public int version;
    public string buildVersion;
    public string resourceVersion;
    public int mainPlayerId;
    public game.StartRoomNtf roomData;
    public List<game.GameFrameNtf> replayData = new();

    /// <summary>Bots of a practice round got their trees by its difficulty.</summary>
    public bool isPractice;
    public AIDifficultyLevel difficulty;

    /// <summary>Numbers of the frames that the battle took while it was paused, rising. The replay passes over them as well.</summary>
    public List<int> skippedFrames = new();

    public void Skip(int frameCount) => skippedFrames.Add(frameCount);

    public bool IsSkipped(int frameCount) => skippedFrames.BinarySearch(frameCount) >= 0;
}

/// <summary>What the list of records shows of one of them.</summary>
public class ReplayInfo
{
    public string battleRecordFileName;

    /// <summary>Local time as yyyy-MM-dd-HH:mm:ss.</summary>
    public string saveTime;
    public int playerId;
    public game.GameMode gameMode;
    public int skinId;
    public int heroId;
    public int score;
    public int heroQuality;
    public string roleIcon;
    public string roleName;
    public string roleFrame;
}

public class ReplayList
{
    public List<ReplayInfo> replayInfos = new();
}
