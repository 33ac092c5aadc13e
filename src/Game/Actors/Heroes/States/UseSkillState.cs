namespace ZyQ;

public partial class PlayerBase
{
    /// <summary>The order holds skill id, position, direction, callback and attack power.</summary>
    public sealed class UseSkillState : FSMState<PlayerBase>
    {
        public SkillBase skill;

        /// <summary>Skills are pooled: behind its end the object may be another hero's.</summary>
        private int skillLife;
        public float skillAniDuration, skillDelayTime, skillPostDuration;
        public Fix64 skillAniTickTime, skillDelayTickTime, skillPostTime;
        public DIRECTION actorPreDir;

        private bool IsWindingUp => skillDelayTickTime < (Fix64)skillDelayTime;

        public override void Enter(PlayerBase go, object[] p)
        {
            var order = ActionOrder.Of(p);
            var (skillId, pos, dir, spawned) = (order.skillId, order.pos, order.dir, order.spawned);
            go.Stop();
            skillAniDuration = skillDelayTime = skillPostDuration = 0;
            skillAniTickTime = skillDelayTickTime = skillPostTime = Fix64.Zero;
            skill = SkillManager.PlayerCastSkill(go, skillId, pos, dir, order.power);
            if (skill.Alive() is null)
            {
                // The cast fails, but the machine may not stay in a state without a skill.
                go.fsm.ChangeState(HeroState.TransitionIdle);
                throw new InvalidOperationException($"the skill '{skillId}' can't be spawned");
            }
            skillLife = skill.lifeNumber;
            go.EnableCacheSkill = skill.canCacheSkill;
            RegisterFollowUps(go);
            spawned?.Invoke(skill);
            if (BattleEventSystem.HasEventListen(ZyQEvent.EVENT_HERO_USE_SKILL))
                BattleEventSystem.DispachEvent(ZyQEvent.EVENT_HERO_USE_SKILL, skill);
            Face(go, pos, dir);
            bool hasClip = !string.IsNullOrEmpty(skill.actorAnimName);
            if (hasClip)
            {
                go.PlaySkillAnim(skill.actorAnimName);
                skillAniDuration = go.IsAnimLoop(go.mCurAnimName) ? float.MaxValue : go.GetCurAnimLength();
            }
            skillDelayTime = skill.delayTime;
            skillPostDuration = skill.postDuration;
            if (go.IsSkillUsing() && skillDelayTime == 0 && !hasClip)
            {
                if (skill.isChargeLinked)
                    Charge(go);
                else
                    go.GoOn();
            }
            actorPreDir = go.Dir;
        }

        public override void Tick(PlayerBase go)
        {
            skillAniTickTime += GameTime.deltaTime;
            skillDelayTickTime += GameTime.deltaTime;
            if (IsWindingUp && skill.IsEnded(skillLife))
            {
                go.GoOn();
                return;
            }
            bool isEndless = skillAniDuration == float.MaxValue;
            if (skillDelayTickTime >= (Fix64)skillDelayTime)
            {
                skillPostTime += GameTime.deltaTime;
                float rest = skillAniDuration - skillPostDuration - skillDelayTime;
                if (skillPostTime > (Fix64)skillPostDuration && skillAniDuration > 0 && rest > 0)
                {
                    if (skill.isChargeLinked)
                        Charge(go);
                    else
                        go.Pend(rest);
                    return;
                }
                if (!isEndless && skillAniTickTime >= (Fix64)skillAniDuration)
                {
                    if (skill.isChargeLinked)
                        Charge(go);
                    else
                        go.fsm.ChangeState(HeroState.TransitionIdle);
                }
            }
            if (go.IsSkillUsing() && go.Dir != actorPreDir && (isEndless || skillAniTickTime < (Fix64)skillAniDuration))
                TurnWhileCasting(go);
        }

        public override void Exit(PlayerBase go)
        {
            go.EndCaching();
            if (IsWindingUp && skill.Alive() is { } cast && !cast.IsEnded(skillLife))
                cast.Break();
        }

        private void RegisterFollowUps(PlayerBase go)
        {
            if (skill.HasLinkedSkill())
                go.AddLinkedSkill(skill);
            if (go.IsTriggerSkill(skill.skillResId, out var record))
                go.RestoreOrigSkillByTriggerSkill(record, true);
            if (skill.conditionTriggerType == SkillBase.ConditionTriggerType.None)
                skill.TriggerConditionSkill(go);
        }

        private void Face(PlayerBase go, FixVector2 pos, FixVector2 dir)
        {
            if (dir != FixVector2.zero)
            {
                go.ChangeDirNoMove(dir);
                return;
            }
            if (skill.castType != SkillBase.CastType.SelectPosition)
                return;
            FixVector2 way = (pos - go.LogicPos).normalized;
            if (way != FixVector2.zero && CaculateDir(way, go.sixteenDir) != go.Dir)
                go.ChangeDirNoMove(way);
        }

        private void Charge(PlayerBase go) => go.fsm.ChangeState(HeroState.ChargeLinkedSkill, [skill]);

        private void TurnWhileCasting(PlayerBase go)
        {
            if (string.IsNullOrEmpty(skill.actorAnimName))
                return;
            actorPreDir = go.Dir;
            float reached = go.GetCurAnimState()?.NormalisedTime ?? 0;
            go.PlaySkillAnim(skill.actorAnimName);
            if (go.GetCurAnimState() is { } clip)
                clip.NormalisedTime = reached;
            if (skill.followHolderInDelayDuraion)
                skill.Rotate(go.GetDirVector());
        }
    }
}
