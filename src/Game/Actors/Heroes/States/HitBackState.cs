namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: distance, initial speed, minimum pull distance, acceleration taken off the speed, direction (zero: away from the attacker).</summary>
    public sealed class HitBackState : FSMState<PlayerBase>
    {
        public Fix64 remainBackDistance, curHitBackSpeed, curAccelSpeed;
        public FixVector2 curBackDir;

        public override void Enter(PlayerBase go, object[] p)
        {
            go.BeginControl();
            float speed = (float)p[1];
            curBackDir = (FixVector2)p[4];
            remainBackDistance = go.HitBack((Fix64)(float)p[0], (Fix64)speed, (Fix64)(float)p[2], ref curBackDir);
            curHitBackSpeed = (Fix64)MathF.Abs(speed);
            curAccelSpeed = (Fix64)(float)p[3];
        }

        public override void Tick(PlayerBase go)
        {
            curAccelSpeed += curAccelSpeed * GameTime.deltaTime;
            curHitBackSpeed = Fix64Tools.Max(Fix64.Zero, curHitBackSpeed - curAccelSpeed);
            if (remainBackDistance <= Fix64.Zero || curHitBackSpeed <= Fix64.Zero)
            {
                go.fsm.ChangeState(HeroState.TransitionIdle);
                return;
            }
            remainBackDistance -= Fix64.Abs(curHitBackSpeed * GameTime.deltaTime);
            if (remainBackDistance > Fix64.Zero)
                go.HighSpeedMoveLogicObject(curBackDir, curHitBackSpeed);
        }

        public override void Exit(PlayerBase go) => go.EndControl();
    }
}
