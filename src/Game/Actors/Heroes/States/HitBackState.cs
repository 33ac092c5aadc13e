using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: distance, initial speed, minimum pull distance, acceleration taken off the speed, direction (zero: away from the attacker).</summary>
    public sealed class HitBackState : FSMState<PlayerBase>
    {
        public Fix64 remainBackDistance, curHitBackSpeed, curAccelSpeed;
        public FixVector2 curBackDir;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
