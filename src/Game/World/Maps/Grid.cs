namespace ZyQBase;

public struct Grid
{
    /// <summary>0 is free. Obstacles raise and lower it; it wraps.</summary>
    public byte valid;
}
