namespace ZyQ;

/// <summary>Commands leave at most once per logic step, in the order the player gave them.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Real time in seconds of the last send.</summary>
    public static double pendingTime;

    public static void SendCommand()
    {
        if (curCommandSortIdx == 0)
            return;
        var root = GameManager.Ins.Alive();
        double now = Clock.RealTime;
        bool stops = mainPlayerMoveStopCmd && root is { mainPlayerImmediatelyStop: true };
        if (!stops && !mainPlayerFirstMoveCmd && (Fix64)now - (Fix64)pendingTime < GameTime.deltaTime)
            return;
        pendingTime = now;
        foreach (var slot in pendingCmds)
        {
            if (slot.valid)
                sortedPendingCmds[slot.sortIdx] = slot;
        }
        bool keepsCopies = root is { playerMoveSmooth: true, immediateDir: true } && CanOperate() && now - lastLogicTime >= root.netDelayThreshold;
        for (int i = 0; i < curCommandSortIdx; i++)
        {
            var slot = sortedPendingCmds[i];
            sortedPendingCmds[i] = null;
            slot.valid = false;
            var cmd = slot.gameCmd;
            if (stops && cmd.ct == game.CmdType.ct_automovestart)
                continue;
            cmd.id = curClientCmdID++;
            SendCmd(cmd);
            if (keepsCopies && cmd.ct is game.CmdType.ct_automovestart or game.CmdType.ct_automovestop)
                clientCommands.Enqueue(GameCmdSerializer.Clone(cmd));
        }
        mainPlayerMoveStopCmd = false;
        mainPlayerFirstMoveCmd = false;
        curCommandSortIdx = 0;
    }

    public static void SendCmd(game.GameCmd cmd) => foker?.AddGameCmd(cmd);
}
