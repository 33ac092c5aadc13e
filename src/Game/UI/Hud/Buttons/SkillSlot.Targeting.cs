using ZyQBase;

namespace ZyQ;

/// <summary>The target that a skill aims at by itself when its button is pressed.</summary>
public partial class SkillSlot
{
    public bool hasTargetOnSkillPress;

    /// <summary>World units.</summary>
    protected Box2 skillPreSelectRange;

    /// <summary>Gives a direction, or for skills on a place the way from the main player to it.</summary>
    public bool GetSkillAutoTargetPos(SkillBase skillInfo, ref Vec2 posOrDir) => default /*shape*/;

    /// <summary>Empty without a main player.</summary>
    public Box2 GetMainPlayerPreSelectRect() => default /*shape*/;
}
