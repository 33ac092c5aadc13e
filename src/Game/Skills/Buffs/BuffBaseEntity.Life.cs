namespace ZyQ;

// From the copy that a skill applies to its end. A buff may kill its host or remove itself by its own execution,
// so nothing goes on after one without a look at whether the buff still is.
public partial class BuffBaseEntity
{
    /// <summary>The copy has a place in its meta buff's count.</summary>
    [NoState] private bool isCounted;
    [NoState] private bool isCancelled;
    [NoState] private bool isActivating;

    /// <summary>The applying skill; none once its pooled object lives another life.</summary>
    protected SkillBase AppliedBy => skillOwner.Alive() is { } skill && skill.IsSameLife(skillOwnerLife) ? skill : null;

    /// <summary>Who holds the applying skill now.</summary>
    protected AnimActorBase Attacker => AppliedBy.Alive()?.holder.Alive();

    /// <summary>It has begun and hasn't ended.</summary>
    public bool Holds => isApplied && !isCancelled;

    /// <summary>
    /// A control that lasts takes hold of its host again once whatever threw him is over. Who can be thrown at all says the table in
    /// <see cref="HeroState"/>: the dazed and the frightened can, the frozen and the taunted can't.
    /// </summary>
    protected bool CanTakeHold => host is PlayerBase { IsAlive: true, isInUnusualState: false };

    private bool LastsUntilEvent => cancelType is BuffCancelType.BCT_MainTowerAttack or BuffCancelType.BCT_UseSkill
        or BuffCancelType.BCT_EnemyPlayerInRange or BuffCancelType.BCT_BeHitTimes or BuffCancelType.BCT_NextAttack;

    public BuffBaseEntity Clone()
    {
        var copy = (BuffBaseEntity)MemberwiseClone();
        copy.metaBuff = this;
        return copy;
    }

    /// <summary>Attaches a copy to its host. False asks the manager to drop it.</summary>
    public bool Apply(AnimActorBase actor, SkillBase skill)
    {
        host = actor as MoveableAnimActor;
        hostActorBase = actor;
        curTime = curTimeOutTime = curExeContinuousTime = Fix64.Zero;
        if (subBuffConfigs is not null)
        {
            subBuffIns = new SubBuffEntityIns[subBuffConfigs.Length];
            for (int i = 0; i < subBuffIns.Length; i++)
                subBuffIns[i] = new SubBuffEntityIns();
            applySubBuffs = false;
        }
        if (LastsUntilEvent && duration == 0)
            duration = float.PositiveInfinity;
        skillOwner = skill;
        skillOwnerLife = skill.Alive()?.lifeNumber ?? 0;
        return IsHostHasDependBuffs() && Begin();
    }

    public bool IsHostHasDependBuffs()
    {
        for (int i = 0; i < (dependBuffs?.Length ?? 0); i++)
        {
            ref readonly var needed = ref dependBuffs[i];
            var carried = hostActorBase.buffMgr;
            bool hasThem = needed.buffCount < 2 ? carried.HasBuff(needed.buffName) : carried.HasBuffCount(needed.buffName) >= needed.buffCount;
            if (!hasThem)
                return false;
            if (needed.clearBuff)
                carried.RemoveBuffsWithName(needed.buffName);
        }
        return true;
    }

    /// <summary>True when the buff is active now.</summary>
    public bool InnerApply()
    {
        // What the activation does may raise the very event that asked for it.
        if (isActivating)
            return false;
        isActivating = true;
        bool isActive = Activate();
        isActivating = false;
        return isActive;
    }

    public void Execute()
    {
        ShowExecuteEffect();
        for (int i = 0; i < (spawnBuffs?.Length ?? 0) && !isCancelled && hostActorBase.IsAlive; i++)
            hostActorBase.ApplyBuff(spawnBuffs[i].Config, AppliedBy);
        if (!isCancelled)
            ExecuteImpl();
    }

    /// <summary>One logic step. False asks the manager to remove the buff.</summary>
    public bool Tick()
    {
        if (isApplied)
        {
            if (IsCancel())
                return false;
            ExecuteInTime();
            if (!isCancelled)
                ApplySubBuffs();
            if (!isCancelled)
                TickImpl();
            if (isCancelled)
                return true;
        }
        if (timeOutDuration <= 0)
            return true;
        if (isTimeOutDuration && curTimeOutTime >= (Fix64)timeOutDuration)
            return false;
        curTimeOutTime += GameTime.deltaTime;
        return true;
    }

    public bool IsCancel() => cancelType switch
    {
        BuffCancelType.BCT_SkillFinished => AppliedBy.Alive() is not { IsSkillAttackValid: true },
        BuffCancelType.BCT_EnemyPlayerInRange =>
            IsDurationOver() || hostActorBase.HasAnyActorInRange((Fix64)enemyPlayerInRange, AttackTarget.AT_Player, true),
        BuffCancelType.BCT_BeHit or BuffCancelType.BCT_NextAttack => false,
        _ => IsDurationOver(),
    };

    public bool IsDurationOver()
    {
        if (curTime >= (Fix64)duration)
            return true;
        curTime += GameTime.deltaTime;
        return false;
    }

    /// <summary>Ends the buff, once.</summary>
    public void Cancel()
    {
        if (isCancelled)
            return;
        isCancelled = true;
        if (hostActorBase is { } carrier)
        {
            LeaveCount();
            for (int i = 0; i < (overSubBuffs?.Count ?? 0); i++)
            {
                if (overSubBuffs[i] is not null)
                    carrier.RemoveBuff(overSubBuffs[i]);
            }
            overSubBuffs?.Clear();
            CancelImpl();
        }
        skillOwner = null;
        host = null;
        hostActorBase = null;
        Dispose();
    }

    /// <summary>Releases effects and listeners.</summary>
    public virtual void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        aliveBuffEntities--;
        DestroyEffect();
        DestroyExecuteEffect();
        StopListening();
    }

    /// <summary>Asked on the meta buff before a common attack applies it; it counts the attacks.</summary>
    public bool CanApplyCommonAttackTarget()
    {
        bool isDue = true;
        if (commonAttackTimes > 0)
        {
            isDue = ++curCommonAttackTimes >= commonAttackTimes;
            if (isDue)
                curCommonAttackTimes = 0;
        }
        if (commonAttackInterval <= 0)
            return isDue;
        if (GameTime.time - preCommonAttackTime < (Fix64)commonAttackInterval)
            return false;
        preCommonAttackTime = GameTime.time;
        return true;
    }

    public bool IsHost(AnimActorBase actor) => ReferenceEquals(hostActorBase, actor);

    /// <summary>Takes the copy into the count of its meta buff.</summary>
    public void EnterCount()
    {
        if (maxApplyAmount <= 0 || isCancelled)
            return;
        metaBuff.ApplyCount++;
        isCounted = true;
    }

    /// <summary>On a meta buff: its skill starts anew.</summary>
    public void RestartCount()
    {
        ApplyCount = 0;
        applyCountRound++;
        curCommonAttackTimes = 0;
        preCommonAttackTime = Fix64.Zero;
    }

    /// <summary>False refuses the activation.</summary>
    protected virtual bool ApplyImpl() => true;

    /// <summary>Also called for a buff that was never activated.</summary>
    protected virtual void CancelImpl() { }

    protected virtual void ExecuteImpl() { }
    protected virtual void TickImpl() { }

    /// <summary>Who has replaced what this one gave the host, and so has to give back later what this one had replaced.</summary>
    protected T FindHeir<T>(Predicate<T> hasReplacedThis) where T : BuffBaseEntity =>
        hostActorBase.buffMgr.buffs.Find(buff => buff != this && !buff.isCancelled && buff is T other && hasReplacedThis(other)) as T;

    /// <summary>The latest other buff of its kind that holds the host: what that one gave him outlasts this one.</summary>
    protected T FindLatest<T>() where T : BuffBaseEntity =>
        hostActorBase.buffMgr.buffs.FindLast(buff => buff != this && buff.Holds && buff is T) as T;

    /// <summary>What a control does to its host as soon as nothing else holds him.</summary>
    protected virtual void TakeHold() { }

    /// <summary>Ends that state of the host, unless another buff of the kind holds him in it. Other controls take over at once.</summary>
    protected void LetGo(string state)
    {
        if (host.Alive() is not { IsAlive: true } walker || !walker.fsmInterface.IsCurState(state))
            return;
        var buffs = walker.buffMgr.buffs;
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].Holds && buffs[i].GetType() == GetType())
                return;
        }
        walker.TransitionIdle();
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].Holds)
                buffs[i].TakeHold();
        }
    }

    protected void RemoveSelf() => hostActorBase.RemoveBuff(this);

    private void LeaveCount()
    {
        if (isCounted && metaBuff.applyCountRound == applyCountRound)
            metaBuff.ApplyCount--;
        isCounted = false;
    }

    private bool Activate()
    {
        // A sure activation draws no number; one that can't happen does.
        if (buffActivityRandom != 1.0f
            && (GameLogicProcess.RandomProbability((Fix64)buffActivityRandom, lessThan: false, equal: false) || buffActivityRandom == 0))
            return false;
        CreateEffect();
        if (!ApplyImpl())
        {
            DestroyEffect();
            return false;
        }
        if (isExecContinuous)
        {
            ListenForRepeats();
            if (isImmediatelyExecute)
                Execute();
        }
        else if (isKillExec)
        {
            ListenForKills();
        }
        else
        {
            Execute();
        }
        if (isCancelled)
            return false;
        ListenForEnd();
        isApplied = true;
        ShowTips();
        return true;
    }

    private void ExecuteInTime()
    {
        if (!isExecContinuous || execContinuousInterval <= 0)
            return;
        if (curExeContinuousTime >= (Fix64)execContinuousInterval)
        {
            Execute();
            curExeContinuousTime = Fix64.Zero;
        }
        curExeContinuousTime += GameTime.deltaTime;
    }

    private void ApplySubBuffs()
    {
        if (applySubBuffs || subBuffConfigs is not { Length: > 0 })
            return;
        bool areAllApplied = true;
        for (int i = 0; i < subBuffConfigs.Length && !isCancelled; i++)
        {
            var config = subBuffConfigs[i];
            var state = subBuffIns[i];
            if (state.applyed || state.delayTickTime < config.delayTime)
            {
                state.delayTickTime += GameTime.deltaTime;
                areAllApplied &= state.applyed;
                continue;
            }
            state.applyed = true;
            var applied = hostActorBase.ApplyBuff(config.buff, AppliedBy);
            if (applied is null || !config.overOnMainBuffOver)
                continue;
            if (isCancelled)
                applied.hostActorBase.Alive()?.RemoveBuff(applied);
            else
                (overSubBuffs ??= new()).Add(applied);
        }
        applySubBuffs = areAllApplied;
    }
}
