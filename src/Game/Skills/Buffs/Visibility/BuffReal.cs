namespace ZyQ;

/// <summary>Reveals enemies hidden in grass.</summary>
public class BuffReal : BuffBase
{
    [Authored] public BuffRealEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffRealEntity : BuffBaseEntity
{
    /// <summary>How near they have to be.</summary>
    [Authored] public float range;

    protected override void TickImpl()
    {
        Fix64 sqrRange = (Fix64)range * (Fix64)range;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.IsAlive && player.IsHideInGrass && player.camp != hostActorBase.camp
                && (player.LogicPos - hostActorBase.LogicPos).sqrMagnitude <= sqrRange)
                player.Expose();
        }
    }
}
