using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: seconds.</summary>
    public sealed class DizzyState : FSMState<PlayerBase>
    {
        public Vec2 offset = new(0, 30);
        public ParticleSystem dizzyEffect;
        public float dizzyDuration;
        public Fix64 dizzyTickTime;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
