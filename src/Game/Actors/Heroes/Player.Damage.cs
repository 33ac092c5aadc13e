using ZyQBase;

namespace ZyQ;

public partial class Player
{
    public override void BehitImpl(SkillBase skill) { /*shape*/ }

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType) { /*shape*/ }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent) { /*shape*/ }
}
