using ZyQBase;

namespace ZyQ;

/// <summary>Base of the actions that choose a place when they begin and then walk there.</summary>
public abstract class BotWalk<T> : BotAction<T> where T : MoveableAnimActor
{
    /// <summary>Logic time at which the walk began.</summary>
    protected Fix64 lastTime;

    /// <param name="restart">Ends a walk that is under way first.</param>
    protected bool StartWalk(FixVector2 target, bool restart) => default /*shape*/;

    protected bool IsTimedOut(float timeOut) => default /*shape*/;

    /// <summary>Running while the hero walks, success once he stands; a walk that takes too long ends and counts as success.</summary>
    protected TaskStatus WalkOn(float timeOut) => default /*shape*/;

    /// <summary>Within <paramref name="stopDistance"/>, squared as a float.</summary>
    protected bool IsNear(FixVector2 target, float stopDistance) => default /*shape*/;

    /// <summary>Whether the round is a dungeon and the place lies where the poison hurts.</summary>
    protected static bool IsPoisoned(FixVector2 pos) => default /*shape*/;
}
