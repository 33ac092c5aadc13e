/*
 * Finds and plays the clip for an action and a facing. A name is a prefix, an action part and a
 * facing part; PlayAnim gets it from GetAnimByDir, turns the body if the clip has to be mirrored,
 * and then starts it. Names are built once and kept in static tables, so they outlive the actors
 * that asked for them. Actors with sixteenDir have separate clips for all sixteen facings when
 * idle or walking, and otherwise share the mirrored ones.
 */
namespace ZyQ;

/// <summary>Clip names by action and facing.</summary>
public partial class MoveableAnimActor
{
    /// <summary>
    /// Indexed by ACTION, so the order has to follow that enum.
    /// </summary>
    public static readonly string[] sActionName = ["_I", "_W", "_H", "_STN", "_D", "_J"];

    public static readonly string[] sAllDirName =
    [
        "_T", "_B", "_S_M", "_S", "_TS_M", "_TS", "_BS_M", "_BS", "_TTS_M", "_TBS_M", "_TTS", "_TBS", "_BTS_M", "_BBS_M", "_BTS", "_BBS",
    ];

    /// <summary>
    /// Same order as sAllDirName, but left and right facings share one entry: index 2 is _S here
    /// and _S_M there. The left ones are shown by turning the body.
    /// </summary>
    public static readonly string[] sSemiDirName =
    [
        "_T", "_B", "_S", "_S", "_TS", "_TS", "_BS", "_BS", "_TTS", "_TBS", "_TTS", "_TBS", "_BTS", "_BBS", "_BTS", "_BBS",
    ];

    /// <summary>
    /// Half a turn about the vertical axis, which swaps left and right in a flat drawing.
    /// </summary>
    public static readonly Rot mirrorRotation = Rot.FromEuler(new Vec3(0, 180, 0));

    /// <summary>Shared by all actors of one art.</summary>
    private static readonly Dictionary<string, string[,]> sActorAnimationNames = new();

    /// <summary>Finished names by prefix, since a name is asked for in every step of a walk.</summary>
    private static readonly Dictionary<string, string[]> stanceNames = new();
    private static readonly Dictionary<string, string[]> skillNames = new();

    /// <summary>Prefixes that replace the own idle and walk clips while a skill or buff changes the stance.</summary>
    public string customIdleAnim, customWalkAnim;

    /// <summary>By <see cref="ACTION"/> and <see cref="DIRECTION"/>; none until first asked for.</summary>
    [NoState] protected string[,] animationNames;

    [NoState] private string lastWalkAnim = "";

    /// <summary>Other bodies may be put on while the own one stands still.</summary>
    protected bool isAnimOn = true;

    /// <summary>
    /// Only the first call counts; a later change of the prefix is ignored while animationNames is
    /// set. The shared table is found by prefix alone, so actors of one art must agree on
    /// sixteenDir, or the first one decides for all.
    /// </summary>
    public void InitAnimationNames(string animResId)
    {
        if (animationNames is not null)
            return;
        animResId ??= "";
        if (!sActorAnimationNames.TryGetValue(animResId, out animationNames))
            sActorAnimationNames[animResId] = animationNames = BuildNames(animResId, sixteenDir);
    }

    public string GetAnimByDir(DIRECTION dir, ACTION action)
    {
        InitAnimationNames(resId);
        bool standsOrWalks = action is ACTION.IDLE or ACTION.WALK;
        // Only idle and walk come in sixteen facings, so other actions fall back to the nearest
        // diagonal.
        if (sixteenDir && !standsOrWalks)
            dir = SixteenDirToEightDir(dir);
        string stance = action switch
        {
            ACTION.WALK => customWalkAnim,
            ACTION.IDLE => customIdleAnim,
            _ => null,
        };
        return string.IsNullOrEmpty(stance) ? animationNames[(int)action, (int)dir] : Joined(stanceNames, stance, sAllDirName, dir);
    }

    public string GetAnimPostfixByDir(DIRECTION dir) => sSemiDirName[(int)SixteenDirToEightDir(dir)];

    public void PlayAnim(DIRECTION dir, ACTION action, bool forcePlay)
    {
        string name = GetAnimByDir(dir, action);
        // These clips are already drawn for left facings, so a turn left over from a mirrored
        // action has to be undone.
        if (sixteenDir && action is (ACTION.IDLE or ACTION.WALK))
            ResetBoneAnimRotate();
        else
            FaceDirection(dir);
        if (action == ACTION.WALK)
            PlayWalk(name, forcePlay);
        else
            PlaySmooth(name, forcePlay);
    }

    public void PlayAnim(ACTION action, bool forcePlay) => PlayAnim(Dir, action, forcePlay);

    public void PrePlayAnim(FixVector2 direction, ACTION action) => PlayAnim(CaculateDir(direction, sixteenDir), action, false);

    /// <summary>
    /// Skill clips exist for the shared facings only, so the body is mirrored even for an actor
    /// with sixteenDir.
    /// </summary>
    public void PlaySkillAnim(string skillAnimName)
    {
        FaceDirection(Dir);
        PlaySmooth(Joined(skillNames, skillAnimName ?? "", sSemiDirName, SixteenDirToEightDir(Dir)), true);
    }

    /// <summary>Whoever turns while walking stays in step.</summary>
    private void PlayWalk(string name, bool forcePlay)
    {
        // Read before PlaySmooth replaces the current clip. It is taken over only from another
        // walk clip; coming from any other clip, or when forced, the walk starts at its beginning.
        float stride = !forcePlay && mCurAnimName == lastWalkAnim ? GetCurAnimState()?.NormalisedTime ?? 0 : 0;
        bool turns = mCurAnimName != name;
        PlaySmooth(name, forcePlay);
        lastWalkAnim = name;
        // Only the part within the current round matters: 2.3 rounds into the old clip become 0.3
        // in the new one.
        if (turns && stride > 0 && GetCurAnimState() is { } clip)
            clip.NormalisedTime = stride % 1;
    }

    public void FaceDirection(DIRECTION dir)
    {
        if (BoneAnim.Alive() is { } body)
            body.Transform.LocalRotation = IsMirrorDir(dir) ? mirrorRotation : Rot.Identity;
    }

    public void ResetBoneAnimRotate()
    {
        if (BoneAnim.Alive() is { } body)
            body.Transform.LocalRotation = Rot.Identity;
    }

    /// <summary>Off: the pose stands still.</summary>
    public void EnableAnim(bool enable)
    {
        isAnimOn = enable;
        if (BoneAnim.Alive() is { } body)
            body.Enabled = enable;
    }

    private static string[,] BuildNames(string prefix, bool sixteenDir)
    {
        var names = new string[sActionName.Length, sAllDirName.Length];
        for (int action = 0; action < sActionName.Length; action++)
        {
            // For a prefix P walking with facing index 2, this gives P_W_S_M with sixteenDir and
            // P_W_S without.
            bool all = sixteenDir && (ACTION)action is (ACTION.IDLE or ACTION.WALK);
            for (int dir = 0; dir < sAllDirName.Length; dir++)
                names[action, dir] = prefix + sActionName[action] + (all ? sAllDirName : sSemiDirName)[dir];
        }
        return names;
    }

    /// <summary>
    /// The cache is searched by prefix only, so each cache must be used with a single suffix list.
    /// That is why stances and skills have separate ones.
    /// </summary>
    private static string Joined(Dictionary<string, string[]> cache, string prefix, string[] suffixes, DIRECTION dir)
    {
        if (!cache.TryGetValue(prefix, out var names))
            cache[prefix] = names = WithAll(suffixes, prefix);
        return names[(int)dir];
    }

    private static string[] WithAll(string[] suffixes, string prefix) => Array.ConvertAll(suffixes, suffix => prefix + suffix);
}
