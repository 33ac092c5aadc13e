/*
 * Adds the fighting state of an animated actor to a digest, and for those that move the state of
 * their movement as well. BattleDigests calls AddTo once for each living actor in a step, and each
 * override lets its base add its values first.
 */
namespace ZyQ;

public abstract partial class AnimActorBase
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(serverID);
        digest.Add(hp);
        digest.Add(CanBeSearched);
        // The property would make one for each actor that never had a buff.
        if (_buffMgr is not null)
        {
            // Each buff adds its own fields, in list order. A manager without buffs adds nothing,
            // just like a missing one, so it makes no difference whether one was ever created.
            foreach (var buff in _buffMgr.buffs)
                buff.AddTo(ref digest);
        }
        // There is no more to scenery, and there is a lot of it.
        if (actorType is ActorType.Grass or ActorType.BrokenObstacle)
            return;
        digest.Add(curMaxHP);
        digest.Add(curPyAtk);
        digest.Add(CurCriticalRate);
        digest.Add(curCriticalPower);
        digest.Add(CurAttackRange);
        digest.Add(AttackPowerRate);
        digest.Add(DefenseRate);
        digest.Add(IncreaseHPRate);
        digest.Add(DamageRate);
        digest.Add(DamageAvoidRate);
        digest.Add(RetaliationDamageRate);
        digest.Add(VampireRate);
        digest.Add(RateMissAllDamage);
        digest.Add(IsBehitValid);
        digest.Add(CanSearchEnemy);
        digest.Add(IsHideInGrass);
        digest.Add(IsDisableUseSkill);
        digest.Add((int)immuneBuffType);
        digest.Add(lockAttackTarget);
        // The target goes in by its serverID, since a reference can't be compared between two
        // runs. Without a living target it is -1.
        digest.Add(curAttackTarget.Alive()?.serverID ?? -1);
    }
}

public abstract partial class MoveableAnimActor
{
    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(moveDirection);
        digest.Add(pendingMoveDir);
        digest.Add((int)Dir);
        digest.Add(curSpeed);
        digest.Add(speedRate);
        digest.Add(speedAdditive);
        digest.Add(lastAttackTime);
        digest.Add(dazeTickTime);
        digest.Add(pathFinding);
    }
}
