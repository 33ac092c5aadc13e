using System.IO;
using Game.Tests.Battle;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>
/// A whole client, headless. The game has one application in a process, so each client lives in a load context of its
/// own; only plain values and bytes cross over.
/// </summary>
public abstract class WholeClient
{
    protected readonly HeadlessHost host;
    protected readonly GameManager root;

    protected WholeClient()
    {
        Log.Output = null;
        host = FreshGame.Begin();
        Log.Kept = true;
        Log.Take();
        root = GameScene.Build();
        GameScene.BuildScreens();
        host.Frame();
    }

    public bool IsPlaying => root.isRoundProcessing && !root.IsLoading();
    public int FrameCount => GameLogicProcess.FrameCount;
    public string Fault => StepFaults.First?.ToString();
    public int Gold => Login.gold;

    /// <summary>Where the main road of the screens has led him.</summary>
    public string Screen => UIManager.Ins.Get<Machine>().ActiveState;

    public void Frame(float seconds) => host.Frame(seconds);

    public void Walk(float x, float y) => GameLogicProcess.AutoMoveStart(new Vec2(x, y));

    /// <summary>The trace of every step that is still known.</summary>
    public byte[] Trace()
    {
        var stream = new MemoryStream();
        BattleDigests.Save(stream);
        return stream.ToArray();
    }

    public string[] TakeLog() => Log.Take().ToArray();

    public void Close() => GameScene.Reset();
}
