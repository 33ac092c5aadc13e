using ZyQBase;

namespace ZyQ;

/// <summary>Keeps the actors it has touched inside a circle.</summary>
public class SkillBounding : SkillAOE
{
    /// <summary>Each actor once, in the order they were caught.</summary>
    public List<MoveableAnimActor> fenceActors = new();

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
