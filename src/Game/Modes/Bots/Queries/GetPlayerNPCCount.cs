namespace ZyQ.Bots;

public sealed class GetPlayerNPCCount : BotAction<PlayerBase>
{
    /// <summary>The bot itself when there is nobody.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    [Authored] public Shared<int> npcCount = 0;

    public override void Begin() => npcCount.Value = ActorManager.GetPlayerNpcCount((targetObj.Actor() as PlayerBase).Alive() ?? actor);
}
