namespace ZyQ;

public partial class BuffBaseEntity
{
    /// <summary>Adds what the simulation knows of this buff, and nothing that only the view uses.</summary>
    public virtual void AddTo(ref Digest digest)
    {
        digest.Add(id);
        digest.Add(name);
        digest.Add(curCommonAttackTimes);
        digest.Add(preCommonAttackTime.RawValue);
        digest.Add(curTime.RawValue);
        digest.Add(applyCount);
    }
}
