using ZyQBase;

namespace ZyQ;

/// <summary>Orders to the state machine that buffs and skills give.</summary>
public partial class MoveableAnimActor
{
    protected bool chaosWalking;

    public void Idle() { /*shape*/ }

    public void TransitionIdle() { /*shape*/ }

    public bool IsIdle() => default /*shape*/;

    public bool IsFreezing() => default /*shape*/;

    public void Freeze(bool freeze) { /*shape*/ }

    public void FreezeDead() { /*shape*/ }

    public void DisableAnimAndStopMove() { /*shape*/ }

    public void FearBegin(FixVector2 targetPos, float range) { /*shape*/ }

    public void FearEnd() { /*shape*/ }

    public void ChaosWalk(FixVector2 targetPos, Fix64 range) { /*shape*/ }

    public FixVector2 RandomTargetPos(FixVector2 targetPos, Fix64 range) => default /*shape*/;

    /// <summary>Returns how far to travel; a negative speed pulls towards the attacker.</summary>
    public Fix64 HitBack(Fix64 hitBackDistance, Fix64 hitBackInitSpeed, Fix64 minAttractDistance, ref FixVector2 curBackDir) => default /*shape*/;
}
