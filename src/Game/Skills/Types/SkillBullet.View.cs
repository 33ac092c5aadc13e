using ZyQBase;

namespace ZyQ;

public partial class SkillBullet
{
    protected override void UpdateRenderTransformImpl(float deltaTime) { /*shape*/ }
}
