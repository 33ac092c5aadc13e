namespace ZyQ.Bots;

/// <summary>Prefers people over bots, as surely as the precision says.</summary>
public sealed class SearchPlayerControl : BotAction<AnimActorBase>
{
    [Authored] public Shared<float> searchRange = 0f;
    /// <summary>The chance that a person is preferred.</summary>
    [Authored] public Shared<float> precision = 0.8f;
    [Authored] public Shared<SceneObject> searchedActor = new();
    /// <summary>Gets 1 when somebody was found, else 0.</summary>
    [Authored] public Shared<int> targetInd = 0;

    private readonly List<Player> searchPlayers = new();

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        searchPlayers.Clear();
        Player pick = null;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (!player.CanBeSearched || player.camp == actor.camp || AICommon.SqrDistance(actor, player) >= (Fix64)(searchRange.Value * searchRange.Value))
                continue;
            searchPlayers.Add(player);
            if (player.IsHuman() && GameLogicProcess.RandomRange(1, 101) < precision.Value * 100)
                pick = player;
        }
        if (pick.Alive() is null && searchPlayers.Count > 0)
            pick = searchPlayers.Count == 1 ? searchPlayers[0] : CommonHelper.Random(searchPlayers);
        searchedActor.SetActor(pick);
        targetInd.Value = pick.Alive() is null ? 0 : 1;
        return TaskStatus.Success;
    }
}
