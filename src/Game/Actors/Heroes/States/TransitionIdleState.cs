namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>For states that may not go to idle themselves; forgets the pending move.</summary>
    public sealed class TransitionIdleState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go) => go.Idle();
    }
}
