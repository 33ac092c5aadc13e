namespace ZyQ;

/// <summary>A circle around the first point, or the rectangle between both.</summary>
public struct Range
{
    [Authored] public Vec2 point1;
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
    [Authored] public Shared<AITargetType> targetType;
    [Authored] public Operation operation;
    [Authored] public Shared<float> compPercent;
    [Authored] public Shared<bool> isTargetObj;
    [Authored] public Shared<float> searchRange;
}

/// <summary>How much a hero's score as a target counts.</summary>
public struct CharWeight
{
    [Authored] public Shared<string> heroResId;
    [Authored] public Shared<float> weight;
}
