using ZyQBase;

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
    [Authored] public int addAtkPowerMax;
    public int originalAtkPower;
    public Fix64 deltaTimeAtkPower;

    protected override bool ApplyImpl() => default /*shape*/;
    protected override void TickImpl() { /*shape*/ }
    protected override void CancelImpl() { /*shape*/ }
}
