/*
 * Turns a held beam step by step towards a wanted direction and makes the hero face along it.
 * StartRotation sets the angle and the signed rotateSpeed, the beam is turned by that speed, and
 * TickImpl adds up the degrees until the angle is reached. The hero points back to the beam
 * through skillLaser, which InitSkillImpl sets and UnitSkillImpl clears.
 */
namespace ZyQ;

/// <summary>A beam that its hero turns with the joystick instead of walking.</summary>
public class SkillLaser : SkillBullet
{
    /// <summary>Degrees per second.</summary>
    [Authored, Signed] public float laserRotateSpeed;
    /// <summary>The angle of the current turn.</summary>
    public float rotateAngle;
    /// <summary>How much of it is done.</summary>
    public float curRotateAngle;
    public PlayerBase playerHolder;
    public DIRECTION prePlayerDirEnum;
    public FixVector2 curDir;

    public void StartRotation(FixVector2 targteDir)
    {
        Vec2 from = curDir.ToVector2;
        Vec2 to = targteDir.ToVector2;
        float cross = Vec2.Cross(from, to);
        // The size of the cross product gives an angle from 0 to 180 without a side; its sign
        // picks the side below. Perpendicular unit vectors have a cross of 1 and a dot of 0, thus
        // 90 degrees.
        rotateAngle = ExactMath.Atan2(MathF.Abs(cross), Vec2.Dot(from, to)) * Rot.DegreesPerRadian;
        curRotateAngle = 0;
        float turnSpeed = MathF.Abs(laserRotateSpeed);
        if (cross < 0)
            rotateSpeed = -turnSpeed;
        else if (cross > 0 || (rotateSpeed == 0 && rotateAngle > 0))
            rotateSpeed = turnSpeed;
    }

    /// <summary>
    /// With both at 0 the turn counts as done, so the next TickImpl clears rotateSpeed.
    /// </summary>
    public void StopRotation() => rotateAngle = curRotateAngle = 0;

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            $"SkillLaser ->:curDir{curDir}curRotateAngle{curRotateAngle}prePlayerDirEnum{prePlayerDirEnum}rotateAngle{rotateAngle}");
        base.WriteLogicLog();
    }

    public override void AddTo(ref Digest digest)
    {
        base.AddTo(ref digest);
        digest.Add(rotateAngle);
        digest.Add(curRotateAngle);
        digest.Add(curDir);
        digest.Add((int)prePlayerDirEnum);
    }

    protected override void InitSkillImpl()
    {
        playerHolder = HeldBy<PlayerBase>();
        playerHolder.skillLaser = this;
        curRotateAngle = rotateAngle = rotateSpeed = 0;
        prePlayerDirEnum = playerHolder.Dir;
        curDir = (FixVector2)initDir;
        base.InitSkillImpl();
    }

    protected override void TickImpl()
    {
        if (curRotateAngle < rotateAngle)
            Turn();
        // Checked after Turn, so the step that completes the angle also ends the turn. At 90
        // degrees per second and steps of 0.05 seconds, a turn of 10 counts 4.5, 9, 13.5 and stops
        // there.
        if (curRotateAngle >= rotateAngle && rotateSpeed != 0)
        {
            rotateSpeed = 0;
            Transform.Rotation = LogicRotation;
        }
        base.TickImpl();
    }

    protected override void UnitSkillImpl()
    {
        // Another laser may have taken the hero's skillLaser since, and its link must stay.
        if (playerHolder.Alive() is { } hero && ReferenceEquals(hero.skillLaser, this))
        {
            hero.skillLaser = null;
            // Whoever turned it at rest would hold its pose until he does something.
            if (hero.IsIdle())
                hero.PlayAnim(ACTION.IDLE, false);
        }
        playerHolder = null;
        rotateSpeed = curRotateAngle = 0;
        base.UnitSkillImpl();
    }

    /// <summary>The step has turned the beam already; the hero and the shots of the emitter follow.</summary>
    private void Turn()
    {
        curDir = (FixVector2)(LogicRotation * new Vec3(1, 0)).XY;
        if (emmiter.Alive() is not null)
            initDir = curDir.ToVector2;
        playerHolder.ChangeDirNoMove(curDir);
        // The animation restarts only when the facing changes; restarting it in each step would
        // hold it at its beginning.
        if (playerHolder.Dir != prePlayerDirEnum)
        {
            prePlayerDirEnum = playerHolder.Dir;
            if (!string.IsNullOrEmpty(actorAnimName))
                playerHolder.PlaySkillAnim(actorAnimName);
        }
        curRotateAngle += (float)((Fix64)MathF.Abs(rotateSpeed) * GameTime.deltaTime);
    }
}
