using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: the direction.</summary>
    public sealed class WalkState : FSMState<PlayerBase>
    {
        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }
    }
}
