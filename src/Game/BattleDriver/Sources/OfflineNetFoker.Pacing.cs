namespace ZyQ;

/// <summary>Makes the frames of a local battle, one every frame time.</summary>
public class OfflineNetFoker : NetFoker
{
    private const int TutorialFrames = 10;

    /// <summary>A machine that slept must not come back to hours of battle.</summary>
    private const ulong LongestGap = 5000;

    protected bool bFirstRun = true;

    /// <summary>Frames flow only from 2 on; in the tutorial the first pause and resume open the gate.</summary>
    protected int step;
    protected double curJitterTime;
    protected float jitterTime;
    protected ulong tickTime;
    protected int frameCount = 1;
    protected ulong lastTime;
    protected ulong ticker;
    protected List<game.GameCmd> cmds = new();
    protected bool bIsRun = true;

    private static ulong NowMs => (ulong)(Clock.RealTime * 1000 + 0.001);

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp)
    {
        base.Start(handler, ip, port, errhandler, kcp);
        bFirstRun = true;
        if (GameManager.Ins.Alive() is { IsNovice: true })
        {
            step = 0;
            bIsRun = false;
            for (int i = 0; i < TutorialFrames; i++)
                MakeFrame();
        }
        else
        {
            step = 2;
        }
        OnconnectedHandler?.Invoke(null, null);
    }

    public override void Tick()
    {
        // The battle begins when it is there to be seen, not when its loading did.
        if (GameManager.Ins.Alive()?.IsLoading() == true)
            bFirstRun = true;
        else
            Run();
    }

    public override bool Run()
    {
        if (!bIsRun || step <= 1)
            return true;
        ulong elapsed = Elapsed(ref bFirstRun, ref lastTime);
        ticker += elapsed;
        if (GameManager.Ins.Alive() is { simulateNetDelayJitter: true } root)
        {
            RunWithJitter(root);
            return true;
        }
        for (ulong length = (ulong)GameLogicProcess.FRAME_TIME; ticker >= length; ticker -= length)
            MakeFrame();
        return true;
    }

    public override void PauseFrame()
    {
        bIsRun = false;
        step++;
    }

    public override void ResumeFrame()
    {
        bIsRun = true;
        step++;
        // The pause itself is no time of the battle.
        bFirstRun = true;
    }

    /// <summary>A copy, since later input writes into the same command again.</summary>
    public override void AddGameCmdImp(game.GameCmd cmd) => cmds.Add(GameCmdSerializer.Clone(cmd));

    /// <summary>Real milliseconds since the last call; none at the first.</summary>
    internal static ulong Elapsed(ref bool first, ref ulong last)
    {
        ulong now = NowMs;
        ulong elapsed = first || now < last ? 0 : Math.Min(now - last, LongestGap);
        first = false;
        last = now;
        return elapsed;
    }

    private void MakeFrame()
    {
        var fm = new game.GameFrameNtf { frameCount = frameCount++ };
        foreach (var cmd in cmds)
            fm.gCmds.Add(new game.GameCmdReq { data = GameCmdSerializer.Serialize(cmd) });
        cmds.Clear();
        AddFrame(fm);
    }

    private void RunWithJitter(GameManager root)
    {
        if (ticker < tickTime)
            return;
        serverTime.SetGamePing(ticker);
        tickTime = (ulong)GameLogicProcess.FRAME_TIME;
        double now = Clock.RealTime;
        if (now - curJitterTime >= jitterTime)
        {
            curJitterTime = now;
            jitterTime = EngineRandom.Range(root.simulateNetDelayJitterTimeRange.X, root.simulateNetDelayJitterTimeRange.Y);
            tickTime = (ulong)Math.Max(1, EngineRandom.Range(root.simulateNetDelayJitterRange.X, root.simulateNetDelayJitterRange.Y));
        }
        MakeFrame();
        ticker = 0;
    }
}
