using ZyQBase;

namespace ZyQ;

public partial class GameMode
{
    /// <summary>Outside of it the poison of the dungeon hurts; unbounded unless a mode sets it.</summary>
    public Box2 safeAreaRange = new(float.MinValue, float.MinValue, float.PositiveInfinity, float.PositiveInfinity);

    public bool InSafeArea(float x, float y) => default /*shape*/;

    /// <summary>Whether the rectangle is not wholly inside the safe area.</summary>
    public bool InOverlapsPosionArea(Box2 rect) => default /*shape*/;

    /// <param name="range">Side of the square whose lower corner is the point.</param>
    public bool InOverlapsPosionArea(float x, float y, float range) => default /*shape*/;

    /// <summary>A walkable point of the safe area, drawn from the battle's random.</summary>
    public FixVector2 RandomSafeAreaPos() => default /*shape*/;
}
