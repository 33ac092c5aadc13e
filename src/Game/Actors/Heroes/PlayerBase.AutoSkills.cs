using ZyQBase;

namespace ZyQ;

/// <summary>Skills that nobody orders: passives at each spawn, and timed use by units that fight by themselves.</summary>
public partial class PlayerBase
{
    public struct structSkill
    {
        [Authored] public string Skill;

        /// <summary>Bounds of the interval until the next use, in whole seconds.</summary>
        [Authored] public int minRdDuration, maxRdDuration;
    }

    [Authored] public structSkill[] stPositiveSkill = [];
    [Authored] public structSkill[] stPassiveSkill = [];
    [Authored] public bool randomPassiveSkill = true;
    [Authored] public bool isRandomUseSkillDuration;
    [Authored] public float useSkillDuration = 3;

    protected Fix64 useSkillTickTime;
    protected bool choseRandomIndex;
    protected int randomIndex;

    public virtual void LaunchPassiveSkill() { /*shape*/ }

    public void ClearAllPassiveSkill() { /*shape*/ }

    public void AutoUseSkill() { /*shape*/ }

    public FixVector2 AiUseSkillPos(string skillName) => default /*shape*/;

    public FixVector2 AiUseSkillDir(string skillName) => default /*shape*/;
}
