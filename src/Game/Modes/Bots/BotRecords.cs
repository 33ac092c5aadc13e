namespace ZyQ;

/// <summary>A circle around the first point, or the rectangle between both.</summary>
public struct Range
{
    /// <summary>The middle of a circle, or the lower left corner of a rectangle.</summary>
    [Authored] public Vec2 point1;
    /// <summary>The rectangle's upper right corner.</summary>
    [Authored] public Vec2 point2;
    [Authored] public float radius;
    [Authored] public bool isCircle;

    /// <summary>Whether the logic position lies strictly inside.</summary>
    public readonly bool Contains(FixVector2 pos)
    {
        if (isCircle)
            return (pos - (FixVector2)point1).sqrMagnitude < (Fix64)radius * (Fix64)radius;
        FixVector2 low = (FixVector2)point1;
        FixVector2 high = (FixVector2)point2;
        return pos.x > low.x && pos.x < high.x && pos.y > low.y && pos.y < high.y;
    }
}

public struct HPCondition
{
    /// <summary>Whose hit points. Without such a target it doesn't hold.</summary>
    [Authored] public Shared<AITargetType> targetType;
    [Authored] public Operation operation;
    /// <summary>A share: 0.3 is 30 %.</summary>
    [Authored, Share] public Shared<float> compPercent;
    /// <summary>Asks about the task's own target instead.</summary>
    [Authored] public Shared<bool> isTargetObj;
    /// <summary>How far away a target of that kind may be.</summary>
    [Authored] public Shared<float> searchRange;
}

/// <summary>How much a hero's score as a target counts.</summary>
public struct CharWeight
{
    /// <summary>Like Hero_Torvin.</summary>
    [Authored] public Shared<string> heroResId;
    /// <summary>Multiplies his score. The lowest is chosen, so 0.5 draws attention to him.</summary>
    [Authored] public Shared<float> weight;
}
