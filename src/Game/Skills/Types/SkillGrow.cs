using ZyQBase;

namespace ZyQ;

/// <summary>A pickup that lets the hero who takes it grow.</summary>
public class SkillGrow : SkillBullet
{
    protected override bool OnCollideActor(AnimActorBase actor) => default /*shape*/;
    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
