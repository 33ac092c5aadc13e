/*
 * Sorts the buffs authored on the skill's object into lists by target and applies them from there.
 * SortBuffs runs when the object is created, and ResetApplyCounts at each start, because all lives
 * of the pooled object share the same configurations. Hits and the holder get their buffs through
 * ApplyBuffs. Those for common attacks are not applied here: the skill enters itself with the
 * player, and UnitSkill takes it out again.
 */
using ZyQ;

namespace ZyQBase;

// The buffs authored on the skill's object, sorted by whom they are for.
public abstract partial class SkillBase
{
    /// <summary>
    /// Scratch space for SortBuffs, shared by all skills and valid only during that call.
    /// </summary>
    private static readonly List<BuffBase> authoredBuffs = new();

    public void ApplyAllEnemyBuffs(AnimActorBase actor) => ApplyBuffs(actor, TargetType.EnemyInRange);

    protected void ApplyBuffs(AnimActorBase actor, TargetType targetType)
    {
        if (actor.Alive() is not { IsAlive: true } || BuffsFor(targetType) is not { } buffs)
            return;
        // The first of them may kill.
        for (int i = 0; i < buffs.Count && actor.IsAlive; i++)
            actor.ApplyBuff(buffs[i], this);
    }

    /// <summary>The configured buff that a runtime copy was made from, or null.</summary>
    public BuffBaseEntity GetMetaBuff(BuffBaseEntity buff)
    {
        if (buff.metaBuff is not null)
            return buff.metaBuff;
        var buffs = BuffsFor(buff.targetType);
        for (int i = 0; i < (buffs?.Count ?? 0); i++)
        {
            if (buffs[i].id == buff.id)
                return buffs[i];
        }
        return null;
    }

    private List<BuffBaseEntity> BuffsFor(TargetType targetType) => targetType switch
    {
        TargetType.OurInRange => ourBuffs,
        TargetType.EnemyInRange => enemyBuffs,
        TargetType.Self => selfBuffs,
        _ => null,
    };

    private void SortBuffs()
    {
        authoredBuffs.Clear();
        Object.GetAll(authoredBuffs);
        for (int i = 0; i < authoredBuffs.Count; i++)
        {
            var component = authoredBuffs[i];
            // The component only carries the configuration from here on.
            component.Enabled = false;
            var buff = component.Config;
            // Counted over all targets together, so an id is unique within the skill and
            // GetMetaBuff can find the configuration by it.
            buff.id = (ushort)i;
            if (component.subBuffs is { Length: > 0 } followers)
                buff.subBuffConfigs = Array.ConvertAll(followers, ToConfig);
            switch (buff.targetType)
            {
                case TargetType.Self:
                    (selfBuffs ??= new()).Add(buff);
                    break;
                case TargetType.EnemyInRange:
                    (enemyBuffs ??= new()).Add(buff);
                    break;
                // Such a buff goes only into this list, so ApplyBuffs never hands it to every ally
                // in range.
                case TargetType.OurInRange when buff.isApplyMinHPAlly:
                    (ourMinHPBuffs ??= new()).Add(buff);
                    break;
                case TargetType.OurInRange:
                    (ourBuffs ??= new()).Add(buff);
                    break;
                case TargetType.CommonAttackTarget:
                    buff.skillOwner = this;
                    (commonAttackBuffs ??= new()).Add(buff);
                    break;
            }
        }
    }

    private static SubBuffEntityConfig ToConfig(SubBuff follower) => new()
    {
        buff = follower.buff.Config,
        delayTime = (Fix64)follower.delayTime,
        overOnMainBuffOver = follower.overOnMainBuffOver,
    };

    private void ResetApplyCounts()
    {
        ResetApplyCounts(selfBuffs);
        ResetApplyCounts(enemyBuffs);
        ResetApplyCounts(ourBuffs);
        ResetApplyCounts(commonAttackBuffs);
        ResetApplyCounts(ourMinHPBuffs);
    }

    private static void ResetApplyCounts(List<BuffBaseEntity> buffs)
    {
        for (int i = 0; i < (buffs?.Count ?? 0); i++)
        {
            buffs[i].RestartCount();
        }
    }

    private void ApplyHolderBuffs(AnimActorBase owner)
    {
        ApplyBuffs(owner, TargetType.Self);
        // The holder's own buffs may just have ended the skill. Entering it now would leave a dead
        // skill with the player, since UnitSkill has already run.
        if (commonAttackBuffs is null || owner is not Player player || isOver)
            return;
        // The stamp tells this life from a later one of the same pooled object.
        for (int i = 0; i < commonAttackBuffs.Count; i++)
            commonAttackBuffs[i].skillOwnerLife = lifeNumber;
        player.commonAttackBuffSkills.Add(this);
    }
}
