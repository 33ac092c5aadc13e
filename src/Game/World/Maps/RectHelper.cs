namespace ZyQBase;

public static class RectHelper
{
    /// <summary>Both corners lie inside. Upper edges are outside, so a rectangle never contains itself.</summary>
    public static bool Contain(Box2 _this, Box2 other) => _this.Contains(other.Min) && _this.Contains(other.Max);
}
