using ZyQBase;

namespace ZyQ;

/// <summary>A pickup that counts as force for the hero who takes it.</summary>
public class SkillForce : SkillBullet
{
    protected override bool OnCollideActor(AnimActorBase actor) => default /*shape*/;
    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
