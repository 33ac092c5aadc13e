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

    /// <summary>Buffs change speeds in the base's tick, so a change counts from the next step's walk on.</summary>
    public override void Tick()
    {
        if (AgentEnable)
        {
            agent.Tick(LogicPos, GameTime.deltaTime);
            if (AgentEnable)
                LogicPos = agent.position;
        }
        speedRate = 1;
        ResetSpeed();
        base.Tick();
    }

    public override void SpawnImpl()
    {
        base.SpawnImpl();
        Dir = DIRECTION.Bottom;
        moveDirection = pendingMoveDir = FixVector2.zero;
        speedRate = 1;
        ResetSpeed();
        AgentEnable = false;
        agent?.Stop();
        dazeTickTime = 0;
        pathFinding = false;
        chaosWalking = false;
    }

    public override void DeathImpl()
    {
        skillLaser = null;
        if (IsFreezing())
            FreezeDead();
        fsmInterface?.ChangeState(HeroState.Death);
        base.DeathImpl();
    }

    public override void WriteLogicLog()
    {
        GameLogicProcess.WriteLogicLog(
            "MoveableAnimActor->: ,AgentEnable:" + AgentEnable + ",Dir:" + Dir + ",chaosWalking:" + chaosWalking + ",_curSpeed:" + Text(curSpeed)
            + ",dazeTickTime:" + Text(dazeTickTime) + ",lastAttackTime:" + lastAttackTime + ",_moveDirection:" + moveDirection
            + ",pathFinding:" + pathFinding + ",speedAdditive:" + speedAdditive + ",speedRate:" + Text(speedRate)
            + ",collisionResult:" + nameof(Hit) + ",walkHit2D:" + nameof(Hit));
        base.WriteLogicLog();
    }

    /// <summary>No haste moves whoever may not walk.</summary>
    public void SetSpeed(float curSpeed)
    {
        this.curSpeed = speedRate == 0 ? 0 : curSpeed;
        if (agent is not null)
            agent.maxSpeed = this.curSpeed;
    }

    public bool GetIsNoMove() => curSpeed == 0;

    public bool IsMoving() => moveDirection != FixVector2.zero;

    public FixVector2 GetMoveDirction() => moveDirection;

    public void Stop()
    {
        moveDirection = FixVector2.zero;
        OnStop();
    }

    public virtual void OnStop()
    {
    }

    public void DisableMove()
    {
        speedRate = 0;
        SetSpeed(0);
        agent?.Stop();
        Stop();
        OnDisableMove();
    }

    public virtual void OnDisableMove()
    {
    }

    private void ResetSpeed() => SetSpeed(speed + speedAdditive);
}
