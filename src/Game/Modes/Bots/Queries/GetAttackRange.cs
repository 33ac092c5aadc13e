namespace ZyQ.Bots;

/// <summary>Read once per tree.</summary>
public sealed class GetAttackRange : BotAction<AnimActorBase>
{
    /// <summary>The bot itself when there is nobody.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    [Authored] public Shared<float> attackRange = 0f;

    public override void Setup()
    {
        base.Setup();
        attackRange.Value = (targetObj.Actor().Alive() ?? actor).attackRange;
    }
}
