namespace ZyQ;

/// <remarks>The pickups on the ground register here, and the bots look for them here.</remarks>
public partial class GameMode
{
    private static readonly Func<SkillBase, bool> isUsable = static skill => skill.IsSkillAttackValid && skill.IsLogicObjectActive();
    private static readonly Func<SkillBase, bool> isValid = static skill => skill.IsSkillAttackValid;
    private static readonly Func<SkillBase, bool> isUsableHalo = static skill => skill.isHaloBuff && isUsable(skill);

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
    public bool GetSkillCard(FixVector2 pos, Fix64 range, string skillCardName, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNamed(skillCardItems, pos, range, skillCardName, out targetPos, out targetSkill);

    /// <summary>The first usable halo pickup of that name in range.</summary>
    public bool GetItem(FixVector2 pos, Fix64 range, string itemName, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNamed(battleItems, pos, range, itemName, out targetPos, out targetSkill);

    public bool GetClosetSkillCard(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNearest(skillCardItems, isUsable, pos, range, out targetPos, out targetSkill);

    public bool GetClosetHalo(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNearest(battleItems, isUsableHalo, pos, range, out targetPos, out targetSkill);

    public bool GetClosetForce(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNearest(forces, isUsable, pos, range, out targetPos, out targetSkill);

    public bool GetClosetGrow(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNearest(grows, isValid, pos, range, out targetPos, out targetSkill);

    /// <summary>In the dungeon only halos count.</summary>
    public bool GetClosetItem(FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill) =>
        FindNearest(battleItems, GameManager.Ins.IsDungeonBattleGameMode ? isUsableHalo : isUsable, pos, range, out targetPos, out targetSkill);

    private static bool FindNamed(List<SkillBase> pickups, FixVector2 pos, Fix64 range, string name, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        for (int i = 0; i < pickups.Count; i++)
        {
            var skill = pickups[i].Alive();
            if (skill is null || skill.skillResId != name || !isUsable(skill) || (skill.LogicPos - pos).sqrMagnitude > range * range)
                continue;
            targetPos = skill.LogicPos;
            targetSkill = skill;
            return true;
        }
        targetPos = default;
        targetSkill = null;
        return false;
    }

    /// <summary>Among equally near ones the one registered first. For what lies in the poison nobody goes.</summary>
    private static bool FindNearest(List<SkillBase> pickups, Func<SkillBase, bool> fits, FixVector2 pos, Fix64 range, out FixVector2 targetPos, out SkillBase targetSkill)
    {
        targetPos = default;
        targetSkill = null;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < pickups.Count; i++)
        {
            var skill = pickups[i].Alive();
            if (skill is null || !fits(skill))
                continue;
            Fix64 distance = (skill.LogicPos - pos).sqrMagnitude;
            if (distance > range * range || distance >= best || IsPoisoned(skill.LogicPos))
                continue;
            best = distance;
            targetPos = skill.LogicPos;
            targetSkill = skill;
        }
        return best < Fix64.MaxValue;
    }
}
