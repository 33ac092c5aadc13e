using Engine.Actions;
using ZyQ.Bots;

namespace ZyQ;

/// <summary>Looks around this player's hero for foes, and answers after a while.</summary>
public class ListenMainPlayerRangeHasEnemy : MachineAction
{
    [Authored] public Param<float> range = 200f;

    /// <summary>Seconds before there is an answer.</summary>
    [Authored] public float duration = 1;

    /// <summary>Seconds from one look to the next.</summary>
    [Authored] public float checkTime = 1;

    [Authored] public MachineEvent yesEvent;
    [Authored] public MachineEvent noEvent;

    protected float tickTime;
    protected float checkTickTime;

    public override void Enter() => tickTime = checkTickTime = 0;

    public override void Update()
    {
        checkTickTime += Clock.FrameTime;
        if (checkTickTime < checkTime)
            return;
        tickTime += checkTickTime;
        checkTickTime = 0;
        var answer = HasEnemy() ? yesEvent : noEvent;
        if (answer is null || tickTime < duration)
            return;
        Send(answer);
        Finish();
    }

    private bool HasEnemy()
    {
        var reach = (Fix64)range.Value;
        return GameManager.Ins.mainPlayer.Alive() is { } me &&
            (me.HasAnyActorInRange(reach, AttackTarget.AT_Player, true) || me.HasAnyActorInRange(reach, AttackTarget.AT_Tower, true));
    }
}

/// <summary>The first tower of a side that still stands. Both results are empty when none does.</summary>
public class NearestDominatedTowerPosi : RepeatedAction
{
    /// <summary>Of the own side, not the others.</summary>
    [Authored] public Param<bool> isAllyTower = false;

    [Authored] public Param<SceneObject> storeTowerObj = new();
    [Authored] public Param<Vec2> storePos = new();

    protected override void Do()
    {
        var tower = GameManager.Ins.mainPlayer.Alive()?.SeachOneActorInRange(Anywhere.Range, AttackTarget.AT_Tower, !isAllyTower.Value).Alive();
        storeTowerObj.Value = tower?.Object;
        storePos.Value = tower?.LogicPos.ToVector2 ?? Vec2.Zero;
    }
}
