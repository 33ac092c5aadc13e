namespace ZyQ;

public partial class PlayerBase
{
    public sealed class PendUseSkillState : FSMState<PlayerBase>
    {
        public float skillPendDuration;
        public Fix64 skillPendTime;

        public override void Enter(PlayerBase go, object[] p)
        {
            skillPendDuration = ActionOrder.Of(p).seconds;
            skillPendTime = Fix64.Zero;
        }

        public override void Tick(PlayerBase go)
        {
            skillPendTime += GameTime.deltaTime;
            if (skillPendTime < (Fix64)skillPendDuration)
                return;
            if (go.pendingMoveDir == FixVector2.zero)
                go.fsm.ChangeState(HeroState.TransitionIdle);
            else
                go.Walk(go.pendingMoveDir);
        }
    }
}
