using ZyQBase;

namespace ZyQ;

/// <summary>The safe zone of the dungeon modes, which shrinks as it lives.</summary>
public class SkillPosionCircle : SkillAOE
{
    /// <summary>Width and height.</summary>
    [Authored] public Vec2 initSafeRange;
    /// <summary>What both sides lose in a second.</summary>
    [Authored] public float posionSpeed;
    public Vec2 curSafeRange;

    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
}
