/*
 * Plays clips, at once or queued, on the skeleton animation found among its children, inactive
 * ones included; an empty name or an animation that is gone turns the call into nothing.
 */
namespace ZyQ;

/// <summary>A figure of the town that only plays clips.</summary>
public class TownNPC : TownActorBase
{
    protected SkeletonAnimation boneAnim;

    public bool isPlaying => boneAnim.Alive() is { IsPlaying: true };

    protected override void OnCreated() => boneAnim = GetInChildren<SkeletonAnimation>(inactive: true);

    public void PlayAnim(string animName)
    {
        if (!string.IsNullOrEmpty(animName))
            boneAnim.Alive()?.Play(animName);
    }

    public void PlayQueuedAnim(string animName)
    {
        if (!string.IsNullOrEmpty(animName))
            boneAnim.Alive()?.PlayQueued(animName);
    }
}
