using ZyQBase;

namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: the skill that charges.</summary>
    public sealed class ChargeLinkedSkillState : FSMState<PlayerBase>
    {
        public SkillBase skill;
        public Fix64 chargeDuration, chargeTickTime;
        public bool spawnedLinkedSkill;

        public override void Enter(PlayerBase go, object[] p) { /*shape*/ }

        public override void Tick(PlayerBase go) { /*shape*/ }

        public override void Exit(PlayerBase go) { /*shape*/ }

        /// <summary>Fires the follow-up with the charge reached; once per entry.</summary>
        public void UseChargeLinkedSkill(PlayerBase go) { /*shape*/ }
    }
}
