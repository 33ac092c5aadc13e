using ZyQBase;

namespace ZyQ;

/// <summary>A bush: hides whom no enemy touches it with, breaks when hit, grows back.</summary>
public partial class Grass : AnimActorBase
{
    /// <summary>A bit for each camp with a living unit that touches the bush in this step.</summary>
    public int hideCampBitFlag;

    /// <summary>World units; set with the index.</summary>
    [Authored] public Box2 rcRange;

    /// <summary>It lies in the local player's view in this step.</summary>
    public bool inMainPlayerView;
    public bool isBehit;

    public Grass() => actorType = ActorType.Grass;

    public override void WriteLogicLog() { /*shape*/ }
    public override void InitImpl() { /*shape*/ }
    public override void SpawnImpl() { /*shape*/ }
    public override void DeathImpl() { /*shape*/ }
    public override void BehitImpl(SkillBase skill) { /*shape*/ }

    /// <summary>After all actors had their step.</summary>
    public void LateTick() { /*shape*/ }

    public void InitRectRange() { /*shape*/ }
}
