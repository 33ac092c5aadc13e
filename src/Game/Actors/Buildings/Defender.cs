using ZyQBase;

namespace ZyQ;

/// <summary>A guard that walks between its posts. It moves like a hero and counts as a building.</summary>
public partial class Defender : PlayerBase
{
    /// <summary>Its posts; fewer than two: it stands.</summary>
    [Authored] public List<Vec2> targetList = new();

    /// <summary>Drawn away from here it drops its target.</summary>
    [Authored] public Vec2 centerPoint;
    [Authored] public float maxTraceRange;
    [Authored] public float searchRange;

    /// <summary>Hit since its last step.</summary>
    public bool isBeHit;

    protected float sqrMaxTraceRange;
    protected int index;

    /// <summary>A patrol walk or a fight is under way.</summary>
    protected bool patroling;

    public Defender() => actorType = ActorType.Building;

    public void Patrol() { /*shape*/ }

    public void SearchAttackTarget() { /*shape*/ }

    /// <summary>The leash.</summary>
    public void TickImpl() { /*shape*/ }

    public void Behit_EventCallback(object[] p) { /*shape*/ }

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    public override void OnRecycle() { /*shape*/ }
}
