namespace ZyQ;

/// <summary>Drops a skill card, and may attack heroes that come near.</summary>
public class WildMonsterSkillCard : WildMonster
{
    private const int BodySeconds = 3;

    /// <summary>Attacks whoever comes near; off, only who strikes it.</summary>
    [Authored] public bool isSearchRange;
    [Authored] public float searchRange;

    /// <summary>Set by the mode; empty: no card, and no way back.</summary>
    public string dropSkillCardId;

    public override void Tick()
    {
        if (isSearchRange && IsAlive)
            AttackWhoComesNear();
        base.Tick();
    }

    public override void OnWildDeath()
    {
        if (string.IsNullOrEmpty(dropSkillCardId))
        {
            // Others lie there until they come back.
            AutoTick.DelayExecute(BodySeconds, () =>
            {
                if (this.Alive() is not null)
                    LogicPos = Common.InvisiblePos;
            });
            return;
        }
        SkillManager.SpawnSkill(dropSkillCardId, Camp.Yellow, LogicPos, FixVector2.zero, ActorManager.mapActor);
        if (respawnTime < 1)
            return;
        AutoTick.DelayExecute(respawnTime, () =>
        {
            if (RespawnAtHome())
                ShowHPBar(true);
        });
    }

    private void AttackWhoComesNear()
    {
        Fix64 range = (Fix64)searchRange;
        var target = SearchAttackTarget(range, AttackTarget.AT_Player, AttackStrategy.AS_Distance).Alive()
            ?? SearchAttackTarget(range, AttackTarget.AT_NPC, AttackStrategy.AS_Distance);
        if (target.Alive() is null || IsOutOfReach(target))
            return;
        if (!IsLockedOn(target))
            LockAttackTarget(target, true);
        AttackOrGotoLockTarget();
    }

    /// <summary>Whom it may not follow it leaves alone, or it would turn back and forth at the end of its way.</summary>
    private bool IsOutOfReach(AnimActorBase target) =>
        sqrMaxTraceRange > 0 && (target.LogicPos - (FixVector2)spawnPoint).sqrMagnitude > (Fix64)sqrMaxTraceRange;
}
