/*
 * Admits, ticks and ends the buffs of one actor. Add checks the meta buff against the actor and
 * the list, then applies a clone and lists it. Tick hands each buff that reports its end to
 * Remove, which cancels it and queues it in pendDelBuffs. DestroyAllPendingDeleteBuffs empties
 * that queue, dropping each buff from the list and disposing it. Searches by name or skill don't
 * look at isPendingDelete, so they find removed buffs until then.
 */
namespace ZyQ;

/// <summary>
/// The buffs of one actor. Their order is the order in which they tick. A removed buff ends at once but keeps its place
/// until the end of the pass, so a walk over the list never loses its way.
/// </summary>
public partial class BuffManager
{
    /// <summary>
    /// Comparing b with a turns the order round: priorities 1, 5, 3 come out as 5, 3, 1.
    /// </summary>
    private static readonly Comparison<BuffBaseEntity> highestPriorityFirst = static (a, b) => b.priority.CompareTo(a.priority);

    /// <summary>Removed buffs stay in it until the end of the next pass.</summary>
    public List<BuffBaseEntity> buffs = new();
    public List<BuffBaseEntity> pendDelBuffs = new();

    /// <summary>The runtime copy of a meta buff, or null when it may not join.</summary>
    public BuffBaseEntity Add(AnimActorBase actor, BuffBaseEntity buff, SkillBase skill)
    {
        // These checks run on the meta buff, before anything is cloned. With maxOverlapCount 2,
        // two listed buffs of that name refuse a third.
        if (!IsKindValid(actor.actorType, buff)
            || (!buff.skillOwnerValid && skill.Alive() is { } applying && ReferenceEquals(applying.holder, actor))
            || (!buff.isOverlap && HasSameSkillBuff(skill, buff))
            || (buff.maxOverlapCount > 0 && GetSameBuffCount(buff.name) >= buff.maxOverlapCount))
            return null;

        var copy = buff.Clone();
        // Taken before Apply, which may itself kill the host; an actor that was dead beforehand
        // may still get the buff.
        bool wasAlive = actor.IsAlive;
        if (!copy.Apply(actor, skill))
        {
            copy.Dispose();
            return null;
        }
        // The death cleared the others off the host before this one joined them.
        if (wasAlive && actor.IsDead)
        {
            copy.Cancel();
            return null;
        }
        buffs.Add(copy);
        if (BattleEventSystem.HasEventListen(ZyQEvent.EVENT_ADD_BUFF))
            BattleEventSystem.DispachEvent(ZyQEvent.EVENT_ADD_BUFF, copy);
        return copy;
    }

    public void Remove(BuffBaseEntity buff)
    {
        if (buff.isPendingDelete)
            return;
        // Set before Cancel, so that a nested Remove of the same buff returns at once and it is
        // queued and cancelled only once.
        buff.isPendingDelete = true;
        pendDelBuffs.Add(buff);
        buff.Cancel();
    }

    public void RemoveBuffsWithName(string buffName)
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].name == buffName)
                Remove(buffs[i]);
        }
    }

    public void RemoveSkillContinueBuffs(SkillBase skill)
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            var buff = buffs[i];
            // Ends only the repeating buffs that are bound to the end of their skill; others from
            // the same skill stay.
            if (buff.isExecContinuous && buff.cancelType == BuffCancelType.BCT_SkillFinished && IsFrom(buff, skill))
                Remove(buff);
        }
    }

    /// <summary>The highest priorities first. 0 as count clears all that qualify.</summary>
    public void ClearBuffPrioritys(ClearBuffType clearBuffType, int maxClearBuffCount, int clearBuffPriority)
    {
        SortBuffsByPriority();
        // The length of the list is as good as no limit, since the loop visits each place once.
        int left = maxClearBuffCount == 0 ? buffs.Count : maxClearBuffCount;
        for (int i = 0; i < buffs.Count && left > 0; i++)
        {
            if (!CanClearBuff(buffs[i], clearBuffType, clearBuffPriority))
                continue;
            Remove(buffs[i]);
            left--;
        }
    }

    /// <summary>
    /// The given priority is a ceiling: at 2, buffs of priority 2 and below can be cleared and one
    /// of 3 can't. CBT_None falls to the last case and clears nothing.
    /// </summary>
    public bool CanClearBuff(BuffBaseEntity buff, ClearBuffType clearBuffType, int clearBuffPriority) =>
        buff.priority <= clearBuffPriority && clearBuffType switch
        {
            ClearBuffType.CBT_Buff => !buff.isDebuff,
            ClearBuffType.CBT_Debuff => buff.isDebuff,
            ClearBuffType.CBT_All => true,
            _ => false,
        };

    /// <summary>
    /// Reorders the list itself, so later ticks follow the priorities, too.
    /// </summary>
    public void SortBuffsByPriority() => StableSort.Sort(buffs, highestPriorityFirst);

    /// <summary>Buffs that join during the pass tick in it.</summary>
    public void Tick()
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            var buff = buffs[i];
            if (!buff.isPendingDelete && !buff.Tick())
                Remove(buff);
        }
        // Only after the loop, because dropping an entry shifts those behind it and the index
        // would skip one.
        DestroyAllPendingDeleteBuffs();
    }

    public void WriteLogicLog(AnimActorBase actor)
    {
        for (int i = 0; i < buffs.Count; i++)
            buffs[i].WriteLogicLog(actor);
        for (int i = 0; i < pendDelBuffs.Count; i++)
            pendDelBuffs[i].WriteLogicLog(actor);
    }

    public void Clear()
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            // Remove has already cancelled the pending ones; a second Cancel would undo their
            // effects twice.
            if (!buffs[i].isPendingDelete)
                buffs[i].Cancel();
        }
        buffs.Clear();
        DestroyAllPendingDeleteBuffs();
    }

    public void DestroyAllPendingDeleteBuffs()
    {
        for (int i = 0; i < pendDelBuffs.Count; i++)
        {
            buffs.Remove(pendDelBuffs[i]);
            pendDelBuffs[i].Dispose();
        }
        pendDelBuffs.Clear();
    }

    public bool HasBuff(string buffName) => GetBuff(buffName) is not null;
    public bool HasSameNameBuff(string buffName) => HasBuff(buffName);

    public int HasBuffCount(string buffName)
    {
        int count = 0;
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].name == buffName)
                count++;
        }
        return count;
    }

    public int GetSameBuffCount(string buffName) => HasBuffCount(buffName);

    public BuffBaseEntity GetBuff(string buffName)
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].name == buffName)
                return buffs[i];
        }
        return null;
    }

    /// <summary>
    /// Backs isOverlap: a skill in its present life counts once per name, while another skill may
    /// still add a buff of that name.
    /// </summary>
    public bool HasSameSkillBuff(SkillBase skillOwner, BuffBaseEntity buff)
    {
        for (int i = 0; i < buffs.Count; i++)
        {
            if (buffs[i].name == buff.name && IsFrom(buffs[i], skillOwner))
                return true;
        }
        return false;
    }

    /// <summary>
    /// The reference alone isn't enough, since a pooled skill returns as the same object with
    /// another life. Without a living skill there is no life to compare, so two buffs applied with
    /// a null skill count as from the same one.
    /// </summary>
    private static bool IsFrom(BuffBaseEntity buff, SkillBase skill) =>
        ReferenceEquals(buff.skillOwner, skill) && (skill.Alive()?.IsSameLife(buff.skillOwnerLife) ?? true);

    /// <summary>
    /// Each kind has its own switch on the buff; kinds not listed here are let in.
    /// </summary>
    private static bool IsKindValid(ActorType kind, BuffBaseEntity buff) => kind switch
    {
        ActorType.Player => buff.playerValid,
        ActorType.NPC => buff.NPCValid,
        ActorType.Monster => buff.monsterValid,
        ActorType.Building => buff.towerValid,
        ActorType.BrokenObstacle => buff.isApplyBrokensObstacle,
        ActorType.Grass => buff.isApplysGrass,
        _ => true,
    };
}
