/*
 * Carries a pooled skill from its spawn to its tear-down. Launch starts a life with a new
 * lifeNumber and calls Emmit at once or after the delay counted in TickDelay; Emmit starts the
 * skill and its nested parts through InitSkill. Tick then moves the skill and looks for hits until
 * time, a death or a hit ends it, and UnitSkill undoes what the start registered. Hooks, buffs and
 * callbacks on the way may end the skill or reuse its object, so methods note lifeNumber first and
 * stop when IsEnded says so.
 */
using ZyQ;

namespace ZyQBase;

// From the spawn to the return to the pool, one logic step at a time.
public abstract partial class SkillBase
{
    /// <summary>True from the tear-down to the next spawn.</summary>
    private bool isOver;

    /// <summary>The turn in which this life goes on after its start. The drawn one lags behind and differs between clients.</summary>
    private Rot turn = Rot.Identity;

    protected override void OnCreated()
    {
        AuthoredValues.Prepare(GetType());
        curAtkPower = atkPower;
        authoredTurn = Transform.LocalRotation;
        // Filter and buff lists depend on authored values, so building them once serves all later
        // lives.
        BuildContactFilter();
        SortBuffs();
        HaveCompanion();
        logicObject.On = false;
    }

    /// <summary>Whoever switches a live skill off has ended it; nothing of it may stay behind.</summary>
    protected override void OnDeactivated()
    {
        // Outside the skill list there is no live skill to undo, as when OnCreated's object is
        // switched off unused.
        if (!isAddSkillList)
            return;
        OnRecycle();
        SkillManager.RemoveSkill(this);
        UnitSkill();
    }

    public void Launch(AnimActorBase skillHolder, Camp userCamp, FixVector2 pos, FixVector2 dir, Action skillFinishedCallback)
    {
        HaveCompanion();
        // Raised before any hook runs, so references from an earlier life fail IsSameLife from
        // here on.
        int life = ++lifeNumber;
        isOver = false;
        delayEffectComp = null;
        IsAttackValid = true;
        LogicRotation = turn = Rot.Identity;
        initDir = dir.ToVector2;
        finishedCallback = skillFinishedCallback;
        camp = userCamp;
        Pos = pos;
        holder = skillHolder;
        durationTickTime = Fix64.Zero;
        // A spinning skill takes the unmirrored direction, because Turn accounts for the mirroring
        // by the sign of its angle.
        if (castType == CastType.HolderTransform && isUseHolderForwardDir && holder.Alive() is MoveableAnimActor walker)
            Rotate(rotateSpeed != 0 ? (FixVector2)walker.GetNoMirrorDirVector() : walker.GetDirVector());

        ignoreHolderDead = false;
        if (breakSkillBuff is { Length: > 0 })
            BattleEventSystem.AddEventListen(ZyQEvent.EVENT_ADD_BUFF, OnAddBuff);
        LaunchImpl();
        if (breakSkill is { Length: > 0 })
            BattleEventSystem.AddEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, OnHeroUseSkill);

        // Without a delay the skill is emitted within this call; otherwise Tick counts the delay
        // first.
        skillEffective = delayTime <= 0;
        delayTickTime = Fix64.Zero;
        if (skillEffective)
            Emmit(userCamp, LogicPos);
        else
            BeginDelay(dir);
        // Going on would switch an ended skill on again.
        if (IsEnded(life))
            return;
        SetActive(true);
        Enabled = true;
        // A press charge begins at rate 0, which gives the min of each parameter.
        if (HasPressChargeSkill())
            ApplyPressChargeParams(Fix64.Zero);
    }

    protected void Emmit(Camp userCamp, FixVector2 pos)
    {
        int life = lifeNumber;
        delayEffectComp = null;
        PlayClip();
        InitSkill(holder, pos, initDir);
        if (IsEnded(life))
            return;
        // InitSkill has taken the holder's camp; the one given at launch has the last word. The
        // same holds for the parts below.
        camp = userCamp;
        for (int i = 0; i < Nested.Length; i++)
        {
            var part = Nested[i];
            if (!part.Active)
                continue;
            part.BeginAsPart();
            part.InitSkill(holder, pos, initDir);
            if (IsEnded(life))
                return;
            part.camp = userCamp;
            // Only a direct child is hung on this skill's logic object.
            if (part.Object.Parent == Object)
                part.logicObject.SetParent(logicObject);
        }
        if (castType == CastType.SelectPosition && !string.IsNullOrEmpty(orbitEffectRes) && holder.Alive() is { } caster)
            (orbitEffect ??= new OrbitEffect()).Play(orbitEffectRes, orbitTime, caster.LogicPos.ToVector2, pos.ToVector2);
    }

    protected void InitSkill(AnimActorBase skillHolder, FixVector2 pos, Vec2 dir)
    {
        int life = lifeNumber;
        isHide = false;
        alreadyTriggerSkill = false;
        // Squared once here, so IsTouchable can compare without a root.
        sqrRangeInnerRadius = rangeInnerRadius * rangeInnerRadius;
        // Zero means that hits are possible for the whole duration.
        if (attackDuration == 0)
            attackDuration = duration;
        preColliderActors.Clear();
        // A pass that the skill ended by its own hit has left its contacts here.
        curColliderActors.Clear();
        ResetApplyCounts();
        // Comes before the holder's buffs, since these can already end the skill.
        SkillManager.AddSkill(this);
        if ((isProjectile && (dir.X != 0 || dir.Y != 0)) || this is SkillDash)
            Rotate((FixVector2)dir);

        Enabled = true;
        isSkillAttackValid = true;
        holder = skillHolder;
        durationTickTime = Fix64.Zero;
        if (holder.Alive() is { } owner)
        {
            camp = owner.camp;
            IsAttackValid = owner.IsAttackValid;
            ApplyHolderBuffs(owner);
            if (IsEnded(life))
                return;
        }

        HaveCompanion();
        // With an outline it waits for the attack delay.
        logicObject.On = LogicCollider is null;
        // A spinning skill that ignores the holder's direction starts unturned; the others keep
        // the turn from Rotate.
        LogicRotation = rotateSpeed != 0 && !isUseHolderForwardDir ? Rot.Identity : turn;
        // Only the x part of the offset turns with the shot, while y is always added upwards. An
        // offset of (2, 1) on a shot straight up starts it 3 above pos.
        if (isProjectile)
            Pos = pos + (FixVector2)(LogicRotation * new Vec3(offset.X, 0)) + new FixVector2(0, offset.Y);
        else
            LogicPos = pos;
        attackDurationTickTime = attackDelayTickTime = Fix64.Zero;
        // A full interval at the start makes the first pass due at once; from zero, one interval
        // goes by first.
        continuousDelayTimeTick = isImmediatelyExecute ? (Fix64)continuousDelayTime : Fix64.Zero;
        InitSkillImpl();
        if (IsEnded(life))
            return;

        // The target of the last life must not be followed on; the first hit sets a new one.
        followActor = null;
        if (isHaloBuff)
            RunningMode?.AddItem(this);
        else if (isSkillCard)
            RunningMode?.AddSkillCard(this);
        // In the remaining case BeginDelay has shown the effect already.
        if (delayTime == 0 || !playEffectInDelayDuraion)
            ActiveEffect();
        ShowCampEffect();
    }

    public override void Tick()
    {
        // Without a holder the skill goes without its end skill and its callback.
        if (holder.Alive() is not { } owner)
        {
            SkillManager.DestorySkill(this);
            return;
        }
        // Here the holder still exists but is dead, so an end skill can be spawned for him if the
        // flag asks for it.
        if (destroyByHolderDeath && !ignoreHolderDead && owner.IsDead)
        {
            End(castEndSkillByHolderDeath);
            return;
        }
        Fix64 dt = GameTime.deltaTime;
        int life = lifeNumber;
        if (!skillEffective)
            TickDelay(owner, dt);
        // Asked again instead of an else, so the step that ends the delay is also the first
        // effective one.
        if (skillEffective && !IsEnded(life))
            TickEffective(owner, dt, life);
        if (IsEnded(life))
            return;
        inMainPlayerView = IsInView();
        if (!inMainPlayerView)
            UpdateRenderTransform((float)dt);
    }

    /// <summary>Advances the time in which hits are possible.</summary>
    protected void UpdateAttackDelayDuration()
    {
        Fix64 dt = GameTime.deltaTime;
        // Two clocks make three phases. With a delay of 0.25, a duration of 0.5 and steps of
        // 0.125, two steps wait, the next four allow hits, and the seventh switches the logic
        // object off.
        if (attackDelayTickTime < (Fix64)attackDelayTime)
        {
            attackDelayTickTime += dt;
            return;
        }
        if (attackDurationTickTime >= (Fix64)attackDuration)
        {
            logicObject.On = false;
            isSkillAttackValid = false;
            return;
        }
        if (!logicObject.On)
        {
            logicObject.On = true;
            EnableLogicCollision(true);
        }
        attackDurationTickTime += dt;
    }

    /// <summary>Ends a live skill at once, without its end skill and its callback.</summary>
    public void Break()
    {
        if (!isAddSkillList)
            return;
        ObjectPool.RecycleParticleSystem(delayEffectComp);
        delayEffectComp = null;
        SkillManager.DestorySkill(this);
    }

    /// <summary>The tear-down before the object goes back to its pool.</summary>
    public void UnitSkill()
    {
        if (isOver)
            return;
        // Set first, so IsEnded already holds for whatever the calls below set off, and a second
        // call returns at once.
        isOver = true;
        EndParts();
        if (HasLinkedSkill() && holder.Alive() is PlayerBase hero)
            hero.RemoveLinkedSkill(this);
        if (isHaloBuff)
            RunningMode?.RemoveItem(this);
        else if (isSkillCard)
            RunningMode?.RemoveSkillCard(this);
        else if (isTrap && BattleEventSystem.HasEventListen(ZyQEvent.EVENT_TRAP_SKILL_DESTORY))
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_TRAP_SKILL_DESTORY, this);
        if (commonAttackBuffs is not null && holder.Alive() is Player attacker)
            attacker.commonAttackBuffSkills.Remove(this);
        preColliderActors.Clear();
        Enabled = false;
        if (HasLogicObject())
            logicObject.On = false;
        // The removals above need the holder, so he is cleared after them. UnitSkillImpl runs
        // later and finds none.
        holder = null;
        isSkillAttackValid = false;
        skillEffective = false;
        // Uses the same condition as Launch, so adding and removing stay paired.
        if (breakSkillBuff is { Length: > 0 })
            BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_ADD_BUFF, OnAddBuff);
        ObjectPool.RecycleParticleSystem(allyPlayEffectObj);
        ObjectPool.RecycleParticleSystem(enemyPlayEffectObj);
        allyPlayEffectObj = enemyPlayEffectObj = null;
        orbitEffect?.Stop();
        if (breakSkill is { Length: > 0 })
            BattleEventSystem.RemoveEventListen(ZyQEvent.EVENT_HERO_USE_SKILL, OnHeroUseSkill);
        UnitSkillImpl();
    }

    public void Rotate(FixVector2 dir)
    {
        initDir = dir.ToVector2;
        // InitSkill and Launch work with turn, so both are set together.
        Rotation = turn = CommonHelper.RotateToDir(initDir);
    }

    public virtual void SetDuration(Fix64 newDuration)
    {
        duration = (float)newDuration;
        if (attackDuration == 0)
            attackDuration = duration;
    }

    /// <summary>Whether a reference taken in that life still means this skill.</summary>
    public bool IsSameLife(int life) => lifeNumber == life;

    /// <summary>Whether that life is over, be it that the pooled object lives again.</summary>
    internal bool IsEnded(int life) => isOver || lifeNumber != life;

    protected virtual void LaunchImpl()
    {
    }

    /// <summary>
    /// The emitter is started here and advanced in TickImpl; an override that leaves out the base
    /// call has to do this itself.
    /// </summary>
    protected virtual void InitSkillImpl() => emmiter.Alive()?.Init();

    protected virtual void TickImpl() => emmiter.Alive()?.Tick();

    protected virtual void UnitSkillImpl()
    {
    }

    /// <summary>
    /// Null when there is no game manager, hence the ?. wherever it is used.
    /// </summary>
    protected static GameMode RunningMode => GameManager.Ins.Alive()?.gameMode;

    /// <summary>For types that only certain actors can cast; the spawn fails for others.</summary>
    protected T HeldBy<T>() where T : AnimActorBase =>
        holder.Alive() is T owner ? owner : throw new InvalidOperationException($"a {GetType().Name} is cast by a {typeof(T).Name} only");

    private void HaveCompanion()
    {
        InitLogicObject(true);
        _collider ??= LogicCollider;
    }

    private void BeginDelay(FixVector2 dir)
    {
        logicObject.On = false;
        if (playEffectInDelayDuraion)
        {
            // A zero direction has no angle, so the turn stays as it is.
            if (dir != FixVector2.zero)
                Rotate(dir);
            ActiveEffect();
        }
        else
        {
            DeActiveEffect();
        }
        ShowDelayEffect(dir.ToVector2);
    }

    private void TickDelay(AnimActorBase owner, Fix64 dt)
    {
        // Because the place is updated during the wait, the skill is emitted where the holder is
        // at its end.
        if (followHolderInDelayDuraion)
            LogicPos = owner.LogicPos;
        delayTickTime += dt;
        if (delayTickTime < (Fix64)delayTime)
            return;
        skillEffective = true;
        Emmit(camp, LogicPos);
    }

    private void TickEffective(AnimActorBase owner, Fix64 dt, int life)
    {
        if (IsDurationOver)
        {
            // The end skill comes first, while place, camp and holder are still those of this
            // life. Any of these calls may end the skill, so the life is checked before the linked
            // skill and before the destruction.
            SpawnEndSkill();
            finishedCallback?.Invoke();
            if (autoCastLinkedSkillByDurationIsOver && !IsEnded(life))
                SpawnLinkedSkill();
            if (!IsEnded(life))
                SkillManager.DestorySkill(this);
            return;
        }
        durationTickTime += dt;
        // Without an outline there are no attack phases; InitSkill has already switched the logic
        // object on.
        if (LogicCollider is not null)
            UpdateAttackDelayDuration();
        Turn(owner, dt);
        // Placed before the hits, so they are looked for where the skill stands in this step.
        if (!Follow(owner))
            return;
        TickImpl();
        if (!IsEnded(life))
            CollisionCalculate();
    }

    private void Turn(AnimActorBase owner, Fix64 dt)
    {
        if (rotateSpeed != 0)
        {
            Fix64 angle = (Fix64)rotateSpeed * dt;
            // A mirrored holder reverses the spin: a speed of 90 over a step of 0.5 gives 45,
            // mirrored -45.
            bool isMirrored = isUseHolderForwardDir && owner is MoveableAnimActor mirrored && mirrored.IsMirrorDir();
            RotateLogic((float)(isMirrored ? -angle : angle));
        }
        else if (!isProjectile && isUseHolderForwardDir && owner is MoveableAnimActor walker)
        {
            Rotate(walker.GetDirVector());
        }
    }

    /// <summary>False when the skill ended with the actor it followed.</summary>
    private bool Follow(AnimActorBase owner)
    {
        if (followType == FollowType.Caster)
        {
            LogicPos = owner.LogicPos + (FixVector2)offset;
            return true;
        }
        // A plain reference test on purpose: null means no target yet, while a target whose object
        // is gone must reach the code below.
        if (followType != FollowType.Target || ReferenceEquals(followActor, null))
            return true;
        if (followActor.Alive() is { IsAlive: true } target)
        {
            LogicPos = target.LogicPos + (FixVector2)offset;
            return true;
        }
        // If the skill lives on, it stays where it is and can take a new target with its next hit.
        followActor = null;
        if (!destroyByFollowActorDeath)
            return true;
        End(castEndSkillByFollowActorDeath);
        return false;
    }

    private void End(bool withEndSkill)
    {
        // The end skill is spawned from this one's place and holder, so it comes before the
        // destruction, and spawning it may itself end this life.
        int life = lifeNumber;
        if (withEndSkill)
            SpawnEndSkill();
        if (!IsEnded(life))
            SkillManager.DestorySkill(this);
    }
}
