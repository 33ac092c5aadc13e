namespace ZyQ;

/// <summary>A fence in the form of an ellipse; the circle holds as well.</summary>
public class SkillEllipseBounding : SkillBounding
{
    /// <summary>Half the axis along x.</summary>
    [Authored] public float ellipseWidth;
    /// <summary>Half the axis along y.</summary>
    [Authored] public float ellipseHeight;
    [NoState] public Vec2 ellipsePoint;

    protected override void TickImpl()
    {
        for (int i = 0; i < fenceActors.Count; i++)
        {
            if (fenceActors[i].Alive() is not { } actor)
                continue;
            FixVector2 way = actor.LogicPos - LogicPos;
            Fix64 distance = way.magnitude;
            if (distance == Fix64.Zero)
                continue;
            FixVector2 outward = way / distance;
            float angle = CommonHelper.CalcAngle(outward.ToVector2) * Rot.RadiansPerDegree;
            ellipsePoint = new Vec2(ellipseWidth * ExactMath.Cos(angle), ellipseHeight * ExactMath.Sin(angle)) + LogicPos.ToVector2;
            FixVector2 border = (FixVector2)ellipsePoint;
            if (distance >= (border - LogicPos).magnitude)
                actor.TryMoveToLogicPos(border);
        }
        base.TickImpl();
    }
}
