/*
 * Wraps the base class's handling of hits given and taken with the hero's own records: damage
 * statistics, ultimate charge, hurt numbers and the interruption of his HP recovery. BehitImpl
 * keeps the attacker ids and times that CreditKill and StatAllAssistPlayers read when he dies.
 */
namespace ZyQ;

public partial class Player
{
    public override void BehitImpl(SkillBase skill)
    {
        // Moved along before the filter below, so even a hit that the filter ignores copies the
        // last enemy hero into the fields CreditKill falls back on.
        preAttackUserId = curAttackUserId;
        preAttackTime = curAttackTime;
        base.BehitImpl(skill);
        // User id 0 means no user, and hits from his own camp earn no credit.
        if (skill.holder.Alive() is not { userID: not 0 } attacker || attacker.camp == camp)
            return;
        curAttackUserId = attacker.userID;
        curAttackTime = (int)GameTime.time;
        RememberHit(curAttackUserId, curAttackTime);
    }

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType)
    {
        BettleField.StatAddValue(Object, (int)StatField.AmountAttackHurt, deltaHP);
        if (behiter.actorType == ActorType.Building)
            BettleField.StatAddValue(Object, (int)StatField.AttackBuildingHurt, deltaHP);
        // Grass and breakable obstacles give no charge, though their damage still counts in the
        // statistics.
        if (behiter.actorType is not (ActorType.Grass or ActorType.BrokenObstacle))
            ChangeXP(hitRecoverXP);
        if (IsMe() && behiter.showHurtText)
            ShowHurt(deltaHP, attackType, behiter, true);
        BreakAutoRecoverHP();
        base.OnAttackDecreaseHP(deltaHP, behiter, attackType);
    }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent)
    {
        BettleField.StatAddValue(Object, (int)StatField.AmountBehitHurt, deltaHP);
        if (IsMe())
        {
            if (deltaHP > 0)
                UIBattle.Ins.Alive()?.PlayBehitScreenEffect();
            ShowHurt(deltaHP, attackType, attacker, false);
        }
        base.DecreaseHPIgonreBuff(deltaHP, attacker, attackType, dispatchBehitEvent);
        // Set even for a loss of 0, whereas only a positive loss interrupts recovery.
        isBehitDecreaseHP = true;
        if (deltaHP > 0)
            BreakAutoRecoverHP();
    }
}
