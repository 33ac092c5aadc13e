/*
 * Translates between free directions, the sixteen DIRECTION values, their angles and their unit
 * vectors. SetMoveDirAndCaculateDir is the central step: it stores the normalised move direction
 * and lets CaculateDir pick the facing, and ChangeDir, ChangeDirNoMove and FaceDir build on it.
 * The lookup tables are indexed by DIRECTION, so their order must change together with that enum.
 * With sixteenDir off, CaculateDir yields only the eight main facings.
 */
namespace ZyQ;

public partial class MoveableAnimActor
{
    public const float angleDelta = 22.5f;
    public const float angleHalfDelta = 11.25f;

    /// <summary>
    /// Degrees counted from Bottom by way of the left: Bottom 0, left 90, Top 180, right 270.
    /// </summary>
    public static readonly float[] DirAngle =
    [
        180, 0, 90, 270, 135, 225, 45, 315, 157.5f, 112.5f, 202.5f, 247.5f, 67.5f, 22.5f, 292.5f, 337.5f,
    ];

    /// <summary>
    /// The in-between vectors lie about 26.6 degrees off their nearest axis, where DirAngle has
    /// steps of 22.5. CaculateDir still maps each to its own facing, as a sector reaches from 11.25
    /// to 33.75 degrees.
    /// </summary>
    public static readonly Vec2[] DirVector =
    [
        new(0, 1), new(0, -1), new(-1, 0), new(1, 0),
        new Vec2(-1, 1).Normalised, new Vec2(1, 1).Normalised, new Vec2(-1, -1).Normalised, new Vec2(1, -1).Normalised,
        new Vec2(-0.5f, 1).Normalised, new Vec2(-1, 0.5f).Normalised, new Vec2(0.5f, 1).Normalised, new Vec2(1, 0.5f).Normalised,
        new Vec2(-1, -0.5f).Normalised, new Vec2(-0.5f, -1).Normalised, new Vec2(1, -0.5f).Normalised, new Vec2(0.5f, -1).Normalised,
    ];

    /// <summary>The main facings as the unmirrored drawing shows them. The two left diagonals look exchanged; skills steer by them as they are.</summary>
    public static readonly Vec2[] NoMirrorDirVector =
    [
        new(0, 1), new(0, -1), new(1, 0), new(1, 0),
        new Vec2(1, -1).Normalised, new Vec2(1, 1).Normalised, new Vec2(1, 1).Normalised, new Vec2(1, -1).Normalised,
    ];

    [Authored] public bool sixteenDir;

    public DIRECTION Dir = DIRECTION.Bottom;

    /// <summary>
    /// Ordered from top to bottom, as CaculateDir counts its sectors. Left and right lists share
    /// their first and last entries, so a direction straight up or down gives the same facing from
    /// either.
    /// </summary>
    private static readonly DIRECTION[] RightEight = [DIRECTION.Top, DIRECTION.TopRight, DIRECTION.Right, DIRECTION.BottomRight, DIRECTION.Bottom];
    private static readonly DIRECTION[] LeftEight = [DIRECTION.Top, DIRECTION.TopLeft, DIRECTION.Left, DIRECTION.BottomLeft, DIRECTION.Bottom];

    private static readonly DIRECTION[] RightSixteen =
    [
        DIRECTION.Top, DIRECTION.TopTRight, DIRECTION.TopRight, DIRECTION.TopBRight, DIRECTION.Right,
        DIRECTION.BottomTRight, DIRECTION.BottomRight, DIRECTION.BottomBRight, DIRECTION.Bottom,
    ];

    private static readonly DIRECTION[] LeftSixteen =
    [
        DIRECTION.Top, DIRECTION.TopTLeft, DIRECTION.TopLeft, DIRECTION.TopBLeft, DIRECTION.Left,
        DIRECTION.BottomTLeft, DIRECTION.BottomLeft, DIRECTION.BottomBLeft, DIRECTION.Bottom,
    ];

    public static DIRECTION CaculateDir(FixVector2 targetDir, bool sixteenDir)
    {
        Vec2 way = targetDir.ToVector2.Normalised;
        // Rounding can push the component just past 1, for which an arc cosine has no value.
        float cosine = Math.Clamp(way.Y, -1f, 1f);
        // The angle away from straight up, 0 to 180 degrees, as a raw fixed-point number; the sign
        // of x then tells the side. Whole numbers make the sector borders exact.
        long angle = ((Fix64)(ExactMath.Acos(cosine) * Rot.DegreesPerRadian)).RawValue;
        bool right = targetDir.x > Fix64.Zero;
        var sectors = sixteenDir ? (right ? RightSixteen : LeftSixteen) : (right ? RightEight : LeftEight);
        // Sector 0 is half as wide as the others, which lie behind it one after the other.
        long width = sixteenDir ? 92160 : 184320;
        // Rounds up, so a border belongs to the sector nearer the top. Of eight facings, 22.5
        // degrees is raw 92160 and gives sector 0, and one unit more gives sector 1. For 45
        // degrees, raw 184320, it is (184320 - 92160 + 184319) / 184320 = 1, a diagonal.
        int sector = angle <= width / 2 ? 0 : (int)((angle - width / 2 + width - 1) / width);
        return sectors[Math.Min(sector, sectors.Length - 1)];
    }

    public static float GetAngleByDir(DIRECTION dir) => DirAngle[(int)dir];

    /// <summary>
    /// Matches exactly and does not round: 45 is found, but 44 or 360 ends up as Bottom. Pass only
    /// values taken from DirAngle.
    /// </summary>
    public static DIRECTION GetDirByAngle(float angle)
    {
        int at = Array.IndexOf(DirAngle, angle);
        return at < 0 ? DIRECTION.Bottom : (DIRECTION)at;
    }

    /// <summary>
    /// In-between facings go to their diagonal, never to a main axis: TopTLeft becomes TopLeft, not
    /// Top.
    /// </summary>
    public static DIRECTION SixteenDirToEightDir(DIRECTION dir) => dir switch
    {
        DIRECTION.TopTLeft or DIRECTION.TopBLeft => DIRECTION.TopLeft,
        DIRECTION.TopTRight or DIRECTION.TopBRight => DIRECTION.TopRight,
        DIRECTION.BottomTLeft or DIRECTION.BottomBLeft => DIRECTION.BottomLeft,
        DIRECTION.BottomTRight or DIRECTION.BottomBRight => DIRECTION.BottomRight,
        _ => dir,
    };

    /// <summary>Whether the drawing of this facing is turned by half.</summary>
    public static bool IsMirrorDir(DIRECTION dir) => dir is DIRECTION.Left or DIRECTION.TopLeft or DIRECTION.BottomLeft
        or DIRECTION.TopTLeft or DIRECTION.TopBLeft or DIRECTION.BottomTLeft or DIRECTION.BottomBLeft;

    /// <summary>True for the main left facings only, unlike the form with a facing.</summary>
    public bool IsMirrorDir() => Dir is DIRECTION.Left or DIRECTION.TopLeft or DIRECTION.BottomLeft;

    public float GetAngleByCurDir() => DirAngle[(int)Dir];

    public FixVector2 GetDirVector() => (FixVector2)DirVector[(int)Dir];

    public Vec2 GetNoMirrorDirVector() => NoMirrorDirVector[(int)SixteenDirToEightDir(Dir)];

    public void SetDir(FixVector2 direction) => Dir = CaculateDir(direction, sixteenDir);

    public void SetMoveDirAndCaculateDir(FixVector2 direction)
    {
        moveDirection = direction.normalized;
        // The render direction is shared, so only the own player may write it.
        if (IsMe())
            GameLogicProcess.renderMoveDirection = moveDirection;
        SetDir(direction);
    }

    /// <summary>Returns the facing from before.</summary>
    public DIRECTION ChangeDir(FixVector2 direction)
    {
        DIRECTION before = Dir;
        SetMoveDirAndCaculateDir(direction);
        return before;
    }

    /// <summary>Returns the facing from before.</summary>
    public DIRECTION ChangeDirNoMove(FixVector2 direction)
    {
        DIRECTION before = ChangeDir(direction);
        Stop();
        return before;
    }

    /// <summary>
    /// Turns before playing, since the idle clip is chosen by the new Dir. The clip is not forced.
    /// </summary>
    public void FaceDir(FixVector2 dir)
    {
        ChangeDirNoMove(dir);
        PlayAnim(Dir, ACTION.IDLE, false);
    }
}
