namespace ZyQ.Bots;

public sealed class GetHeroHaloCount : BotAction<Player>
{
    /// <summary>The bot itself when there is nobody.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    [Authored] public Shared<int> haloCount = 0;

    private Player target;

    public override void Begin() => target = targetObj.Actor() as Player;

    public override TaskStatus Tick()
    {
        var player = targetObj.Value.Alive() is null ? actor : target;
        if (player.Alive() is not null)
            haloCount.Value = player.haloList.Count;
        return TaskStatus.Success;
    }
}
