namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: centre, range.</summary>
    public sealed class FearState : FSMState<PlayerBase>
    {
        public FixVector2 targetPos;
        public Fix64 range;

        public override void Enter(PlayerBase go, object[] p)
        {
            targetPos = (FixVector2)p[0];
            range = (Fix64)(float)p[1];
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
