using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Times in milliseconds.</summary>
    public sealed class DeathState : FSMState<PlayerBase>
    {
        public Fix64 deathAniTime, deathDuration;
        public bool showCountDown;

        public override void Enter(PlayerBase go) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }
    }
}
