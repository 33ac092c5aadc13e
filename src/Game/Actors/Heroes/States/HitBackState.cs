namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Entered with a <see cref="KnockBackOrder"/>.</summary>
    public sealed class HitBackState : FSMState<PlayerBase>
    {
        public Fix64 remainBackDistance, curHitBackSpeed, curAccelSpeed;
        public FixVector2 curBackDir;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = KnockBackOrder.Of(p);
            go.BeginControl();
            curBackDir = order.dir;
            remainBackDistance = go.HitBack((Fix64)order.distance, (Fix64)order.speed, (Fix64)order.leastPull, ref curBackDir);
            curHitBackSpeed = (Fix64)MathF.Abs(order.speed);
            curAccelSpeed = (Fix64)order.brake;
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
