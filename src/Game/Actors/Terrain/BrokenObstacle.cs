using ZyQBase;

namespace ZyQ;

/// <summary>A piece of scenery that can be destroyed, may drop cards and traps, and may come back.</summary>
public partial class BrokenObstacle : AnimActorBase
{
    [Authored] public ObstacleType obstacleType;

    /// <summary>Starts absent; the mode's random refresh places it.</summary>
    [Authored] public bool isRandomSpawn;

    /// <summary>The box collider in world units.</summary>
    [Authored] public Box2 rcRange;

    /// <summary>Traps of the last destruction that still exist.</summary>
    protected readonly HashSet<SkillBase> skillTraps = new();

    /// <summary>Seconds from the end of the last trap until the piece comes back.</summary>
    protected float reviveTime;

    public BrokenObstacle() => actorType = ActorType.BrokenObstacle;

    public void Spawn() { /*shape*/ }

    public void OnSkillRecardDestory(object[] args) { /*shape*/ }

    public override void InitImpl() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void BehitImpl(SkillBase skill) { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    /// <summary>Fills <see cref="rcRange"/>, when a map is authored.</summary>
    public void InitRectRange() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }
}
