namespace ZyQ;

public partial class MoveableAnimActor
{
    /// <summary>Skill ids of the stages of the common attack.</summary>
    [Authored, TemplateName] public string[] commonAttackSkills = [];
    /// <summary>Seconds between two plain strikes.</summary>
    [Authored] public float attackCD;
    /// <summary>The strikes come in order; off, three and more come by lot.</summary>
    [Authored] public bool isAttackSequnce = true;

    /// <summary>The longest pause, in whole seconds, that keeps the order of stages going.</summary>
    [Authored] public int attackDeltaTime;
    [Authored] public float attackSearchRange;
    /// <summary>Its shots home in on whom it fights.</summary>
    [Authored] public bool attackIsTrack;
    /// <summary>Seconds that such a shot lives with a target.</summary>
    [Authored] public float bulletDurationHasFollowTarget;
    /// <summary>Seconds that one lives without.</summary>
    [Authored] public float bulletDurationNoFollowTarget;

    public Fix64 lastAttackTime;

    /// <summary>None when the stage's skill can't be spawned.</summary>
    public SkillBase Attack(int attackStage, FixVector2 attackPos, FixVector2 attackDir)
    {
        SetMoveDirAndCaculateDir(attackDir);
        Stop();
        if ((uint)attackStage >= (uint)commonAttackSkills.Length)
            return null;
        var skill = SpawnCommonAttackSkill(commonAttackSkills[attackStage], attackPos, attackDir);
        if (skill.Alive() is null)
            return null;
        PlaySkillAnim(skill.actorAnimName);
        if (attackIsTrack && skill is SkillBullet { IsProjectile: true } bullet)
        {
            bool hasTarget = CurAttackTarget.Alive() is { IsAlive: true };
            if (hasTarget)
                bullet.FollowTarget = CurAttackTarget;
            bullet.SetDuration((Fix64)(hasTarget ? bulletDurationHasFollowTarget : bulletDurationNoFollowTarget));
            bullet.isOnlyAttackFollowTarget = true;
        }
        return skill;
    }

    public SkillBase SpawnCommonAttackSkill(string skillID, FixVector2 attackPos, FixVector2 attackDir)
    {
        FixVector2 from = attackPos == FixVector2.zero ? LogicPos : attackPos;
        var skill = SkillManager.SpawnSkill(skillID, camp, from, attackDir, this);
        if (skill.Alive() is null)
            return null;
        skill.SkillAttackType = AttackType.Common;
        skill.curAtkPower = curPyAtk;
        Raise(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, this);
        return skill;
    }

    public bool IsAttackInCD() => GameTime.timef - lastAttackTime < (Fix64)attackCD;

    public void ClearAttackCD() => lastAttackTime = Fix64.MinValue;
}
