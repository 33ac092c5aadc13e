namespace ZyQ;

/// <summary>Spawns a skill directly.</summary>
public class BuffUseSkill : BuffBase
{
    [Authored] public BuffUseSkillEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffUseSkillEntity : BuffBaseEntity
{
    [Authored, TemplateName] public string skillName;
    /// <summary>Where the skill is that gave the buff; off, where the host is.</summary>
    [Authored] public bool useSkillOwnerPos;
    /// <summary>Held by the holder of the applying skill, not by the host.</summary>
    [Authored] public bool isSkillOwnerSpawnSkill;

    protected override bool ApplyImpl() => hostActorBase.Alive() is not null;

    protected override void ExecuteImpl()
    {
        ActorBase place = useSkillOwnerPos && AppliedBy.Alive() is { } skill ? skill : hostActorBase;
        var holder = isSkillOwnerSpawnSkill && Attacker is { } attacker ? attacker : hostActorBase;
        var spawned = SkillManager.SpawnSkill(skillName, holder.camp, place.LogicPos, FixVector2.zero, holder);
        if (activateType == BuffExecuteType.BET_Dead && spawned.Alive() is not null)
            spawned.ignoreHolderDead = true;
    }
}
