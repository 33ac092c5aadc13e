using ZyQBase;

namespace ZyQ;

/// <summary>Battles kept on disk, and playing them again.</summary>
public static partial class GameLogicProcess
{
    /// <summary>The entry chosen on the replay screen.</summary>
    public static ReplayInfo replayInfo;

    public static ReplayList replayList;
    public static bool IsReplaying;

    /// <summary>The record that the current battle writes.</summary>
    public static Replay battleRecord;

    /// <summary>Length of the opened record as minutes:seconds.</summary>
    public static string curBattleReplyGameTime;

    /// <summary>Share of the record that has been handed out.</summary>
    public static float curFrameFillAmount;

    public static int battleRecordframeCount;

    public static void SaveBattleRecord(string battleRecordFileName) { /*shape*/ }

    public static bool OpenReplayListFile() => default /*shape*/;

    public static void SaveReplayListFile(bool isClean) { /*shape*/ }

    public static void DeteleBattleRecord(string battleRecordFileName) { /*shape*/ }

    public static void GetReplayInfo(int index) { /*shape*/ }

    public static Replay OpenReplayFile(string battleRecordFileName) => default /*shape*/;

    public static bool StartBattleReplay(string battleRecordFileName) => default /*shape*/;
}
