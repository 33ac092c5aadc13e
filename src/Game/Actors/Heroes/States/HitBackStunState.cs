namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Entered as the knock-back is; lasts as long as it.</summary>
    public sealed class HitBackStunState : FSMState<PlayerBase>
    {
        public readonly StunState stunState = new();
        public readonly HitBackState hitBackState = new();

        public override void Enter(PlayerBase go, object[] p)
        {
            stunState.fsm = hitBackState.fsm = fsm;
            stunState.Enter(go);
            hitBackState.Enter(go, p);
        }

        public override void Tick(PlayerBase go) => hitBackState.Tick(go);

        public override void Exit(PlayerBase go) => hitBackState.Exit(go);
    }
}
