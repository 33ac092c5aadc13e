namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>The order holds the centre and the range.</summary>
    public sealed class FearState : FSMState<PlayerBase>
    {
        public FixVector2 targetPos;
        public Fix64 range;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = ActionOrder.Of(p);
            targetPos = order.pos;
            range = (Fix64)order.range;
            go.isInUnusualState = true;
        }

        public override void Tick(PlayerBase go)
        {
            go.ChaosWalk(targetPos, range);
            go.FaceAgentAndWalk();
        }

        public override void Exit(PlayerBase go)
        {
            go.chaosWalking = false;
            go.isInUnusualState = false;
            go.DisableMove();
        }
    }
}
