using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    public sealed class SpawnState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go) { /*shape*/ }
    }
}
