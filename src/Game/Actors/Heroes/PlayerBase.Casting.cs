using ZyQBase;

namespace ZyQ;

/// <summary>Whether a skill may be cast, the cast, and the one use that is kept while another action runs.</summary>
public partial class PlayerBase
{
    public delegate void SpawnSkillCallback(SkillBase skill);

    public sealed class CacheSkillInfo
    {
        public string cacheSkillId;
        public Vec2 cacheSkillPos, cacheSkillDir;
    }

    /// <summary>The kept use, or none.</summary>
    public CacheSkillInfo cacheSkillInfo;

    /// <summary>The kept use may fire in the next step.</summary>
    public bool canUseCacheSkill;

    /// <summary>Skill commands are kept instead of cast.</summary>
    public bool EnableCacheSkill { get; set; }

    public bool IsSkillsAvalible() => default /*shape*/;

    public bool IsSkillAvailable(string skillId) => default /*shape*/;

    public bool CanCastSkill(string skillId) => default /*shape*/;

    public bool SkillMpEnough(string skillId) => default /*shape*/;

    public virtual bool CanUseSkillImpl(string skillId) => true;

    /// <summary>Never throws: a fault is logged and answered with false.</summary>
    public bool UseSkill(string skillId, FixVector2 skillPos, FixVector2 skillDir, SpawnSkillCallback spawnSkillCallback) => default /*shape*/;

    public virtual void OnUseSkillFinished(string skillId) { }

    public void CacheSkill(string skillId, Vec2 skillPos, Vec2 skillDir) { /*shape*/ }
}
