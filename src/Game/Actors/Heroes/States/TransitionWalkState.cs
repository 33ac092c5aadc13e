namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Takes up the move that an action refused.</summary>
    public sealed class TransitionWalkState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go) => go.Walk(go.pendingMoveDir);
    }
}
