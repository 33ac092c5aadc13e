using ZyQBase;

namespace ZyQ;

public partial class MoveableAnimActor
{
    public const float angleDelta = 22.5f;
    public const float angleHalfDelta = 11.25f;

    public static readonly float[] DirAngle =
    [
        180, 0, 90, 270, 135, 225, 45, 315, 157.5f, 112.5f, 202.5f, 247.5f, 67.5f, 22.5f, 292.5f, 337.5f,
    ];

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

    public static DIRECTION CaculateDir(FixVector2 targetDir, bool sixteenDir) => default /*shape*/;

    public static float GetAngleByDir(DIRECTION dir) => DirAngle[(int)dir];

    public static DIRECTION GetDirByAngle(float angle) => default /*shape*/;

    public static DIRECTION SixteenDirToEightDir(DIRECTION dir) => default /*shape*/;

    /// <summary>Whether the drawing of this facing is turned by half.</summary>
    public static bool IsMirrorDir(DIRECTION dir) => default /*shape*/;

    /// <summary>True for the main left facings only, unlike the form with a facing.</summary>
    public bool IsMirrorDir() => Dir is DIRECTION.Left or DIRECTION.TopLeft or DIRECTION.BottomLeft;

    public float GetAngleByCurDir() => DirAngle[(int)Dir];

    public FixVector2 GetDirVector() => default /*shape*/;

    public Vec2 GetNoMirrorDirVector() => default /*shape*/;

    public void SetDir(FixVector2 direction) { /*shape*/ }

    public void SetMoveDirAndCaculateDir(FixVector2 direction) { /*shape*/ }

    /// <summary>Returns the facing from before.</summary>
    public DIRECTION ChangeDir(FixVector2 direction) => default /*shape*/;

    /// <summary>Returns the facing from before.</summary>
    public DIRECTION ChangeDirNoMove(FixVector2 direction) => default /*shape*/;

    public void FaceDir(FixVector2 dir) { /*shape*/ }
}
