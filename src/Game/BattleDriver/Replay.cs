using ZyQBase;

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
