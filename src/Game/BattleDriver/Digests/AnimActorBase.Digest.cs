namespace ZyQ;

public abstract partial class AnimActorBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(serverID);
        digest.Add(hp);
        digest.Add(curMaxHP);
        digest.Add(AttackPowerRate.RawValue);
        digest.Add(DefenseRate.RawValue);
        // The property would make one for each actor that never had a buff.
        if (_buffMgr is null)
            return;
        foreach (var buff in _buffMgr.buffs)
            buff.AddTo(ref digest);
    }
}

public abstract partial class MoveableAnimActor
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(moveDirection.x.RawValue);
        digest.Add(moveDirection.y.RawValue);
        digest.Add(curSpeed);
        digest.Add(speedRate);
    }
}

public abstract partial class PlayerBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(CurMP);
        digest.Add(fsm?.CurState?.id);
        digest.Add(isInUnusualState);
    }
}
