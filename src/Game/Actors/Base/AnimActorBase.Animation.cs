namespace ZyQ;

/// <summary>Clips. Their lengths time attacks, stuns and deaths, so they come from the clip data, never from drawing.</summary>
public partial class AnimActorBase
{
    /// <summary>Whoever asks for its length has just played it.</summary>
    [NoState] protected string mCurAnimName = "";

    public SkeletonAnimation BoneAnim { get; protected set; }

    public void PlaySmooth(string animation, bool forcedPlay)
    {
        var body = BoneAnim.Alive();
        if (body is null || (!forcedPlay && animation == mCurAnimName))
            return;
        if (forcedPlay)
            body.Stop();
        mCurAnimName = animation;
        body.Play(animation);
    }

    public float GetAnimLength(string animName) => BoneAnim.Alive()?.Length(animName) ?? 0;

    public bool IsAnimLoop(string animName) => BoneAnim.Alive()?.IsLoop(animName) ?? false;

    /// <summary>Whole milliseconds.</summary>
    public int GetAnimTickLength(string animName) => Scalar.ToInt(GetAnimLength(animName) * 1000);

    public float GetCurAnimLength() => GetAnimLength(mCurAnimName);

    public int GetCurAnimTickLength() => GetAnimTickLength(mCurAnimName);

    /// <summary>None before the first clip.</summary>
    public ClipState GetCurAnimState() => string.IsNullOrEmpty(mCurAnimName) ? null : BoneAnim.Alive()?.State(mCurAnimName);

    public void SetAnimSpeed(float speed) => BoneAnim.Alive()?.SetSpeed(speed);
}
