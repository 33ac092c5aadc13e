/*
 * Adds the state of skills to a digest: holder, power, timers and flags, then the emitter's
 * progress, and for bullets their flight. BattleDigests.TakeStep gets here through
 * SkillManager.skills, after the actors.
 */
using ZyQ;

namespace ZyQBase
{
    public abstract partial class SkillBase
    {
        public override void AddTo(ref Digest digest)
        {
            base.AddTo(ref digest);
            digest.Add(holder.Alive()?.serverID ?? -1);
            digest.Add(curAtkPower);
            digest.Add(durationTickTime);
            digest.Add(delayTickTime);
            digest.Add(attackDelayTickTime);
            digest.Add(attackDurationTickTime);
            digest.Add(continuousDelayTimeTick);
            digest.Add(skillEffective);
            digest.Add(isSkillAttackValid);
            digest.Add(alreadyTriggerSkill);
            digest.Add(curColliderActors.Count);
            // Leaves only this method. A bullet without a living emitter still adds its flight
            // values, because its override goes on after the base call.
            if (emmiter.Alive() is not { } source)
                return;
            digest.Add(source.curTickTime);
            digest.Add(source._intervalTime);
            digest.Add(source.curTraceTargetCount);
        }
    }
}

namespace ZyQ
{
    public partial class SkillBullet
    {
        public override void AddTo(ref Digest digest)
        {
            base.AddTo(ref digest);
            digest.Add(curSpeed);
            digest.Add(curCurveSpeed);
            digest.Add(flyTickTime);
            digest.Add(patrolStayTickTime);
            // -1 stands for a bullet that follows no living target.
            digest.Add(followTarget.Alive()?.serverID ?? -1);
        }
    }
}
