using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: position, direction.</summary>
    public sealed class AttackState : FSMState<PlayerBase>
    {
        public float skillAniDuration, skillDelayTime, skillPostDuration;
        public Fix64 skillAniTickTime, skillDelayTickTime, skillPostTime;
        public int attackStage;

        /// <summary>Whole seconds.</summary>
        public int preAttackTime = -9999;
        public SkillBase curSkill;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }
    }
}
