using ZyQBase;

namespace ZyQ;

/// <summary>Frames on their way from the server into the source.</summary>
public static partial class GameLogicProcess
{
    public static game.GameFrameNtf PopFrame() => foker?.GetGameFrame();

    public static void RecvFrame(game.GameFrameNtf fm) { /*shape*/ }

    /// <summary>Feeds the frames missed while the connection was down; empty ones fill the gaps.</summary>
    public static void FillupFrames(game.ReBattleInfo reBattleInfo) { /*shape*/ }
}
