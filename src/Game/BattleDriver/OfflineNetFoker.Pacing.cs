using ZyQBase;

namespace ZyQ;

/// <summary>Makes the frames of a local battle, one every frame time.</summary>
public class OfflineNetFoker : NetFoker
{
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

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp) { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override bool Run() => default /*shape*/;

    public override void PauseFrame() { /*shape*/ }

    public override void ResumeFrame() { /*shape*/ }

    public override void AddGameCmdImp(game.GameCmd cmd) { /*shape*/ }
}
