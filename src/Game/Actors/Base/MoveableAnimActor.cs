using ZyQBase;

namespace ZyQ;

/// <summary>An animated actor that walks.</summary>
public abstract partial class MoveableAnimActor : AnimActorBase
{
    [Authored] public float speed;

    public int speedAdditive;

    /// <summary>The speed in force, in units a second; back to its base in every step.</summary>
    public float curSpeed;

    /// <summary>The own base speed while a ghost form replaces it.</summary>
    public float saveSpeed;
    public float speedRate = 1;

    /// <summary>Unit direction of the movement; zero when standing.</summary>
    public FixVector2 moveDirection;

    /// <summary>The last walk order, kept while an action refuses it.</summary>
    public FixVector2 pendingMoveDir;

    public FSMInterface fsmInterface;

    /// <summary>The beam that the actor casts now.</summary>
    public SkillLaser skillLaser;

    protected float dazeTickTime;

    public override void Tick() { /*shape*/ }

    public override void SpawnImpl() { /*shape*/ }

    public override void DeathImpl() { /*shape*/ }

    public override void WriteLogicLog() { /*shape*/ }

    public void SetSpeed(float curSpeed) { /*shape*/ }

    public bool GetIsNoMove() => curSpeed == 0;

    public bool IsMoving() => default /*shape*/;

    public FixVector2 GetMoveDirction() => moveDirection;

    public void Stop() { /*shape*/ }

    public virtual void OnStop() { }

    public void DisableMove() { /*shape*/ }

    public virtual void OnDisableMove() { }
}
