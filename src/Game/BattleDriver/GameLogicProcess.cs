using Protocol;
using ZyQBase;

namespace ZyQ;

/// <summary>The lockstep driver: it executes numbered frames in strict order, one logic step a frame.</summary>
public static partial class GameLogicProcess
{
    public static bool isOnline;

    /// <summary>The behaviour trees tick by hand in this battle.</summary>
    public static bool isSetBehaviorManulTick;

    public static bool enableAllAITrees;

    /// <summary>False while the battle is paused.</summary>
    public static bool isBattleRun = true;

    /// <summary>A frame broke the sequence; all others are refused until the next start.</summary>
    public static bool isFrameOutOfSync;

    /// <summary>Set while missed frames are executed after a rejoin.</summary>
    public static bool IsFillUpFrame;

    public static bool IsMeFillUpFrame;

    /// <summary>Length of one logic step in milliseconds, as the room sets it.</summary>
    public static int FRAME_TIME = 67;

    public static float frameTimeFloat;

    /// <summary>Logic steps between two sync reports; 0 sends none.</summary>
    public static int UPLOAD_CRC = 1;

    public static NetFoker foker;

    public static int FrameCount => foker is null ? 0 : foker.FrameCount;
    public static int ServerFrameCount => foker is null ? 0 : foker.ServerFrameCount;

    /// <summary>Logic time in milliseconds.</summary>
    public static int NowTime => FrameCount * FRAME_TIME;

    public static bool IsOfflineNetFoker => foker is null or OfflineNetFoker;

    public static bool IsConnected() => foker is not null && foker.IsConnected();

    public static void Start(
        NetEventHandler handler,
        bool online,
        string ip,
        int port,
        bool record,
        Replay replay,
        bool kcp,
        NetEventHandler errhandler)
    { /*shape*/ }

    public static void StartLobby() { /*shape*/ }

    public static void Stop() { /*shape*/ }

    public static void StopBattle() { /*shape*/ }

    public static void InitStartRound(game.StartRoomNtf roomData) { /*shape*/ }

    public static void PauseBattleFrame() { /*shape*/ }

    public static void ResumeBattleFrame() { /*shape*/ }

    public static void ResetBehaviorManulTickEnableFlag() { /*shape*/ }

    public static void SendMsg(IMessage msg) { /*shape*/ }

    /// <summary>Sends the message; the handler takes the answer that comes under the given full name.</summary>
    public static void SendMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler) { /*shape*/ }

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static void Reset() { /*shape*/ }
}
