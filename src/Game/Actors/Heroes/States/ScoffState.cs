using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Forced to attack the taunter. Arguments: the taunter.</summary>
    public sealed class ScoffState : FSMState<PlayerBase>
    {
        public readonly AttackState attackState = new();
        public bool isAttacking;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
