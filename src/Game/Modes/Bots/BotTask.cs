namespace ZyQ;

/// <summary>An action of the hero whose object the tree runs on.</summary>
public abstract class BotAction<T> : TreeAction where T : AnimActorBase
{
    protected T actor;

    public override void Setup() => actor = Owner.Get<T>();
}

/// <summary>A question about the hero whose object the tree runs on.</summary>
public abstract class BotCondition<T> : TreeCondition where T : AnimActorBase
{
    protected T actor;

    public override void Setup() => actor = Owner.Get<T>();
    public override TaskStatus Tick() => Holds() ? TaskStatus.Success : TaskStatus.Failure;

    protected abstract bool Holds();
}

/// <summary>A question that a tree can also ask the other way round.</summary>
public abstract class ReversibleCondition<T> : BotCondition<T> where T : AnimActorBase
{
    /// <summary>Succeeds when the answer is no.</summary>
    [Authored] public Shared<bool> isReverse = false;

    public override TaskStatus Tick() => Holds() != isReverse.Value ? TaskStatus.Success : TaskStatus.Failure;
}
