using ZyQBase;

namespace ZyQ;

/// <summary>Hands out the frames of a record, seen by the player who made it.</summary>
public class ReplayNetFoker : NetFoker
{
    protected int origMainPlayerId;
    protected bool bFirstRun = true;
    protected bool bIsRun = true;
    protected int frameCount;
    protected ulong lastTime;
    protected ulong ticker;

    public ReplayNetFoker(Replay replay) => replayInfo = replay;

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp) { /*shape*/ }

    public override void Stop() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override bool Run() => default /*shape*/;

    public override void PauseFrame() { /*shape*/ }

    public override void ResumeFrame() { /*shape*/ }
}
