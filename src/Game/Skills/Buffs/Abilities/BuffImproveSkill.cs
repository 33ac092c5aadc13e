/*
 * Raises curAtkPower of the skill that applied the buff, not of the host. ApplyImpl stores the
 * starting power, TickImpl rebuilds the power from it on each step, and CancelImpl puts it back.
 */
namespace ZyQ;

/// <summary>The skill grows stronger the longer the buff lasts.</summary>
public class BuffImproveSkill : BuffBase
{
    [Authored] public BuffImproveSkillEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffImproveSkillEntity : BuffBaseEntity
{
    /// <summary>A second.</summary>
    [Authored] public int addAtkPower;
    /// <summary>No more than this in all.</summary>
    [Authored] public int addAtkPowerMax;
    public int originalAtkPower;
    public Fix64 deltaTimeAtkPower;

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(originalAtkPower);
        digest.Add(deltaTimeAtkPower);
    }

    protected override bool ApplyImpl()
    {
        if (AppliedBy.Alive() is not { } skill)
            return false;
        originalAtkPower = skill.curAtkPower;
        return true;
    }

    protected override void TickImpl()
    {
        deltaTimeAtkPower += GameTime.deltaTime * addAtkPower;
        // Adding to the stored start keeps steps from compounding. With 10 a second and a maximum
        // of 25, two seconds give start + 20 and three give start + 25; the cast drops fractions.
        if (AppliedBy.Alive() is { } skill)
            skill.curAtkPower = originalAtkPower + (int)Fix64Tools.Min(deltaTimeAtkPower, (Fix64)addAtkPowerMax);
    }

    protected override void CancelImpl()
    {
        // Cancel also reaches a buff that was never activated, whose originalAtkPower was never
        // read from the skill.
        if (isApplied && AppliedBy.Alive() is { } skill)
            skill.curAtkPower = originalAtkPower;
    }
}
