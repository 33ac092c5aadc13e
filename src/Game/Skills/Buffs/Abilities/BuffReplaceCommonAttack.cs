/*
 * Swaps the first entry of the host's commonAttackSkills and gives it back at the end. Several
 * such buffs on one host form a chain: each remembers in origCommAttackSkill what it found, so
 * they may end in any order.
 */
namespace ZyQ;

/// <summary>Replaces the common attack of the host.</summary>
public class BuffReplaceCommonAttack : BuffBase
{
    [Authored] public BuffReplaceCommonAttackEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffReplaceCommonAttackEntity : BuffBaseEntity
{
    /// <summary>Stands in for the first of his strikes.</summary>
    [Authored, TemplateName] public string skillName;
    public string origCommAttackSkill;

    public override void WriteLogicLog(AnimActorBase actor)
    {
        GameLogicProcess.WriteLogicLog("BuffReplaceCommonAttackEntity->,origCommAttackSkill:" + origCommAttackSkill);
        base.WriteLogicLog(actor);
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(origCommAttackSkill);
    }

    protected override bool ApplyImpl()
    {
        if (host.Alive()?.commonAttackSkills is not { Length: > 0 } skills)
            return false;
        origCommAttackSkill = skills[0];
        Replace(skillName);
        return true;
    }

    protected override void CancelImpl()
    {
        // Nothing was stored, so ApplyImpl never replaced anything and there is nothing to give
        // back.
        if (string.IsNullOrEmpty(origCommAttackSkill))
            return;
        // Say the first buff turned A into B and the second B into C. If the first ends earlier,
        // the second inherits A and the slot stays C; when the second ends, A returns.
        if (FindHeir<BuffReplaceCommonAttackEntity>(other => other.origCommAttackSkill == skillName) is { } heir)
            heir.origCommAttackSkill = origCommAttackSkill;
        else
            Replace(origCommAttackSkill);
    }

    private void Replace(string skill)
    {
        host.commonAttackSkills[0] = skill;
        host.ClearAttackCD();
        if (host.IsMe())
            UIBattle.Ins.Alive()?.InitMainPlayerAttackButton();
    }
}
