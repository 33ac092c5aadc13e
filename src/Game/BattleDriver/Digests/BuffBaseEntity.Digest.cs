namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>Adds what the simulation knows of this buff, and nothing that only the view uses.</summary>
    public virtual void AddTo(ref Digest digest)
    {
        digest.Add(id);
        digest.Add(name);
        digest.Add(isApplied);
        digest.Add(applyCount);
        digest.Add(applyCountRound);
        digest.Add(applySubBuffs);
        digest.Add(isPendingDelete);
        digest.Add(curTime);
        digest.Add(curTimeOutTime);
        digest.Add(curExeContinuousTime);
        digest.Add(preCommonAttackTime);
        digest.Add(curCommonAttackTimes);
        digest.Add(curExecCommonAttackTimes);
        digest.Add(curBehitTimes);
        digest.Add(curCancelBeHitTimes);
        digest.Add(curUserCount);
    }
}
