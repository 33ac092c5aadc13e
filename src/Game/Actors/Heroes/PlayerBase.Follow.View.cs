namespace ZyQ;

/// <summary>How the drawn hero follows the logic, and what the main player sees of it. Never read back by the battle.</summary>
public partial class PlayerBase
{
    /// <summary>In a brawl the own hero is drawn before those who stand on his toes.</summary>
    private const float NearerThanOthers = 11;

    [Authored] public Sprite miniMapSelf;
    [Authored] public float moveLerpCoff = 0.07f;
    [Authored] public float stopLerpCoff = 0.15f;
    [Authored] public float dashLerpCoff = 0.15f;

    public bool isInMainPlayerView;
    public Box2 mapDisplayRange;

    /// <summary>The place after the last logic step, and the way that this step has led.</summary>
    private Vec2 stepPlace, stepWay;

    /// <summary>How far from its place the body is drawn.</summary>
    protected virtual Vec2 DrawnAside => Vec2.Zero;

    /// <summary>In seconds; between rounds as well, when the battle's own clock stands.</summary>
    private static float StepTime => GameLogicProcess.FRAME_TIME / 1000f;

    /// <summary>The logic position at the last prediction while frames were late.</summary>
    protected FixVector2 lastTimeOutPos;
    protected bool PredictionFrame;

    public bool cansyncpos => lastTimeOutPos == FixVector2.zero;

    public override void UpdateRender()
    {
        bool isMe = IsMe();
        if (isMe)
            FollowAsMainPlayer(GameManager.Ins);
        else if (isInMainPlayerView)
            SmoothRenderPosToLogicPos();
        else
            Transform.Position = LogicPos.ToVector3;
        if (!isMe && !isInMainPlayerView)
            return;
        base.UpdateRender();
        if (isMe)
            Transform.Position += new Vec3(0, 0, -NearerThanOthers * GameLogicProcess.zOffset);
        UpdateHPUI();
    }

    public void CheckInMainPlayerView()
    {
        Vec2 place = LogicPos.ToVector2;
        stepWay = place - stepPlace;
        stepPlace = place;
        // Whoever went further than his feet carry him was put there and is not drawn ahead.
        if (!IsSwept && stepWay.Length > 1.5f * curSpeed * MathF.Max(1, speedRate) * StepTime)
            stepWay = Vec2.Zero;
        isInMainPlayerView = GameManager.Ins.Alive()?.InMainPlayerView(place) ?? true;
        if (isInMainPlayerView)
            return;
        if (tmHPBar.Alive() is { } bar)
            bar.Anchored = Common.InvisiblePos.ToVector2;
        base.UpdateRender();
    }

    public void SmoothRenderPosToLogicPos()
    {
        float factor = IsIdle() ? stopLerpCoff : IsSwept ? dashLerpCoff : moveLerpCoff;
        Vec2 target = LogicPos.ToVector2 + moveDirection.ToVector2 * (GameManager.Ins.Alive()?.externMoveDistance ?? 0) + WaySinceStep() + DrawnAside;
        Transform.Position = Vec3.Lerp(Transform.Position, target, factor * (Clock.SmoothFrameTime * speed));
    }

    /// <summary>Draws him where he would be by now, had the frames come. He is led there step by step, and so not through walls.</summary>
    public void TimeOutBeforeMove(float time)
    {
        int steps = Math.Max(1, (int)MathF.Round(time / StepTime));
        FixVector2 step = moveDirection * speedRate * curSpeed * (time / steps);
        FixVector2 target = LogicPos;
        for (int i = 0; i < steps; i++)
        {
            target += step;
            int tests = 0;
            StaticCollisionDetection(step, ref target, ref tests, 1);
        }
        var drawn = Transform.Position;
        Transform.Position = Vec3.Lerp(drawn, new Vec3((float)target.x, (float)target.y, drawn.Z), Clock.SmoothFrameTime * curSpeed);
    }

    /// <summary>The drawn hero turns and steps out while the order is still on its way.</summary>
    public void FaceOrderedWay(FixVector2 way)
    {
        if ((IsWalking() || IsIdle()) && CanWalk())
            PrePlayAnim(way, ACTION.WALK);
    }

    public virtual void InitMapDisplayRange()
    {
        var size = DataManager.Constant.Moba_Hero_MapDisplayRange;
        if (GameManager.Ins.Alive()?.mainPlayer.Alive() is { } main)
            mapDisplayRange = Box2.Around(main.LogicPos.ToVector2, new Vec2(size.x, size.y));
    }

    /// <summary>The borders belong to the range.</summary>
    public override bool InMapDisplayRange(ActorBase actor)
    {
        mapDisplayRange = Box2.Around(LogicPos.ToVector2, mapDisplayRange.Size);
        Vec2 place = actor.LogicPos.ToVector2;
        return place.X >= mapDisplayRange.XMin && place.X <= mapDisplayRange.XMax
            && place.Y >= mapDisplayRange.YMin && place.Y <= mapDisplayRange.YMax;
    }

    private void FollowAsMainPlayer(GameManager manager)
    {
        if (manager.isPreMoveOnMainPlayerFirstMove && IsIdle() && GameLogicProcess.mainPlayerTargetRenderPos != LogicPos)
        {
            StartFirstMoveEarly(manager);
            return;
        }
        bool late = GameLogicProcess.FrameTimeOut;
        Fix64 threshold = (Fix64)manager.playerMoveSmoothThreshold;
        if (!late && !PredictionFrame && (IsWalking() || DrawnDistance() > threshold))
            SmoothRenderPosToLogicPos();
        PredictWhileLate(late);
        if (!late && IsIdle() && manager.playWalkAnimOnSmoothRenderPos)
            PlayAnim(DrawnDistance() >= threshold ? ACTION.WALK : ACTION.IDLE, false);
    }

    /// <summary>The drawn hero sets out before its first step comes back in a frame, and stays out of walls.</summary>
    private void StartFirstMoveEarly(GameManager manager)
    {
        Vec3 target = GameLogicProcess.mainPlayerTargetRenderPos.ToVector3;
        FixVector2 drawn = (FixVector2)Vec3.Lerp(Transform.Position, target, Clock.SmoothFrameTime * manager.moveStartLerpCoff);
        int tests = 0;
        StaticCollisionDetection(FixVector2.zero, ref drawn, ref tests, 1);
        Transform.Position = drawn.ToVector3;
    }

    private void PredictWhileLate(bool late)
    {
        bool hasMoved = LogicPos != lastTimeOutPos;
        if (late && IsWalking() && (PredictionFrame || hasMoved) && GameLogicProcess.TimeOutCountFrame <= 1)
        {
            PredictionFrame = true;
            lastTimeOutPos = LogicPos;
            TimeOutBeforeMove(GameLogicProcess.TimeOutCountFrame);
            PlayAnim(ACTION.WALK, false);
        }
        // A frame that came may hold his stop, and then it hasn't moved him.
        else if (PredictionFrame && (hasMoved || !late))
        {
            PredictionFrame = false;
        }
    }

    private void PlayDeathEffect()
    {
        string effect = GameManager.Ins.Alive()?.IsMainPlayerCamp(camp) ?? false ? isMainDeathEffect : deathEffect;
        if (!string.IsNullOrEmpty(effect) && !GameLogicProcess.IsFillUpFrame)
            ObjectPool.CreateParticleEffect(effect, LogicPos.ToVector2);
    }

    /// <summary>Moved by something faster than feet.</summary>
    private bool IsSwept => fsm.CurState is DashState or SufferDashState or HitBackState or HitBackStunState;

    /// <summary>
    /// The logic moves in steps. A target that moved with them would make the drawn hero stutter at their rate, so it goes on
    /// as the last step did, but not beyond the end of a dash.
    /// </summary>
    private Vec2 WaySinceStep()
    {
        Vec2 way = stepWay * (GameLogicProcess.TimeSinceStep / StepTime);
        var dasher = fsm.CurState is SufferDashState carried ? carried.dashPlayer.Alive() : this;
        if (dasher?.fsm.CurState is not DashState dash)
            return way;
        float left = MathF.Max(0, (float)dash.maxDashDistance);
        return way.Length <= left ? way : way.Normalised * left;
    }

    private Fix64 DrawnDistance() => FixVector2.Distance((FixVector2)Transform.Position, LogicPos);
}
