using ZyQBase;

namespace ZyQ;

public partial class SkillTeleport
{
    protected override void UpdateRenderTransformImpl(float deltaTime) { /*shape*/ }
}
