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

    public static void ClientPreRender() { /*shape*/ }

    public static void RemoveClientCommand(int id) { /*shape*/ }
}
