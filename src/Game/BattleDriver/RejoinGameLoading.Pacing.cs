using ZyQBase;

namespace ZyQ;

/// <summary>Loads the round, then executes the frames that the player missed.</summary>
public class RejoinGameLoading : GameLoading
{
    public bool ReDone;
    public float ReProcess;

    /// <summary>The frame that the catch-up must reach.</summary>
    public int frameCount;

    public RejoinGameLoading(int frameCount) => this.frameCount = frameCount;

    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }

    public override void OnResourceLoaded() { /*shape*/ }

    public override void UpdateLoading() { /*shape*/ }

    public override float GetProcess() => (ResProcess + ReProcess) * 0.5f;
}
