using ZyQBase;

namespace ZyQ;

/// <summary>Commands of a frame, applied to the heroes of those who gave them.</summary>
public static partial class GameLogicProcess
{
    public static void PorcessPlayerCmd(game.GameCmd cmd) { /*shape*/ }

    public static void GameNoticeNtf(game.GameNoticeNtf msg) { /*shape*/ }

    public static AnimActorBase TestSelectTarget(int camp, FixVector2 point) => default /*shape*/;
}
