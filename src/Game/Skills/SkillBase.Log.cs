/*
 * Writes the skill's flags, timers and settings as a single line of text and gives a shorter one
 * of holder, turn and position.
 */
using ZyQ;

namespace ZyQBase;

// The lines by which two clients' runs are compared.
public abstract partial class SkillBase
{
    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            $"SkillBase->actor:skillAttackType{skillAttackType}skillEffective{skillEffective}alreadyTriggerSkill{alreadyTriggerSkill}"
            + $"attackDelayTickTime{attackDelayTickTime}attackDurationTickTime{attackDurationTickTime}contactFilter{contactFilter}"
            + $"continuousDelayTimeTick{continuousDelayTimeTick}delayTickTime{delayTickTime}dispatchAttackEnemyEvent{dispatchAttackEnemyEvent}"
            + $"durationTickTime{durationTickTime}ignoreHolderDead{ignoreHolderDead}initDir{initDir}isAddSkillList{isAddSkillList}"
            + $"isHaloBuff{isHaloBuff}isSkillAttackValid{isSkillAttackValid}isSkillCard{isSkillCard}isTrap{isTrap}skillAttackType{skillAttackType}");
        // The emitter writes between this skill and the base class; without a live one its part is
        // left out.
        emmiter.Alive()?.WriteLogicLog();
        base.WriteLogicLog();
    }

    /// <summary>
    /// Without a live holder nothing stands before the colon.
    /// </summary>
    public string GetLogicCrc() => $"{holder.Alive()?.userID}:({LogicRotation})({LogicPos})";
}
