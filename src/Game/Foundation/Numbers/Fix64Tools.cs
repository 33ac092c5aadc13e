/*
 * Picks the smaller or larger by raw value; Abs forwards to Fix64.
 */
namespace ZyQ;

public static class Fix64Tools
{
    public static Fix64 Min(Fix64 a, Fix64 b) => a < b ? a : b;
    public static Fix64 Max(Fix64 a, Fix64 b) => b < a ? a : b;
    public static Fix64 Abs(Fix64 a) => Fix64.Abs(a);
}
