using ZyQBase;

namespace ZyQ;

public partial class MoveableAnimActor
{
    /// <summary>Skill ids of the stages of the common attack.</summary>
    [Authored] public string[] commonAttackSkills = [];
    [Authored] public float attackCD;
    [Authored] public bool isAttackSequnce = true;

    /// <summary>The longest pause, in whole seconds, that keeps the order of stages going.</summary>
    [Authored] public int attackDeltaTime;
    [Authored] public float attackSearchRange;
    [Authored] public bool attackIsTrack;
    [Authored] public float bulletDurationHasFollowTarget;
    [Authored] public float bulletDurationNoFollowTarget;

    public Fix64 lastAttackTime;

    /// <summary>None when the stage's skill can't be spawned.</summary>
    public SkillBase Attack(int attackStage, FixVector2 attackPos, FixVector2 attackDir) => default /*shape*/;

    public SkillBase SpawnCommonAttackSkill(string skillID, FixVector2 attackPos, FixVector2 attackDir) => default /*shape*/;

    public bool IsAttackInCD() => default /*shape*/;

    public void ClearAttackCD() => lastAttackTime = Fix64.MinValue;
}
