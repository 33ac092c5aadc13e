namespace ZyQ;

public partial class SkillBullet
{
    [NoState] public Vec2 renderTargetPos;

    /// <summary>Units a second, as of the last step.</summary>
    [NoState] private Vec2 drawnVelocity;

    public bool IsFlying => drawnVelocity.Length > 0;

    /// <summary>The logic moves in steps; the drawn shot flies on evenly between them, and to the very end.</summary>
    protected override void UpdateRenderTransformImpl(float deltaTime)
    {
        float pace = MathF.Max(curAbsSpeed, MathF.Abs(speed));
        if (!skillEffective || pace == 0)
            return;
        float pull = GameManager.Ins.Alive() is { } root ? root.skillMoveLerpCoff * pace * deltaTime : 1;
        Transform.Position = Vec2.Lerp(Transform.Position.XY, renderTargetPos + drawnVelocity * GameLogicProcess.TimeSinceStep, pull);
        if (curveMotion)
            SmoothRotation(deltaTime);
    }

    /// <summary>Ahead of the logic, so that the drawn shot doesn't slow down before each step; less and less towards the end.</summary>
    private void AimDrawing(FixVector2 dir, Fix64 share)
    {
        float ahead = GameManager.Ins.Alive() is { } root
            ? root.fps < LowFrameRate ? root.skillExternMoveDistance.X : root.skillExternMoveDistance.Y
            : 0;
        renderTargetPos = (LogicPos + dir * ahead * (1 - share * share)).ToVector2;
        drawnVelocity = dir.ToVector2 * curSpeed;
    }

    private void RestDrawing()
    {
        renderTargetPos = LogicPos.ToVector2;
        drawnVelocity = default;
    }
}
