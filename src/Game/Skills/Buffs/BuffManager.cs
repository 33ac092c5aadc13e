using ZyQBase;

namespace ZyQ;

/// <summary>The buffs of one actor. Their order is the order in which they tick.</summary>
public partial class BuffManager
{
    /// <summary>Removed buffs stay in it until the end of the next pass.</summary>
    public List<BuffBaseEntity> buffs = new();
    public List<BuffBaseEntity> pendDelBuffs = new();

    /// <summary>The runtime copy of a meta buff, or null when it may not join.</summary>
    public BuffBaseEntity Add(AnimActorBase actor, BuffBaseEntity buff, SkillBase skill) => default /*shape*/;

    public void Remove(BuffBaseEntity buff) { /*shape*/ }
    public void RemoveBuffsWithName(string buffName) { /*shape*/ }
    public void RemoveSkillContinueBuffs(SkillBase skill) { /*shape*/ }

    public void ClearBuffPrioritys(ClearBuffType clearBuffType, int maxClearBuffCount, int clearBuffPriority) { /*shape*/ }
    public bool CanClearBuff(BuffBaseEntity buff, ClearBuffType clearBuffType, int clearBuffPriority) => default /*shape*/;
    public void SortBuffsByPriority() { /*shape*/ }

    public void Tick() { /*shape*/ }
    public void WriteLogicLog(AnimActorBase actor) { /*shape*/ }
    public void Clear() { /*shape*/ }
    public void DestroyAllPendingDeleteBuffs() { /*shape*/ }

    public bool HasBuff(string buffName) => default /*shape*/;
    public bool HasSameNameBuff(string buffName) => HasBuff(buffName);
    public int HasBuffCount(string buffName) => default /*shape*/;
    public int GetSameBuffCount(string buffName) => HasBuffCount(buffName);
    public BuffBaseEntity GetBuff(string buffName) => default /*shape*/;
    public bool HasSameSkillBuff(SkillBase skillOwner, BuffBaseEntity buff) => default /*shape*/;
}
