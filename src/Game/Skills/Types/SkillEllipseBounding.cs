using ZyQBase;

namespace ZyQ;

/// <summary>A fence in the form of an ellipse; the circle holds as well.</summary>
public class SkillEllipseBounding : SkillBounding
{
    /// <summary>Half the axis along x.</summary>
    [Authored] public float ellipseWidth;
    /// <summary>Half the axis along y.</summary>
    [Authored] public float ellipseHeight;
    public Vec2 ellipsePoint;

    protected override void TickImpl() { /*shape*/ }
}
