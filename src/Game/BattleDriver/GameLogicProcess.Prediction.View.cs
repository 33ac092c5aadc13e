using ZyQBase;

namespace ZyQ;

/// <summary>Keeps the main player's drawn hero moving while frames are late.</summary>
public static partial class GameLogicProcess
{
    public static double lastClientCommandTime;

    /// <summary>Copies of sent move commands that have not come back yet, oldest first.</summary>
    public static Queue<game.GameCmd> clientCommands = new();

    public static FixVector2 mainpos;
    public static FixVector2 renderMoveDirection;

    /// <summary>Where the drawn main player belongs while it stands: its logic place after each step, its first step once a move was ordered.</summary>
    public static FixVector2 mainPlayerTargetRenderPos;

    public static void ClientPreRender() { /*shape*/ }

    public static void RemoveClientCommand(int id) { /*shape*/ }
}
