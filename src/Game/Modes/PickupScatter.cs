using ZyQBase;

namespace ZyQ;

/// <summary>Throws pickups from a place onto walkable points of a ring around it.</summary>
public static class PickupScatter
{
    /// <summary>Throws one pickup and sets its speed so that it lands on the drawn point.</summary>
    /// <returns>The pickup, or null when it has no template.</returns>
    public static SkillBase Throw(string skillResId, FixVector2 pos, float minRange, float maxRange) => default /*shape*/;
}
