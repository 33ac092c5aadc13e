using ZyQBase;

namespace ZyQ;

/// <summary>Every battle actor that has hit points and a skeletal animation.</summary>
public abstract partial class AnimActorBase : ActorBase
{
    public ActorType actorType { get; protected set; }
    public bool isInited { get; protected set; }

    /// <summary>Also the sort key of the logic body, so that skill contacts come in the same order on every client.</summary>
    public ushort serverID { get; set; /*shape*/ }

    public int userID { get; set; }

    /// <summary>Names the art; the first part of its clip names.</summary>
    [Authored] public string resId;

    public bool IsMe() => default /*shape*/;

    /// <summary>Runs <see cref="InitImpl"/> once per object.</summary>
    public void Init() { /*shape*/ }

    public virtual void InitImpl() { /*shape*/ }

    public void OnSpawn(FixVector2 pos) { /*shape*/ }

    public virtual void SpawnImpl() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public virtual void DeathImpl() { /*shape*/ }

    public override void OnRecycle() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }

    public virtual bool InMapDisplayRange(ActorBase actor) => true;
}
