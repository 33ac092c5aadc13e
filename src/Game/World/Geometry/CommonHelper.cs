/*
 * These helpers convert between directions and angles in degrees, and test squared ranges and
 * setting bits.
 */
using ZyQ;

namespace ZyQBase;

public enum FightSettingType
{
    FST_AttackStrategy = 0,
}

public static partial class CommonHelper
{
    /// <summary>Degrees from the x axis, negative below it. Zero length gives 90.</summary>
    public static float CalcAngle(Vec3 dir)
    {
        // Acos only covers 0 to 180, so the sign of Y picks the half: (0, -1) gives 90 here and
        // returns -90.
        float angle = ExactMath.Acos(dir.Normalised.X) * Rot.DegreesPerRadian;
        return dir.Y < 0 ? -angle : angle;
    }

    public static float CalcAngle(Vec2 dir) => CalcAngle((Vec3)dir);
    public static float CalcAngle(float x, float y) => CalcAngle(new Vec3(x, y));

    public static Rot RotateToDir(Vec3 dir) => Rot.AboutZ(CalcAngle(dir));
    public static Rot RotateToDir(Vec2 dir) => Rot.AboutZ(CalcAngle(dir));
    public static FixVector2 RotateToDir(float angle) => RotateToDir(angle, Vec2.Right);
    public static FixVector2 RotateToDir(float angle, Vec2 initDir) => (FixVector2)(Rot.AboutZ(angle) * initDir);

    /// <summary>Halves go to the even neighbour.</summary>
    public static float Round(float v, int digits) => (float)Math.Round((double)v, digits);

    /// <summary>
    /// The caller passes the range already squared, 25 for a range of 5, and a target at exactly 5
    /// is outside.
    /// </summary>
    public static bool InRange(FixVector3 seachCenterPoint, FixVector3 targetPos, Fix64 sqrSearchRange) =>
        (seachCenterPoint - targetPos).sqrMagnitude < sqrSearchRange;

    /// <summary>
    /// The type is a bit's position, not a mask: type 0 tests the lowest bit, set in 5 but not in
    /// 4.
    /// </summary>
    public static bool GetFightSetting(int fightSetting, FightSettingType type) => (fightSetting & (1 << (int)type)) != 0;
}
