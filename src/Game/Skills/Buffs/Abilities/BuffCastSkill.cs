namespace ZyQ;

/// <summary>The host casts a skill by the rules of casting.</summary>
public class BuffCastSkill : BuffBase
{
    [Authored] public BuffCastSkillEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffCastSkillEntity : BuffBaseEntity
{
    [Authored, TemplateName] public string skillName;
    /// <summary>Where the skill is that gave the buff; off, where the host is.</summary>
    [Authored] public bool useSkillOwnerPos;
    public PlayerBase playerBase;

    protected override bool ApplyImpl()
    {
        playerBase = hostActorBase as PlayerBase;
        return playerBase.Alive() is not null;
    }

    protected override void ExecuteImpl()
    {
        ActorBase place = useSkillOwnerPos && AppliedBy.Alive() is { } skill ? skill : playerBase;
        playerBase.UseSkill(skillName, place.LogicPos, FixVector2.zero, null);
    }
}
