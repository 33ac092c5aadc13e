using ZyQBase;

namespace ZyQ;

/// <summary>Clips. Their lengths time attacks, stuns and deaths, so they come from the clip data, never from drawing.</summary>
public partial class AnimActorBase
{
    protected string mCurAnimName = "";

    public SkeletonAnimation BoneAnim { get; protected set; }

    public void PlaySmooth(string animation, bool forcedPlay) { /*shape*/ }

    public float GetAnimLength(string animName) => default /*shape*/;

    public bool IsAnimLoop(string animName) => default /*shape*/;

    /// <summary>Whole milliseconds.</summary>
    public int GetAnimTickLength(string animName) => default /*shape*/;

    public float GetCurAnimLength() => default /*shape*/;

    public int GetCurAnimTickLength() => default /*shape*/;

    public ClipState GetCurAnimState() => default /*shape*/;

    public void SetAnimSpeed(float speed) { /*shape*/ }
}
