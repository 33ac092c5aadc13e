using ZyQ;

namespace ZyQBase;

/// <summary>Spawns the skills of the battle from their pools and ticks them in the order they came.</summary>
public static partial class SkillManager
{
    /// <summary>Templates by path; a missing one is remembered as null.</summary>
    public static readonly Dictionary<string, SkillBase> skillPrefabs = new();
    public static readonly Dictionary<string, PrefabPool> skillPools = new();
    public static readonly List<SkillBase> skills = new();
    public static readonly List<SkillBase> pendingRemoveSkills = new();

    public static SkillBase GetSkillPrefab(string skillPrefabPath) => default /*shape*/;

    /// <summary>Null when the path is not pooled. -1 as delay or power keeps the template's value.</summary>
    public static SkillBase SpawnSkill(string skillPrefabPath, Camp userCamp, FixVector2 pos, FixVector2 dir,
        AnimActorBase skillHolder, SkillBase parentSkill = null, Action skillFinishedCallback = null,
        float delayTime = -1, int buffAtkPower = -1) => default /*shape*/;

    public static SkillBase PlayerCastSkill(PlayerBase skillHolder, string skillPrefabPath, FixVector2 pos, FixVector2 dir,
        int _buffAtkPower = -1) => default /*shape*/;

    public static void AddSkill(SkillBase skill) { /*shape*/ }
    public static void RemoveSkill(SkillBase skill) { /*shape*/ }
    public static void DestorySkill(SkillBase skill) { /*shape*/ }

    public static void Tick() { /*shape*/ }
    public static void WriteLogicLog() { /*shape*/ }
    public static string GetLogicCrc() => default /*shape*/;

    /// <summary>Ends every skill and forgets all pools, at the end of a battle.</summary>
    public static void Clear() { /*shape*/ }
}
