using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Dragged along by a dash. Arguments: the dashing hero.</summary>
    public sealed class SufferDashState : FSMState<PlayerBase>
    {
        public PlayerBase dashPlayer;
        public Vec2 deltaPos;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
