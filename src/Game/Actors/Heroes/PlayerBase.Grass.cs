using ZyQBase;

namespace ZyQ;

/// <summary>Hiding in grass, and being exposed by giving or taking damage.</summary>
public partial class PlayerBase
{
    [Authored] public Vec2 grassRange;
    [Authored] public Vec2 grassRangeOffset;

    /// <summary>The grass that the unit stands in during this step.</summary>
    public Grass inGrass;
    public Box2 rcGrassRange;

    /// <summary>Seconds left during which grass doesn't hide.</summary>
    public Fix64 exposeInGrassCD;

    public void SetGrassCampBitFlag() { /*shape*/ }

    public void CheckHideInGrasses() { /*shape*/ }

    public void HideInGrass(bool allSameCamp) { /*shape*/ }

    public override void OnAttackDecreaseHP(int deltaHP, AnimActorBase behiter, AttackType attackType) { /*shape*/ }

    public override void DecreaseHPIgonreBuff(int deltaHP, AnimActorBase attacker, AttackType attackType, bool dispatchBehitEvent) { /*shape*/ }
}
