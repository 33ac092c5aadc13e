namespace ZyQ;

/// <summary>Keeps the main player's drawn hero moving while frames are late.</summary>
public static partial class GameLogicProcess
{
    private const double StallBeforePrediction = 1;

    public static double lastClientCommandTime;

    /// <summary>Copies of sent move commands that have not come back yet, oldest first.</summary>
    public static Queue<game.GameCmd> clientCommands = new();
    public static FixVector2 mainpos;
    public static FixVector2 renderMoveDirection;

    /// <summary>Where the drawn main player belongs while it stands: its logic place after each step, its first step once a move was ordered.</summary>
    public static FixVector2 mainPlayerTargetRenderPos;

    public static void ClientPreRender()
    {
        var root = GameManager.Ins.Alive();
        double now = Clock.RealTime;
        if (!isBattleRun || IsReplaying || IsAwaitingOthers || now - lastLogicTime < StallBeforePrediction || root is not { playerMoveSmooth: true, immediateDir: true })
            return;
        // Nobody can order a step of the dead or the stunned, nor of one who holds a beam.
        if (root.mainPlayer.Alive() is not { IsAlive: true, isInUnusualState: false } me || me.skillLaser.Alive() is not null)
            return;
        if ((Fix64)(now - lastClientCommandTime) >= GameTime.deltaTime)
        {
            lastClientCommandTime = now;
            PredictPosition(me);
        }
        if (mainpos == FixVector2.zero)
            return;
        var drawn = me.Transform.Position;
        var goal = new Vec3((float)mainpos.x, (float)mainpos.y, drawn.Z);
        me.Transform.Position = Vec3.Lerp(drawn, goal, Clock.SmoothFrameTime * me.curSpeed);
    }

    public static void RemoveClientCommand(int id)
    {
        if (clientCommands.Count > 0 && clientCommands.Peek().id == id && GameManager.Ins.Alive() is { playerMoveSmooth: true, immediateDir: true })
            clientCommands.Dequeue();
    }

    private static void PredictPosition(Player me)
    {
        while (clientCommands.TryDequeue(out var cmd))
        {
            if (cmd.ct == game.CmdType.ct_automovestop)
                renderMoveDirection = FixVector2.zero;
            else if (cmd.ct == game.CmdType.ct_automovestart)
                renderMoveDirection = Point(cmd.asmCmd?.dir);
        }
        var step = (Fix64)me.curSpeed * GameTime.deltaTime * (Fix64)me.speedRate;
        mainpos = new FixVector2(me.Transform.Position) + renderMoveDirection * step;
        // He is past his first step, which would draw him back to it.
        mainPlayerTargetRenderPos = me.LogicPos;
        int tests = 0;
        me.StaticCollisionDetection(FixVector2.zero, ref mainpos, ref tests, 1);
        me.PrePlayAnim(renderMoveDirection, renderMoveDirection != FixVector2.zero ? ACTION.WALK : ACTION.IDLE);
    }

    private static void ResetPrediction()
    {
        clientCommands = new Queue<game.GameCmd>();
        renderMoveDirection = FixVector2.zero;
        mainpos = FixVector2.zero;
        mainPlayerTargetRenderPos = FixVector2.zero;
        lastClientCommandTime = 0;
    }
}
