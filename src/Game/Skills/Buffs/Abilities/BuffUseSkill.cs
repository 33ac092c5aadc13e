using ZyQBase;

namespace ZyQ;

/// <summary>Spawns a skill directly.</summary>
public class BuffUseSkill : BuffBase
{
    [Authored] public BuffUseSkillEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffUseSkillEntity : BuffBaseEntity
{
    [Authored] public string skillName;
    [Authored] public bool useSkillOwnerPos;
    /// <summary>Held by the holder of the applying skill, not by the host.</summary>
    [Authored] public bool isSkillOwnerSpawnSkill;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void ExecuteImpl() { /*shape*/ }
}
