namespace ZyQ;

/// <summary>Releases the damage taken while it lasted as a skill.</summary>
public class BuffCumulativeDamage : BuffBase
{
    [Authored] public BuffCumulativeDamageEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffCumulativeDamageEntity : BuffBaseEntity
{
    [Authored, TemplateName] public string skillName;
    /// <summary>Where the attacker is; off, where the host is.</summary>
    [Authored] public bool useSkillOwnerPos;
    /// <summary>No more than this is gathered.</summary>
    [Authored] public int damageLimite = 100;
    /// <summary>What the skill deals for each point gathered.</summary>
    [Authored] public float damageCoff = 1.0f;
    public int startHp;
    public AnimActorBase attackActor;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffCumulativeDamageEntity->:startHp:" + startHp);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(startHp);
    }

    protected override bool ApplyImpl()
    {
        attackActor = Attacker;
        startHp = attackActor.Alive()?.CurHP ?? 0;
        return true;
    }

    protected override void CancelImpl()
    {
        if (attackActor.Alive() is not { } watched)
            return;
        int taken = Math.Min(damageLimite, Math.Max(startHp - watched.CurHP, 0));
        FixVector2 place = useSkillOwnerPos ? watched.LogicPos : hostActorBase.LogicPos;
        var released = SkillManager.SpawnSkill(skillName, hostActorBase.camp, place, FixVector2.zero, hostActorBase);
        if (released.Alive() is null)
            return;
        released.curAtkPower = Scalar.ToInt(taken * damageCoff);
        if (activateType == BuffExecuteType.BET_Dead)
            released.ignoreHolderDead = true;
    }
}
