using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: centre, range.</summary>
    public sealed class FearState : FSMState<PlayerBase>
    {
        public FixVector2 targetPos;
        public Fix64 range;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
