using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    public sealed class IdleState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }
    }
}
