/*
 * Decides when a buff starts, repeats and ends. Apply calls Begin, which either tests a condition
 * at once or registers a callback that calls InnerApply when its event comes. During activation
 * ListenForRepeats or ListenForKills register what executes the buff again, and ListenForEnd what
 * removes it. Listen records every registration in listeners, so that Dispose can detach whatever
 * is left.
 */
namespace ZyQ;

// What activates, repeats and ends a buff: conditions of the moment, and the events of the battle.
public partial class BuffBaseEntity
{
    /// <summary>None until the first one; most buffs wait for nothing.</summary>
    private List<(int Key, EventSystem.Callback Callback)> listeners;

    /// <summary>Until the buff ends, at the latest.</summary>
    protected void Listen(int key, EventSystem.Callback callback)
    {
        (listeners ??= new()).Add((key, callback));
        // Register through here rather than directly, or StopListening won't know the callback and
        // it will outlive the buff.
        BattleEventSystem.AddEventListen(key, callback);
    }

    /// <summary>Whether the first subject of the event is the host.</summary>
    protected bool IsAboutHost(object[] p) => hostActorBase.Alive() is { } carrier && ReferenceEquals(p[0], carrier);

    private void StopListening(int key, EventSystem.Callback callback)
    {
        // Delegates compare by target and method, so naming the same method again finds the stored
        // pair. Once Dispose has cleared the list this does nothing.
        if (listeners?.Remove((key, callback)) == true)
            BattleEventSystem.RemoveEventListen(key, callback);
    }

    private void StopListening()
    {
        for (int i = 0; i < (listeners?.Count ?? 0); i++)
            BattleEventSystem.RemoveEventListen(listeners[i].Key, listeners[i].Callback);
        listeners = null;
    }

    /// <summary>Activates the buff, or leaves it waiting for its event. False when neither can be.</summary>
    private bool Begin()
    {
        // The range and HP cases are tested once, and failing makes Apply return false. The event
        // cases return true with isApplied still off, so until the event comes Tick does no more
        // than run the timeout.
        switch (activateType)
        {
            case BuffExecuteType.BET_TargetCountInRange:
                return AreEnoughInRange() && InnerApply();
            case BuffExecuteType.BET_CompareHP:
                return IsHolderHPInOrder() && InnerApply();
            case BuffExecuteType.BET_CompareHostHP:
                return IsInOrder(hostActorBase.CurHPPercent, (Fix64)hostHPPercent) && InnerApply();
            case BuffExecuteType.BET_NextAttack:
                Listen(ZyQEvent.EVENT_COMMON_ATTACK, Common_Attack_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_Behit:
                Listen(ZyQEvent.EVENT_BEHIT, Behit_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_Dead:
                Listen(ZyQEvent.EVENT_DEAD, Dead_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_UseSkill:
                Listen(ZyQEvent.EVENT_USE_SKILL, UseSkill_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_SkillCollideEnemy:
                if (AppliedBy.Alive() is { } skill)
                    skill.dispatchAttackEnemyEvent = true;
                Listen(ZyQEvent.EVENT_SKILL_ATTACK_ENEMY, SkillAttackEnemy_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_SpecialBuff:
                Listen(ZyQEvent.EVENT_ADD_BUFF, AddBuff_Activate_EventCallback);
                return true;
            case BuffExecuteType.BET_UserAttackCount:
                Listen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, UserAttackCount_EventCallback);
                return true;
            default:
                return InnerApply();
        }
    }

    private bool AreEnoughInRange()
    {
        // The search is centred on the holder of the applying skill, not on the host; without a
        // holder the condition fails. The kinds are added up: two heroes and three monsters meet a
        // targetCount of 5.
        if (Attacker is not { } centre)
            return false;
        int count = 0;
        if (targetTypeHero)
            count += Count(AttackTarget.AT_Player);
        if (targetTypeNPC)
            count += Count(AttackTarget.AT_NPC);
        if (targetTypeMonster)
            count += Count(AttackTarget.AT_Monster);
        return count >= targetCount;

        int Count(AttackTarget kind) =>
            centre.SearchActorByRangeCount(centre.LogicPos.ToFixVector3, (Fix64)targetCountRange, kind, isEnemy);
    }

    /// <summary>
    /// The holder's HP is on the left and the host's on the right, so GreaterThan asks for a holder
    /// with at least as much as the host. isHPRate compares percentages, otherwise points.
    /// </summary>
    private bool IsHolderHPInOrder() => Attacker is { } holder && (isHPRate
        ? IsInOrder(holder.CurHPPercent, hostActorBase.CurHPPercent)
        : IsInOrder((Fix64)holder.CurHP, (Fix64)hostActorBase.CurHP));

    /// <summary>
    /// Equality passes both ways: 30 against 30 meets GreaterThan as well as LessThan.
    /// </summary>
    private bool IsInOrder(Fix64 value, Fix64 than) => compareType switch
    {
        CompareType.GreaterThan => value >= than,
        CompareType.LessThan => value <= than,
        _ => false,
    };

    private void ListenForRepeats()
    {
        // Zero leaves a trigger off. Both may be on at once, each with its own counter, beside the
        // interval that ExecuteInTime handles.
        if (execContinuousCommonAttackTimes > 0)
            Listen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, CommonAttack_Execute_EventCallback);
        if (execContinuousBehitTimes > 0)
            Listen(ZyQEvent.EVENT_BEHIT, Behit_Execute_EventCallback);
    }

    private void ListenForKills()
    {
        if (killHero)
            Listen(ZyQEvent.EVENT_KILL_HERO, Kill_Execute_EventCallback);
        if (killMonster)
            Listen(ZyQEvent.EVENT_KILL_MONSTER, Kill_Execute_EventCallback);
        if (killNPC)
            Listen(ZyQEvent.EVENT_KILL_NPC, Kill_Execute_EventCallback);
    }

    private void ListenForEnd()
    {
        // Runs after the first execution, so an event raised by the activation itself doesn't end
        // the buff. IsCancel returns false for BCT_BeHit and BCT_NextAttack, whose duration
        // therefore plays no part; the other types here can run out of time too.
        switch (cancelType)
        {
            case BuffCancelType.BCT_MainTowerAttack:
                Listen(ZyQEvent.EVENT_MAIN_TOWER_ATTACK, MainTowerAttack_Cancel_EventCallback);
                break;
            case BuffCancelType.BCT_UseSkill:
                Listen(ZyQEvent.EVENT_USE_SKILL, UseSkill_Cancel_EventCallback);
                if (isCommonAttackCancel)
                    Listen(ZyQEvent.EVENT_COMMON_ATTACK, Common_Attack_Cancel_EventCallback);
                break;
            case BuffCancelType.BCT_BeHit:
                Listen(ZyQEvent.EVENT_BEHIT, BeHit_Cancel_EventCallback);
                break;
            case BuffCancelType.BCT_BeHitTimes:
                Listen(ZyQEvent.EVENT_BEHIT, BeHitTimes_Cancel_EventCallback);
                break;
            case BuffCancelType.BCT_NextAttack:
                Listen(ZyQEvent.EVENT_COMMON_ATTACK, Common_Attack_Cancel_EventCallback);
                break;
        }
    }

    private void Common_Attack_Activate_EventCallback(object[] p)
    {
        // Listening stops only after a successful activation. If the random draw or ApplyImpl
        // refuses, the buff keeps waiting and the next event tries again; the other activation
        // callbacks work the same way.
        if (IsAboutHost(p) && InnerApply())
            StopListening(ZyQEvent.EVENT_COMMON_ATTACK, Common_Attack_Activate_EventCallback);
    }

    private void Behit_Activate_EventCallback(object[] p)
    {
        if (IsAboutHost(p) && InnerApply())
            StopListening(ZyQEvent.EVENT_BEHIT, Behit_Activate_EventCallback);
    }

    private void Dead_Activate_EventCallback(object[] p)
    {
        if (IsAboutHost(p) && InnerApply())
            StopListening(ZyQEvent.EVENT_DEAD, Dead_Activate_EventCallback);
    }

    private void UseSkill_Activate_EventCallback(object[] p)
    {
        // With a userCount of 3, two uses by others and then one by the host activate the buff. If
        // the third is another's, the host's next use does it. A refused activation keeps the
        // count, so the host's next use tries again.
        if (CountUse(p) && InnerApply())
        {
            StopListening(ZyQEvent.EVENT_USE_SKILL, UseSkill_Activate_EventCallback);
            curUserCount = 0;
        }
    }

    private void UserAttackCount_EventCallback(object[] p)
    {
        if (CountUse(p) && InnerApply())
        {
            StopListening(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, UserAttackCount_EventCallback);
            curUserCount = 0;
        }
    }

    /// <summary>Anybody's use counts, but only the host's completes the number.</summary>
    private bool CountUse(object[] p) => ++curUserCount >= userCount && IsAboutHost(p);

    private void SkillAttackEnemy_Activate_EventCallback(object[] p)
    {
        // The subject of this event is a skill, not an actor, so it is compared with the applying
        // skill.
        if (AppliedBy.Alive() is { } skill && ReferenceEquals(p[0], skill) && InnerApply())
            StopListening(ZyQEvent.EVENT_SKILL_ATTACK_ENEMY, SkillAttackEnemy_Activate_EventCallback);
    }

    private void AddBuff_Activate_EventCallback(object[] p)
    {
        // The added buff must sit on the same host and bear the awaited name.
        if (p[0] is BuffBaseEntity added && hostActorBase.Alive() is { } carrier && added.IsHost(carrier)
            && added.name == specialActiveBuffName && InnerApply())
            StopListening(ZyQEvent.EVENT_ADD_BUFF, AddBuff_Activate_EventCallback);
    }

    private void CommonAttack_Execute_EventCallback(object[] p)
    {
        // The host is checked first, so attacks by others aren't counted. With 3 the buff executes
        // on the third attack, the sixth and so on.
        if (!IsAboutHost(p) || ++curExecCommonAttackTimes < execContinuousCommonAttackTimes)
            return;
        Execute();
        curExecCommonAttackTimes = 0;
    }

    private void Behit_Execute_EventCallback(object[] p)
    {
        // Execute may hurt the host and raise this event again before it returns. The flag keeps
        // that nested hit from executing the buff once more, and the reset afterwards drops the
        // hits counted meanwhile.
        if (!IsAboutHost(p) || ++curBehitTimes < execContinuousBehitTimes || isBehitEventCallbackProcessed)
            return;
        isBehitEventCallbackProcessed = true;
        Execute();
        curBehitTimes = 0;
        isBehitEventCallbackProcessed = false;
    }

    private void Kill_Execute_EventCallback(object[] p)
    {
        if (IsAboutHost(p))
            Execute();
    }

    private void MainTowerAttack_Cancel_EventCallback(object[] p) => EndForHost(p);
    private void UseSkill_Cancel_EventCallback(object[] p) => EndForHost(p);
    private void Common_Attack_Cancel_EventCallback(object[] p) => EndForHost(p);
    private void BeHit_Cancel_EventCallback(object[] p) => EndForHost(p);

    private void EndForHost(object[] p)
    {
        // Cancel clears hostActorBase, which makes this check fail, so a late event can't reach
        // RemoveSelf without a host.
        if (IsAboutHost(p))
            RemoveSelf();
    }

    private void BeHitTimes_Cancel_EventCallback(object[] p)
    {
        // With a cancelBeHitTimes of 3 the third hit on the host removes the buff; 0 or 1 makes it
        // the first.
        if (IsAboutHost(p) && ++curCancelBeHitTimes >= cancelBeHitTimes)
            RemoveSelf();
    }
}
