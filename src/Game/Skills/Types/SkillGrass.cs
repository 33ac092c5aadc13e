using ZyQBase;

namespace ZyQ;

/// <summary>A patch of grass that hides those inside as long as they are of one camp.</summary>
public partial class SkillGrass : SkillAOE
{
    public bool allSameCamp = true;
    public bool hasMainPlayerCamp = true;
    /// <summary>Each actor once, in the order they came in.</summary>
    public List<MoveableAnimActor> actors = new();

    protected override void OnTriggerEnter2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void OnTriggerLeave2DImpl(AnimActorBase actor) { /*shape*/ }
    protected override void InitSkillImpl() { /*shape*/ }
    protected override void TickImpl() { /*shape*/ }
    protected override void UnitSkillImpl() { /*shape*/ }
}
