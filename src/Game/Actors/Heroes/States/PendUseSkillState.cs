using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: seconds.</summary>
    public sealed class PendUseSkillState : FSMState<PlayerBase>
    {
        public float skillPendDuration;
        public Fix64 skillPendTime;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }
    }
}
