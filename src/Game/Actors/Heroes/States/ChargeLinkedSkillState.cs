namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>Arguments: the skill that charges.</summary>
    public sealed class ChargeLinkedSkillState : FSMState<PlayerBase>
    {
        public SkillBase skill;
        public Fix64 chargeDuration, chargeTickTime;
        public bool spawnedLinkedSkill;
        private int skillLife;

        private Fix64 ChargeRate => chargeDuration <= Fix64.Zero ? Fix64.One : Fix64Tools.Min(Fix64.One, chargeTickTime / chargeDuration);

        public override void Enter(PlayerBase go, object[] p)
        {
            skill = (SkillBase)p[0];
            skillLife = skill.lifeNumber;
            chargeDuration = skill.RemainDuration;
            chargeTickTime = Fix64.Zero;
            spawnedLinkedSkill = false;
            if (!string.IsNullOrEmpty(skill.chargeLinkedAnimName))
                go.PlaySkillAnim(skill.chargeLinkedAnimName);
        }

        public override void Tick(PlayerBase go)
        {
            if (skill.IsEnded(skillLife))
            {
                // Something broke the charge.
                if (skill.anywayCastLinkedSkill)
                    FireAnyway(go);
                spawnedLinkedSkill = true;
                go.fsm.ChangeState(HeroState.TransitionIdle);
                return;
            }
            chargeTickTime += GameTime.deltaTime;
            if (chargeTickTime < chargeDuration)
                return;
            if (skill.autoCastLinkedSkillByDurationIsOver)
                UseChargeLinkedSkill(go);
            else
                go.fsm.ChangeState(HeroState.TransitionIdle);
        }

        public override void Exit(PlayerBase go)
        {
            if (skill.Alive() is { isAddSkillList: true, IsDurationOver: false } charged && !charged.IsEnded(skillLife)
                && chargeTickTime < chargeDuration && !spawnedLinkedSkill)
            {
                spawnedLinkedSkill = true;
                if (charged.anywayCastLinkedSkill)
                    FireAnyway(go);
                charged.Break();
            }
            chargeTickTime = Fix64.Zero;
        }

        /// <summary>As if he had fired it himself. A charge that is gone has no place and direction any more, so his own count.</summary>
        private void FireAnyway(PlayerBase go)
        {
            var rate = ChargeRate;
            bool isGone = skill.IsEnded(skillLife);
            var position = isGone ? go.LogicPos : skill.LogicPos;
            var aimed = isGone ? FixVector2.zero : (FixVector2)skill.initDir;
            var direction = aimed == FixVector2.zero ? go.GetDirVector() : aimed;
            var follow = SkillManager.SpawnSkill(skill.GetChargeSkill(rate), go.camp, position, direction, go);
            follow.Alive()?.ApplyChargeParams(rate, skill.chargeParamList.chargeParams);
        }

        /// <summary>Fires the follow-up with the charge reached; once per entry.</summary>
        public void UseChargeLinkedSkill(PlayerBase go)
        {
            if (spawnedLinkedSkill)
                return;
            spawnedLinkedSkill = true;
            var charged = skill;
            var rate = ChargeRate;
            bool fired = go.UseSkill(charged.GetChargeSkill(rate), charged.LogicPos, (FixVector2)charged.initDir,
                follow => follow.ApplyChargeParams(rate, charged.chargeParamList.chargeParams));
            if (fired)
                charged.Break();
            else
                spawnedLinkedSkill = false;
        }
    }
}
