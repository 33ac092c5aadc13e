using ZyQBase;

namespace ZyQ;

/// <summary>A beam that its hero turns with the joystick instead of walking.</summary>
public class SkillLaser : SkillBullet
{
    /// <summary>Degrees per second.</summary>
    [Authored] public float laserRotateSpeed;
    /// <summary>The angle of the current turn.</summary>
    public float rotateAngle;
    /// <summary>How much of it is done.</summary>
    public float curRotateAngle;
    public PlayerBase playerHolder;
    public DIRECTION prePlayerDirEnum;
    public FixVector2 curDir;

    public void StartRotation(FixVector2 targteDir) { /*shape*/ }
    public void StopRotation() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
