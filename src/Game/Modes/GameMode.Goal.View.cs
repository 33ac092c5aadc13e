namespace ZyQ;

/// <summary>Shows the main player where to go, by an arrow while the place is out of view.</summary>
public partial class GameMode
{
    /// <summary>An enemy hero as near as this is the goal for now, and the arrow would lie over him.</summary>
    private const float FightRange = 230;

    private readonly GuideWay guide = new();

    /// <summary>Where the hero should go now; none when there is no such place.</summary>
    protected virtual Vec2? FindGoal(Player me) => null;

    /// <summary>Once per drawn frame of the running round.</summary>
    protected void ShowGoal()
    {
        if (GameLogicProcess.IsFillUpFrame || GameLogicProcess.IsReplaying || GameLogicProcess.IsAwaitingOthers || GameManager.Ins.mainPlayer.Alive() is not { IsAlive: true } me)
            return;
        if (FindGoal(me) is not { } goal || GameManager.Ins.InMainPlayerView(goal) || IsFighting(me))
        {
            me.ShowRotateToTarget(false);
            return;
        }
        me.CreateRotateToTarget();
        me.SetRotateToTarget(guide.Next(me.LogicPos, goal));
    }

    protected static void HideGoal() => GameManager.Ins.mainPlayer.Alive()?.ShowRotateToTarget(false);

    private static bool IsFighting(Player me)
    {
        var place = me.LogicPos.ToVector2;
        foreach (var other in ActorManager.GetPlayers())
        {
            if (other.camp != me.camp && other.IsAlive && other.Visible && (other.LogicPos.ToVector2 - place).Length < FightRange)
                return true;
        }
        return false;
    }
}
