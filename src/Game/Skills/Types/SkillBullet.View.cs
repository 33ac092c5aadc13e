namespace ZyQ;

public partial class SkillBullet
{
    protected override void UpdateRenderTransformImpl(float deltaTime)
    {
        if (curAbsSpeed == 0)
            return;
        float pull = GameManager.Ins.Alive() is { } root ? root.skillMoveLerpCoff * curAbsSpeed * deltaTime : 1;
        Transform.Position = Vec2.Lerp(Transform.Position.XY, renderTargetPos, pull);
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
    }
}
