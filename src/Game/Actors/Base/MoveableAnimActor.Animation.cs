using ZyQBase;

namespace ZyQ;

/// <summary>Clip names by action and facing.</summary>
public partial class MoveableAnimActor
{
    public static readonly string[] sActionName = ["_I", "_W", "_H", "_STN", "_D", "_J"];

    public static readonly string[] sAllDirName =
    [
        "_T", "_B", "_S_M", "_S", "_TS_M", "_TS", "_BS_M", "_BS", "_TTS_M", "_TBS_M", "_TTS", "_TBS", "_BTS_M", "_BBS_M", "_BTS", "_BBS",
    ];

    public static readonly string[] sSemiDirName =
    [
        "_T", "_B", "_S", "_S", "_TS", "_TS", "_BS", "_BS", "_TTS", "_TBS", "_TTS", "_TBS", "_BTS", "_BBS", "_BTS", "_BBS",
    ];

    public static readonly Rot mirrorRotation = Rot.FromEuler(new Vec3(0, 180, 0));

    /// <summary>Prefixes that replace the own idle and walk clips while a skill or buff changes the stance.</summary>
    public string customIdleAnim, customWalkAnim;

    /// <summary>By <see cref="ACTION"/> and <see cref="DIRECTION"/>; none until first asked for.</summary>
    protected string[,] animationNames;

    public void InitAnimationNames(string animResId) { /*shape*/ }

    public string GetAnimByDir(DIRECTION dir, ACTION action) => default /*shape*/;

    public string GetAnimPostfixByDir(DIRECTION dir) => sSemiDirName[(int)SixteenDirToEightDir(dir)];

    public void PlayAnim(DIRECTION dir, ACTION action, bool forcePlay) { /*shape*/ }

    public void PlayAnim(ACTION action, bool forcePlay) => PlayAnim(Dir, action, forcePlay);

    public void PrePlayAnim(FixVector2 direction, ACTION action) { /*shape*/ }

    public void PlaySkillAnim(string skillAnimName) { /*shape*/ }

    public void FaceDirection(DIRECTION dir) { /*shape*/ }

    public void ResetBoneAnimRotate() { /*shape*/ }

    /// <summary>Off: the pose stands still.</summary>
    public void EnableAnim(bool enable) { /*shape*/ }
}
