namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>One strike of the common attack. The order holds position and direction.</summary>
    public sealed class AttackState : FSMState<PlayerBase>
    {
        public float skillAniDuration, skillDelayTime, skillPostDuration;
        public Fix64 skillAniTickTime, skillDelayTickTime, skillPostTime;
        public int attackStage;

        /// <summary>Whole seconds.</summary>
        public int preAttackTime = -9999;
        public SkillBase curSkill;
        private int skillLife;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = ActionOrder.Of(p);
            Begin(go, order.pos, order.dir);
        }

        public void Begin(PlayerBase go, FixVector2 pos, FixVector2 dir)
        {
            skillAniTickTime = skillDelayTickTime = skillPostTime = Fix64.Zero;
            go.ChangeDirNoMove(dir);
            ChooseStage(go);
            curSkill = go.Attack(attackStage, pos, dir);
            go.lastAttackTime = GameTime.timef;
            if (curSkill.Alive() is not { } skill)
            {
                skillAniDuration = skillDelayTime = skillPostDuration = 0;
                go.fsm.ChangeState(HeroState.TransitionIdle);
                return;
            }
            skillLife = skill.lifeNumber;
            if (!string.IsNullOrEmpty(skill.actorAnimName))
                skillAniDuration = go.GetCurAnimLength();
            skillDelayTime = skill.delayTime;
            skillPostDuration = skill.postDuration;
        }

        public override void Tick(PlayerBase go)
        {
            skillAniTickTime += GameTime.deltaTime;
            skillDelayTickTime += GameTime.deltaTime;
            if (skillDelayTickTime < (Fix64)skillDelayTime)
                return;
            skillPostTime += GameTime.deltaTime;
            float rest = skillAniDuration - skillPostDuration - skillDelayTime;
            // A taunted hero strikes from another state, which knows no pause: there a strike ends with its clip.
            if (skillPostTime > (Fix64)skillPostDuration && skillAniDuration > 0 && rest > 0 && go.fsm.CanChangeState(HeroState.PendUseSkill))
                go.Pend(rest);
            else if (skillAniTickTime >= (Fix64)skillAniDuration)
                go.GoOn();
            else
                return;
            KeepTarget(go);
        }

        /// <summary>An attack that is interrupted while it winds up doesn't happen.</summary>
        public override void Exit(PlayerBase go)
        {
            if (curSkill.Alive() is { } skill && !skill.IsEnded(skillLife) && skillDelayTickTime < (Fix64)skillDelayTime)
                skill.Break();
            curSkill = null;
        }

        private void ChooseStage(PlayerBase go)
        {
            int count = go.commonAttackSkills.Length;
            if (!go.isAttackSequnce && count >= 3)
            {
                int before = attackStage;
                while (attackStage == before)
                    attackStage = GameLogicProcess.RandomRange(0, count);
                return;
            }
            bool restart = GameTime.time - preAttackTime >= (Fix64)go.attackDeltaTime;
            attackStage = restart || attackStage + 1 >= count ? 0 : attackStage + 1;
            preAttackTime = (int)GameTime.time;
        }

        private static void KeepTarget(PlayerBase go)
        {
            if (go.IsLockedAttackTarget())
            {
                if (!go.IsCurAttackTargetInAttackRange())
                    go.preLockedAttackTargetPos = FixVector2.zero;
                return;
            }
            if (go.CurAttackTarget.Alive() is not { } target)
                return;
            if (target.IsAlive && target.camp != go.camp && go.IsCurAttackTargetInAttackRange())
                return;
            go.CurAttackTarget = null;
            go.SearchAndLockAttackTarget();
        }
    }
}
