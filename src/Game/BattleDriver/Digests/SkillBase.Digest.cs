using ZyQ;

namespace ZyQBase;

public abstract partial class SkillBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(curAtkPower);
        digest.Add(durationTickTime.RawValue);
        digest.Add(delayTickTime.RawValue);
        digest.Add(continuousDelayTimeTick.RawValue);
        digest.Add(skillEffective);
    }
}
