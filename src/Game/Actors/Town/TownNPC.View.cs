using ZyQBase;

namespace ZyQ;

/// <summary>A figure of the town that only plays clips.</summary>
public class TownNPC : TownActorBase
{
    protected SkeletonAnimation boneAnim;

    public bool isPlaying => default /*shape*/;

    protected override void OnCreated() { /*shape*/ }

    public void PlayAnim(string animName) { /*shape*/ }

    public void PlayQueuedAnim(string animName) { /*shape*/ }
}
