using ZyQBase;

namespace ZyQ;

/// <summary>Runs while the player holds the button of a chargeable skill, and measures the charge.</summary>
public partial class SkillPressCharge : SkillAOE
{
    /// <summary>The skill that is being charged.</summary>
    [Authored] public string upChargeSkillResId;
    [Authored] public string idleAnimName;
    [Authored] public string walkAnimName;
    public Fix64 startChargeTime;
    public Player playerHolder;
    /// <summary>The charge as displayed, 0 to 1.</summary>
    public float curChargeRate;
    public float nextChargeRate;

    public override void WriteLogicLog() { /*shape*/ }
    protected override void LaunchImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
