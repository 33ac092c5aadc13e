namespace ZyQ;

/// <summary>Skills that nobody orders: passives at each spawn, and timed use by units that fight by themselves.</summary>
public partial class PlayerBase
{
    public struct structSkill
    {
        [Authored, TemplateName] public string Skill;

        /// <summary>Bounds of the interval until the next use, in whole seconds.</summary>
        [Authored] public int minRdDuration, maxRdDuration;
    }

    /// <summary>What it uses by itself in a fight, one by lot each time.</summary>
    [Authored] public structSkill[] stPositiveSkill = [];
    /// <summary>What it begins each life with.</summary>
    [Authored] public structSkill[] stPassiveSkill = [];
    /// <summary>One of them by lot; off, all.</summary>
    [Authored] public bool randomPassiveSkill = true;
    /// <summary>The skills' own bounds say when the next one comes.</summary>
    [Authored] public bool isRandomUseSkillDuration;
    /// <summary>Seconds between two, without those.</summary>
    [Authored] public float useSkillDuration = 3;

    protected Fix64 useSkillTickTime;
    protected bool choseRandomIndex;
    protected int randomIndex;

    public virtual void LaunchPassiveSkill()
    {
        if (stPassiveSkill.Length == 0)
            return;
        if (randomPassiveSkill)
        {
            // The first lot says whether one comes at all, the second which.
            if (!string.IsNullOrEmpty(CommonHelper.Random(stPassiveSkill).Skill))
                UseSkill(CommonHelper.Random(stPassiveSkill).Skill, FixVector2.zero, GetDirVector(), null);
            return;
        }
        foreach (var entry in stPassiveSkill)
        {
            if (string.IsNullOrEmpty(entry.Skill))
                return;
            SkillManager.PlayerCastSkill(this, entry.Skill, FixVector2.zero, GetDirVector());
        }
    }

    public void ClearAllPassiveSkill()
    {
        for (int i = 0; i < stPassiveSkill.Length; i++)
            stPassiveSkill[i].Skill = null;
    }

    public void AutoUseSkill()
    {
        if (CurAttackTarget.Alive() is null || stPositiveSkill.Length == 0)
            return;
        if (!choseRandomIndex)
        {
            randomIndex = CommonHelper.RandomIndex(stPositiveSkill);
            choseRandomIndex = true;
            if (isRandomUseSkillDuration)
                useSkillDuration = GameLogicProcess.RandomRange(stPositiveSkill[randomIndex].minRdDuration, stPositiveSkill[randomIndex].maxRdDuration);
        }
        if (useSkillTickTime >= (Fix64)useSkillDuration)
        {
            choseRandomIndex = false;
            useSkillTickTime = Fix64.Zero;
            string skill = stPositiveSkill[randomIndex].Skill;
            FixVector2 dir = AiUseSkillDir(skill);
            ChangeDirNoMove(dir);
            UseSkill(skill, AiUseSkillPos(skill), dir, null);
        }
        useSkillTickTime += GameTime.deltaTime;
    }

    public FixVector2 AiUseSkillPos(string skillName)
    {
        if (CurAttackTarget.Alive() is not { } target)
            return FixVector2.zero;
        return SkillManager.GetSkillPrefab(skillName).Alive()?.castType switch
        {
            SkillBase.CastType.SelectPosition or > SkillBase.CastType.SelectDirectionFan => target.LogicPos,
            _ => LogicPos,
        };
    }

    public FixVector2 AiUseSkillDir(string skillName)
    {
        if (CurAttackTarget.Alive() is not { } target)
            return FixVector2.zero;
        Vec2 offset = SkillManager.GetSkillPrefab(skillName).Alive()?.offset ?? default;
        return (target.LogicPos - LogicPos + (FixVector2)offset).normalized;
    }
}
