using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    public sealed class GoHomeState : FSMState<PlayerBase>
    {
        public Fix64 goHomeTime;
        public ParticleSystem effect;
        public Player player;

        public override void Enter(PlayerBase go) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
