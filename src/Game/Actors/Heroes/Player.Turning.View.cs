/*
 * Plays a turn as a chain of short clips, one for each facing passed, and then returns to the walk
 * clip. TurnFrom works out the shorter way round and the duration, and QueueTurn queues the clips.
 * UpdateRender counts the time while the hero walks and calls PlayWalkAnim once it is up. A
 * rotateAmountTime above 0 marks a running turn, and OnStop is what clears it.
 */
namespace ZyQ;

/// <summary>The main player's hero turns through the facings between the old and the new one.</summary>
public partial class Player
{
    public static readonly DIRECTION[] SixteenDirs =
    [
        DIRECTION.Bottom, DIRECTION.BottomBLeft, DIRECTION.BottomLeft, DIRECTION.BottomTLeft,
        DIRECTION.Left, DIRECTION.TopBLeft, DIRECTION.TopLeft, DIRECTION.TopTLeft,
        DIRECTION.Top, DIRECTION.TopTRight, DIRECTION.TopRight, DIRECTION.TopBRight,
        DIRECTION.Right, DIRECTION.BottomTRight, DIRECTION.BottomRight, DIRECTION.BottomBRight,
    ];

    public static readonly DIRECTION[] EightDirs =
    [
        DIRECTION.Bottom, DIRECTION.BottomLeft, DIRECTION.Left, DIRECTION.TopLeft,
        DIRECTION.Top, DIRECTION.TopRight, DIRECTION.Right, DIRECTION.BottomRight,
    ];

    /// <summary>Duration of the running turn, 0 for none, and how long it has run.</summary>
    protected float rotateAmountTime, curRotateTime;

    protected string[,] rotateAnimationNames, rotateAnimationNames_m;

    public override void UpdateRender()
    {
        if (!IsMe())
            StepAside();
        base.UpdateRender();
        if (!IsMe() || !IsWalking())
            return;
        // PlayWalkAnim sets rotateAmountTime back to 0 through OnStop, so this fires once per
        // turn.
        if (rotateAmountTime > 0 && curRotateTime >= rotateAmountTime)
            PlayWalkAnim(true);
        curRotateTime += Clock.FrameTime;
    }

    public override void OnStop()
    {
        if (rotateAmountTime == 0)
            return;
        BoneAnim.Alive()?.Stop();
        rotateAmountTime = 0;
    }

    /// <summary>Begins the turn to the direction in which he walks now.</summary>
    public void TurnFrom(DIRECTION before)
    {
        int half = sixteenDir ? 8 : 4;
        float step = 180f / half;
        // The facing is unchanged: a running turn is left to finish, and otherwise the walk clip
        // plays.
        if (before == Dir)
        {
            if (rotateAmountTime == 0)
                PlayAnim(ACTION.WALK, false);
            return;
        }
        float from = GetAngleByDir(before);
        float to = GetAngleByDir(Dir);
        // 0 and 360 are the same facing. Taking 360 when the other angle is above 180 keeps the
        // way direct: 270 to 0 becomes 270 to 360.
        if (to == 0 && from > 180)
            to = 360;
        if (to > 180 && from == 0)
            from = 360;
        float direct = MathF.Abs(from - to);
        float delta = MathF.Min(direct, 360 - direct);
        // The angle falls when the shorter way leads down. From 45 to 315 the direct way is 270
        // but delta is 90, so the sign is -1 and the way is 45, 0, 315. A half turn always rises.
        int sign = delta != 180 && (from >= to ? from - to == delta : to - from != delta) ? -1 : 1;

        OnStop();
        curRotateTime = 0;
        // OnStop stops nothing when no turn was running, so the walk clip has to be stopped here.
        BoneAnim.Alive()?.Stop();
        ResetBoneAnimRotate();
        var manager = GameManager.Ins;
        // With eight facings a step is 45 degrees. A turn of 90 lasts (2 + 1) quarters of
        // mainPlayerRotateMaxTime; one of 45 lasts twice mainPlayerRotateMinTime.
        float perStep = delta > step ? manager.mainPlayerRotateMaxTime / half : manager.mainPlayerRotateMinTime;
        rotateAmountTime = (MathF.Truncate(delta / step) + 1) * perStep;
        QueueTurn(from, to, sign * step, delta == 180, manager.mainPlayerRotateMinAnimTime / perStep);
    }

    public void PlayWalkAnim(bool forcePlay)
    {
        OnStop();
        PlayAnim(ACTION.WALK, forcePlay);
    }

    /// <summary>
    /// Angles are multiples of 22.5 or 45, which a float holds exactly, so from meets to without a
    /// tolerance. The bound of sixteen rounds ends the loop if they never meet.
    /// </summary>
    private void QueueTurn(float from, float to, float step, bool isHalfTurn, float speed)
    {
        for (int i = 0; i < SixteenDirs.Length && from != to; i++)
        {
            float next = from + step;
            if (isHalfTurn)
                next = (next + 360) % 360;
            else if (next < 0)
                next += 360;
            else if (next > 360)
                next -= 360;
            if (BoneAnim.Alive()?.PlayQueued(TurnClip(from, next)) is { } clip)
                clip.Speed *= speed;
            from = next;
        }
    }

    /// <summary>
    /// Both tables are indexed by the DIRECTION values and filled together, one pair of facings at
    /// a time, on first use.
    /// </summary>
    private string TurnClip(float fromAngle, float toAngle)
    {
        int count = SixteenDirs.Length;
        rotateAnimationNames ??= new string[count, count];
        rotateAnimationNames_m ??= new string[count, count];
        int from = (int)GetDirByAngle(fromAngle);
        int to = (int)GetDirByAngle(toAngle);
        if (rotateAnimationNames[from, to] is null)
        {
            string name = resId + "_TN" + sSemiDirName[from] + sSemiDirName[to];
            rotateAnimationNames[from, to] = name;
            rotateAnimationNames_m[from, to] = name + "_M";
        }
        return (fromAngle <= 180 && toAngle <= 180 ? rotateAnimationNames_m : rotateAnimationNames)[from, to];
    }
}
