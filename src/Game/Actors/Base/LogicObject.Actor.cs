namespace ZyQ;

/// <summary>Most owners are actors, and are asked for as such many times a step.</summary>
public partial class LogicObject
{
    protected AnimActorBase _actor;

    /// <summary>The owner when it is an actor, else none.</summary>
    public AnimActorBase actor => _actor;

    private partial bool Walks => _obj is MoveableAnimActor;

    partial void OnOwned() => _actor = _obj as AnimActorBase;
}
