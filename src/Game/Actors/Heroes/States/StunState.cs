using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Lasts as long as the hit clip; times in milliseconds.</summary>
    public sealed class StunState : FSMState<PlayerBase>
    {
        public Fix64 animTickTime, animDuration;

        public override void Enter(PlayerBase go) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
