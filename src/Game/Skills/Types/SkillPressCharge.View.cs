using ZyQBase;

namespace ZyQ;

public partial class SkillPressCharge
{
    protected override void OnPhysicsStep() { /*shape*/ }
}
