using ZyQBase;

namespace ZyQ;

/// <remarks>The pickups on the ground register here, and the bots look for them here.</remarks>
public partial class GameMode
{
    /// <summary>The halo pickups.</summary>
    public List<SkillBase> battleItems = new();

    public List<SkillBase> forces = new();
    public List<SkillBase> skillCardItems = new();
    public List<SkillBase> grows = new();

    public void AddSkillCard(SkillBase skill) => skillCardItems.Add(skill);
    public void RemoveSkillCard(SkillBase skill) => skillCardItems.Remove(skill);
    public void AddItem(SkillBase skill) => battleItems.Add(skill);
    public void RemoveItem(SkillBase skill) => battleItems.Remove(skill);
    public void AddForce(SkillBase force) => forces.Add(force);
    public void RemoveForce(SkillBase force) => forces.Remove(force);
    public void AddGrow(SkillBase grow) => grows.Add(grow);
    public void RemoveGrow(SkillBase grow) => grows.Remove(grow);

    /// <summary>The first usable card of that name in range.</summary>
    public bool GetSkillCard(FixVector2 pos, Fix64 range, string skillCardName, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    /// <summary>The first usable halo pickup of that name in range.</summary>
    public bool GetItem(FixVector2 pos, Fix64 range, string itemName, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public bool GetClosetSkillCard(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public bool GetClosetHalo(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public bool GetClosetForce(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public bool GetClosetGrow(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }

    public bool GetClosetItem(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        return default /*shape*/;
    }
}
