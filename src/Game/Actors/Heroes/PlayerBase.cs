/*
 * Carries a hero-like unit through its life: setup, spawn, logic steps and death. InitImpl must
 * come first, because it creates the state machine that SpawnImpl and Tick use. SpawnImpl refills
 * MP and resets the skill records before passive skills are launched. Each Tick fires waiting
 * skills and attacks, runs the current state, counts cooldowns, moves the unit and then drops a
 * target that got too far away. Changes to MP go through ChangeMP, which keeps the value in range
 * and reports it.
 */
namespace ZyQ;

/// <summary>The common base of every hero-like unit: heroes, summoned units, wild monsters and guards.</summary>
public abstract partial class PlayerBase : MoveableAnimActor
{
    [Authored] public int maxMP = 100;
    [Authored] public int recoverMP = 1;
    [Authored] public int mgAtk = 20;
    [Authored] public int mgDef = 3;

    /// <summary>Played at death when the unit is of another camp than the main player, and when it is of his.</summary>
    [Authored, TemplateName] public string deathEffect, isMainDeathEffect;

    public int curMaxMP;
    public int maxMPAdditive;
    public int heroId;
    public int heroQuality;

    /// <summary>Driven by a behaviour tree.</summary>
    public bool enableAI;

    /// <summary>Where the unit is spawned, comes back, and goes home to.</summary>
    public Vec2 spawnPoint;
    public bool canRespawn = true;

    /// <summary>Lost hit points since its last step.</summary>
    public bool isBehitDecreaseHP;

    protected float fAutoIncreaseMPTime;

    public int CurMP { get; set; }
    public float CurMPPercent => curMaxMP == 0 ? 0 : (float)CurMP / curMaxMP;

    public override void InitImpl()
    {
        // Squared once, so that searches and Tick can compare squared distances without a root.
        sqrAttackSearchRange = attackSearchRange * attackSearchRange;
        base.InitImpl();
        Dir = DIRECTION.Bottom;
        InitFSM();
    }

    public override void SpawnImpl()
    {
        ClearAttackCD();
        // With -1 the unit isn't exposed even at logic time 0; a 0 would count as exposed there.
        exposedUntil = -1;
        LoadHPBar("HP_Bar_Ally_Player", "HP_Bar_Enemy_Player");
        base.SpawnImpl();
        Object.Layer = Layers.Index("Default");
        // Emptied first so that the refill is a real change. A unit that still had full MP would
        // otherwise leave ChangeMP early, without setting the stat or calling the hook.
        CurMP = 0;
        curMaxMP = maxMP + maxMPAdditive;
        ChangeMP(curMaxMP);
        // Cleared before the trigger skills are restored, because each restore starts a cooldown
        // that has to survive.
        skillsCD.Clear();
        for (int i = 0; i < triggerSkillCDList.Count; i++)
            RestoreOrigSkillByTriggerSkill(triggerSkillCDList[i], false);
        triggerSkillCDList.Clear();
        fAutoIncreaseMPTime = 0;
        fsm.ChangeState(HeroState.Spawn);
        LaunchPassiveSkill();
        // Lifts charges to the base count but doesn't lower them: with a base of 2, 1 becomes 2
        // and 3 stays 3.
        for (int i = 0; i < skillAccumulateList.Count; i++)
            skillAccumulateList[i].count = Math.Max(skillAccumulateList[i].count, skillAccumulateList[i].baseCount);
    }

    public override void Tick()
    {
        FireCachedSkill();
        AttackOrGotoLockTarget();
        // Only the living recover MP, but the state machine below also runs for the dead, so the
        // death state gets its steps.
        if (IsAlive)
            ChangeMP(recoverMP);
        fsm.Tick();
        UpdateSkillCD();
        if (moveDirection != FixVector2.zero)
            MoveLogicObject(moveDirection, curSpeed);
        // Cleared after the state machine has run, so a state can still see hits taken since the
        // last step.
        isBehitDecreaseHP = false;
        // Both sides are squared: with a search range of 5 the limit is 25, so a target 4 across
        // and 4 up, at 32, is let go. The hook runs once the lock is gone.
        if (IsLockedAttackTarget() && (CurAttackTarget.LogicPos - LogicPos).sqrMagnitude > (Fix64)sqrAttackSearchRange)
        {
            ClearLockedAttackTarget();
            OnLostLockedTarget();
        }
        // Zeroed after the skills and states above had their chance to start cooldowns with it.
        // What is gathered from here on counts for the next step.
        decreaseSkillCDValue = 0;
        base.Tick();
        LookThroughGrass();
    }

    public override void DeathImpl()
    {
        // SetGrassCampBitFlag skips the dead, so without this the grass of the last step would
        // stay set.
        inGrass = null;
        exposeInGrassCD = Fix64.Zero;
        base.DeathImpl();
    }

    /// <summary>Called when the death state begins.</summary>
    public virtual void OnDeath()
    {
        // Pending follow-ups are dropped without RemoveLinkedSkill, so no cooldown starts for them
        // here.
        linkedSkills.Clear();
        canUseCacheSkill = false;
        EnableCacheSkill = false;
        cacheSkillInfo = null;
        Raise(ZyQEvent.EVENT_DEAD, this);
        EnableLogicCollision(false);
        Stop();
        PlayAnim(ACTION.DEATH, false);
        PlayDeathEffect();
    }

    public virtual void Respawn(Vec2 position)
    {
        if (GameManager.Ins.Alive() is { isRoundProcessing: true })
            OnSpawn((FixVector2)position);
    }

    /// <summary>Hits without an attacker do nothing, so this leaves the unit alive; the modes end a round themselves.</summary>
    public void ForceDead() => DecreaseHP(null, hp, AttackType.None);

    public void ChangeMP(int deltaMP)
    {
        // The inner Max keeps the upper bound from going below 0, where Clamp would throw. At 95
        // of 100, adding 10 gives 100; adding more changes nothing and returns early.
        int value = Math.Clamp(CurMP + deltaMP, 0, Math.Max(0, curMaxMP));
        if (value == CurMP)
            return;
        CurMP = value;
        BettleField.StatSetValue(Object, (int)StatField.MP, CurMPPercent);
        OnChangeMP();
    }

    public virtual void OnChangeMP()
    {
    }

    /// <summary>
    /// Danger begins at exactly half: 50 of 100 is true, 51 is false. A missing tower, or one with
    /// no maximum, is false.
    /// </summary>
    public bool IsMyTowerDanger() =>
        GameManager.Ins.Alive()?.GetTower(camp, true).Alive() is { curMaxHP: > 0 } tower && (float)tower.hp / tower.curMaxHP <= 0.5f;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "PayerBase->,curMaxMP:" + curMaxMP + ",CurMP:" + CurMP + ",fAutoIncreaseMPTime :" + Text(fAutoIncreaseMPTime)
            + ",isBehitDecreaseHP:" + isBehitDecreaseHP + ",cacheSkillInfo:" + cacheSkillInfo + ",EnableCacheSkill:" + EnableCacheSkill
            + ",isInUnusualState:" + isInUnusualState + ",isAutoAttackCurTarget:" + isAutoAttackCurTarget
            + ",decreaseSkillCDValue:" + Text(decreaseSkillCDValue) + ",isDecreaseSkillRate:" + isDecreaseSkillRate
            + ",attackStrategy:" + AttackStrategy + ",skillAccumulateList :" + skillAccumulateList + ",skillsCD:" + skillsCD
            + ",triggerSkillCDList :" + triggerSkillCDList + ",useSkillTickTime:" + useSkillTickTime + ",inGrass :" + inGrass.Alive()?.Name
            + ",exposeInGrassCD :" + exposeInGrassCD);
        fsm.CurState?.WriteLogicLog(this);
        base.WriteLogicLog();
    }
}
