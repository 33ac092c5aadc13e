using ZyQBase;

namespace ZyQ;

/// <summary>What happens between a room's notice and its first logic step.</summary>
public class GameLoading
{
    /// <summary>All loads are done and the round has been started.</summary>
    public bool IsResourceDone;

    /// <summary>The flow is finished and the mode drops it.</summary>
    public bool IsAllDone;

    public float ResProcess;
    public bool loadingRes;

    public virtual void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }

    public virtual void OnResourceLoaded() { /*shape*/ }

    public virtual void UpdateLoading() { /*shape*/ }

    public virtual float GetProcess() => ResProcess;

    public void SetAllDone() { /*shape*/ }
}
