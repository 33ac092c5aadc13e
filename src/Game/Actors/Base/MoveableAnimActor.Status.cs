/*
 * Puts the actor into idle, frozen or fearful states, sends it on random walks and works out
 * knock-backs. Freezing and idling just ask fsmInterface for a state, and fear fills the shared
 * order first. A chaos walk goes past the state machine and drives the navigation agent directly.
 * HitBack only calculates and leaves the movement to its caller.
 */
namespace ZyQ;

/// <summary>Orders to the state machine that buffs and skills give.</summary>
public partial class MoveableAnimActor
{
    protected bool chaosWalking;

    private Action<bool> chaosWalkFinished;

    public void Idle()
    {
        pendingMoveDir = FixVector2.zero;
        fsmInterface.ChangeState(HeroState.Idle);
    }

    public void TransitionIdle() => fsmInterface.ChangeState(HeroState.TransitionIdle);

    public bool IsIdle() => fsmInterface is not null && fsmInterface.IsCurState(HeroState.Idle);

    public bool IsFreezing() => fsmInterface is not null && fsmInterface.IsCurState(HeroState.Freeze);

    public void Freeze(bool freeze)
    {
        if (freeze)
            fsmInterface.ChangeState(HeroState.Freeze);
        else
            TransitionIdle();
    }

    /// <summary>An actor that dies frozen bursts away from what hit it last.</summary>
    public void FreezeDead()
    {
        if (BoneAnim.Alive() is not null)
            Visible = false;
        var effect = ObjectPool.CreateParticleEffectInMainPlayerView("SpDeath_001", LogicPos.ToVector2);
        if (effect.Alive() is not { } burst)
            return;
        // A projectile's stored rotation is used as it is; for anything else the burst points from
        // the attacker's stored position to the actor.
        burst.Transform.Rotation = CurAttackActor.Alive() is { IsProjectile: true }
            ? curAttackActorRotation
            : CommonHelper.RotateToDir(LogicPos.ToVector2 - curAttackActorPos);
    }

    public void DisableAnimAndStopMove()
    {
        EnableAnim(false);
        StopPathFinding();
        Stop();
    }

    public void FearBegin(FixVector2 targetPos, float range)
    {
        order.pos = targetPos;
        order.range = range;
        order.Send(fsmInterface, HeroState.Fear);
    }

    public void ChaosWalk(FixVector2 targetPos, Fix64 range)
    {
        if (chaosWalking)
            return;
        AgentEnable = true;
        agent?.Stop();
        // Created once and kept for later walks. Called with true it clears the flag, while a call
        // with false leaves it as it was.
        chaosWalkFinished ??= finished => chaosWalking &= !finished;
        if (SetAgentDestination(RandomTargetPos(targetPos, range), chaosWalkFinished))
            chaosWalking = true;
    }

    public FixVector2 RandomTargetPos(FixVector2 targetPos, Fix64 range)
    {
        // Each axis is drawn by itself, so the point lies in a square around the target and can be
        // about 1.41 times the range away at a corner.
        Fix64 dx = GameLogicProcess.RandomRange(-range, range);
        Fix64 dy = GameLogicProcess.RandomRange(-range, range);
        return new FixVector2(targetPos.x + dx, targetPos.y + dy);
    }

    /// <summary>Returns how far to travel; a negative speed pulls towards the attacker.</summary>
    public Fix64 HitBack(Fix64 hitBackDistance, Fix64 hitBackInitSpeed, Fix64 minAttractDistance, ref FixVector2 curBackDir)
    {
        if (curBackDir == FixVector2.zero)
            curBackDir = LogicPos - (FixVector2)curAttackActorPos;
        Fix64 apart = curBackDir.magnitude;
        curBackDir = curBackDir.normalized;
        if (hitBackInitSpeed >= Fix64.Zero)
            return hitBackDistance;
        curBackDir = -curBackDir;
        Fix64 pull = (Fix64)MathF.Abs((float)hitBackDistance) - minAttractDistance;
        // The pull stops at the least distance: with a distance of 300, a least distance of 50 and
        // an attacker 200 away, pull is 250 but only 150 is left to travel, so it returns 150.
        return Fix64Tools.Min(pull, Fix64Tools.Max(Fix64.Zero, apart - minAttractDistance));
    }
}
