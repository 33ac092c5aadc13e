/*
 * Finds the actors inside the skill's outline and deals out hits, buffs and leave calls.
 * CollisionCalculate queries the world, CollectCandidates filters and sorts the contacts, and
 * OnCollision passes them to MeetAsAttack or MeetAsHelp. A continuous skill meets everybody again
 * at each interval; others meet an actor when he enters, found by comparing curColliderActors with
 * preColliderActors from the pass before. A hit can end the skill, and its pooled object may even
 * live again, so the steps carry the life number and stop when IsEnded reports a change.
 */
using ZyQ;

namespace ZyQBase;

// Whom the skill touches, and what it does to them.
public abstract partial class SkillBase
{
    /// <summary>
    /// The order matters because a hit can end the skill and spare whoever comes later.
    /// </summary>
    private static readonly Comparison<AnimActorBase> byServerId = static (a, b) => a.serverID - b.serverID;

    /// <summary>The contacts of the pass under way. Passes never nest.</summary>
    private static readonly List<AnimActorBase> candidates = new();

    /// <summary>Whether the hit counted.</summary>
    public bool Attack(AnimActorBase actor)
    {
        if (!IsAttackValid)
            return false;
        // Raised before Behit decides, so listeners also hear of attacks that then don't count.
        if (dispatchAttackEnemyEvent && BattleEventSystem.HasEventListen(ZyQEvent.EVENT_SKILL_ATTACK_ENEMY))
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_SKILL_ATTACK_ENEMY, this);
        return actor.Behit(this);
    }

    protected void CollisionCalculate()
    {
        if (_collider is null || !IsLogicObjectActive())
            return;
        if (isContinuous)
        {
            // Tested before the step is added. With a delay of 0.5 and steps of 0.125, starting
            // from zero, passes fall on the fifth step, the ninth and so on.
            bool isDue = continuousDelayTimeTick >= (Fix64)continuousDelayTime;
            if (isDue)
                continuousDelayTimeTick = Fix64.Zero;
            continuousDelayTimeTick += GameTime.deltaTime;
            if (!isDue)
                return;
        }
        OnCollision(LogicWorld.Overlap(logicObject, contactFilter, HitArray));
    }

    /// <summary>Handles the first results of the shared hit array.</summary>
    protected void OnCollision(int hitCount)
    {
        CollectCandidates(hitCount);
        if (isContinuous)
        {
            // Contacts aren't recorded in this branch, so nobody is passed over for having been
            // inside before.
            for (int i = 0; i < candidates.Count; i++)
            {
                if (!OnTriggerEnter2DManual(candidates[i]))
                    return;
            }
        }
        else
        {
            for (int i = 0; i < candidates.Count; i++)
            {
                var actor = candidates[i];
                // Leaving early skips the swap and the leave calls. UnitSkill has emptied one list
                // by then, and InitSkill empties both before the next life.
                if (!preColliderActors.Contains(actor) && !OnTriggerEnter2DManual(actor))
                    return;
                curColliderActors.Add(actor);
            }
        }
        // Has to run before the swap, while preColliderActors still holds the pass before.
        LeaveOthers();
        (preColliderActors, curColliderActors) = (curColliderActors, preColliderActors);
        // Reads preColliderActors, which holds this pass's contacts only after the swap.
        ApplyMinHPAllyBuffs();
        curColliderActors.Clear();
    }

    /// <summary>False only when the skill ended by it.</summary>
    protected bool OnTriggerEnter2DManual(AnimActorBase actor)
    {
        // A disabled skill does nothing to the actor, but that isn't an end, so the pass goes on.
        if (!Enabled)
            return true;
        OnTouchActor(actor);
        int life = lifeNumber;
        bool goesOn = castTargetType == CastTargetType.Enemy ? MeetAsAttack(actor, life) : MeetAsHelp(actor, life);
        return goesOn && !IsEnded(life);
    }

    protected void OnAttackDestroy()
    {
        int life = lifeNumber;
        if (autoCastLinkedSkillByAttackDestroy)
            SpawnLinkedSkill();
        // Casting the linked skill may have ended this one already; a second end would spawn the
        // end skill for a life that is over.
        if (!IsEnded(life))
            End(withEndSkill: true);
    }

    /// <summary>
    /// Asked while candidates are collected. An actor refused here counts as outside, so one who
    /// was inside before gets a leave call.
    /// </summary>
    protected virtual bool OnCollideActor(AnimActorBase actor) => true;

    /// <summary>Whoever comes into the area, on whose side he may be and whatever the skill does to him.</summary>
    protected virtual void OnTouchActor(AnimActorBase actor)
    {
    }

    protected virtual void OnPreTriggerEnter2DImpl(AnimActorBase actor)
    {
    }

    protected virtual void OnTriggerEnter2DImpl(AnimActorBase actor)
    {
        emmiter.Alive()?.OnCollideActor(actor);
        // The first actor met becomes the target, and later ones don't replace him while he
        // exists.
        if (followType != FollowType.Target || followActor.Alive() is not null)
            return;
        followActor = actor;
        LogicPos = actor.LogicPos + (FixVector2)offset;
    }

    protected virtual void OnTriggerLeave2DImpl(AnimActorBase actor)
    {
    }

    /// <summary>Shared by all queries of a step; there is one without a map too.</summary>
    protected static Hit[] HitArray => Map.hitArray ??= new Hit[Map.maxColliderCount];

    protected static AnimActorBase ActorOf(in Hit hit) => hit.Body.Alive() is LogicObject companion ? companion.actor.Alive() : null;

    private void BuildContactFilter()
    {
        // Both flags are needed for towers alone; isOnlyApplyTown without isApplyTown changes
        // nothing.
        if (isApplyTown && isOnlyApplyTown)
        {
            contactFilter = LayerManager.LayerTowers.Mask;
            return;
        }
        contactFilter = LayerManager.LayerActors.Mask;
        if (isApplyWildMonster)
            contactFilter |= LayerManager.LayerMonsters.Mask;
        if (isApplyTown)
            contactFilter |= LayerManager.LayerTowers.Mask;
        if (isApplyBrokenObstacle)
            contactFilter |= LayerManager.ObstacleLayer.Mask;
        if (isApplyGrass)
            contactFilter |= LayerManager.GrassesLayer.Mask;
    }

    private void CollectCandidates(int hitCount)
    {
        candidates.Clear();
        var hits = HitArray;
        // A count above the array's length is cut to it, so contacts beyond that are ignored.
        for (int i = 0; i < Math.Min(hitCount, hits.Length); i++)
        {
            if (ActorOf(hits[i]) is { } actor && IsTouchable(actor))
                candidates.Add(actor);
        }
        StableSort.Sort(candidates, byServerId);
    }

    private bool IsTouchable(AnimActorBase actor)
    {
        if ((actor.actorType == ActorType.NPC && !isApplyNPC) || (actor.actorType == ActorType.Monster && !isApplyWildMonster))
            return false;
        // The inner radius leaves a hole in the area: with a radius of 3 the limit is 9, and an
        // actor at distance 2 gives 4 and isn't touched.
        if (sqrRangeInnerRadius > 0 && (actor.LogicPos - LogicPos).sqrMagnitude < (Fix64)sqrRangeInnerRadius)
            return false;
        return OnCollideActor(actor);
    }

    private bool MeetAsAttack(AnimActorBase actor, int life)
    {
        // The own side gets its buffs in place of a blow. For the dead this does nothing, as
        // ApplyBuffs takes only the living.
        if (actor.camp == camp || actor.IsDead)
        {
            ApplyBuffs(actor, TargetType.OurInRange);
            return true;
        }
        if (Attack(actor))
        {
            if (HasConditionTriggerSkill() && conditionTriggerType == ConditionTriggerType.Hit)
                TriggerConditionSkill();
            OnPreTriggerEnter2DImpl(actor);
            // The blow or the hook before may have killed the actor or ended the skill.
            if (actor.IsAlive && !IsEnded(life))
                OnTriggerEnter2DImpl(actor);
        }
        if (IsEnded(life))
            return false;
        PlayAttackEffect(actor);
        if (!isAttackDestroy)
            return true;
        // A card stays in place until a player really takes it; other actors and a refused
        // AddSkillCard leave it there.
        if (isSkillCard && (actor is not Player player || !player.AddSkillCard(skillCardResID, this)))
            return true;
        OnAttackDestroy();
        return false;
    }

    private bool MeetAsHelp(AnimActorBase actor, int life)
    {
        if (actor.camp != camp || actor.IsDead)
            return true;
        bool isHolder = ReferenceEquals(actor, holder);
        // Partner leaves out the holder, and Self leaves out everyone else.
        if (castTargetType == (isHolder ? CastTargetType.Partner : CastTargetType.Self))
            return true;
        OnPreTriggerEnter2DImpl(actor);
        ApplyBuffs(actor, TargetType.OurInRange);
        if (!IsEnded(life))
            OnTriggerEnter2DImpl(actor);
        if (IsEnded(life))
            return false;
        PlayAttackEffect(actor);
        if (!isAttackDestroy)
            return true;
        OnAttackDestroy();
        return false;
    }

    private void LeaveOthers()
    {
        for (int i = 0; i < preColliderActors.Count; i++)
        {
            var actor = preColliderActors[i];
            // An actor whose object is gone gets no leave call.
            if (actor.Alive() is null || curColliderActors.Contains(actor))
                continue;
            actor.OnLeaveSkillAttackRange(this);
            OnTriggerLeave2DImpl(actor);
        }
    }

    private void ApplyMinHPAllyBuffs()
    {
        if (ourMinHPBuffs is null)
            return;
        AnimActorBase weakest = null;
        // Runs after each completed pass, not only on entry. With equal shares of hit points the
        // earlier in the list wins, which is the one with the lower server id.
        for (int i = 0; i < preColliderActors.Count; i++)
        {
            var actor = preColliderActors[i];
            if (actor.camp != camp || ReferenceEquals(actor, holder))
                continue;
            if (weakest.Alive() is null || actor.CurHPPercent < weakest.CurHPPercent)
                weakest = actor;
        }
        for (int i = 0; weakest.Alive() is not null && i < ourMinHPBuffs.Count; i++)
            weakest.ApplyBuff(ourMinHPBuffs[i], this);
    }
}
