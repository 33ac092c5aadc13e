namespace ZyQ;

/// <summary>Disguises the host as a hero of the other side.</summary>
public class BuffSpy : BuffBase
{
    [Authored] public BuffSpyEntity _config = new();

    public override BuffBaseEntity Config => _config;
}

public class BuffSpyEntity : BuffBaseEntity
{
    public Player playerHost;

    private static readonly List<Player> patterns = new();

    protected override bool ApplyImpl()
    {
        playerHost = hostActorBase as Player;
        if (playerHost.Alive() is null || FindPattern() is not { } pattern)
            return false;
        playerHost.BeginFake(pattern);
        Listen(ZyQEvent.EVENT_BEHIT, Behit_EventCallback);
        Listen(ZyQEvent.EVENT_DEAD, Hero_Dead_EventCallback);
        Listen(ZyQEvent.EVENT_SPAWN_COMMON_ATTACK, SpawnCommonAttack_EventCallback);
        return true;
    }

    protected override void CancelImpl()
    {
        if (FindLatest<BuffSpyEntity>() is null)
            playerHost.Alive()?.EndFake();
    }

    private Player FindPattern()
    {
        patterns.Clear();
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            // A ghost has no hero's body to show, nor has who died as one.
            if (players[i].camp != playerHost.camp && !players[i].IsGhost())
                patterns.Add(players[i]);
        }
        return patterns.Count == 0 ? null : CommonHelper.Random(patterns);
    }

    private void Behit_EventCallback(object[] p)
    {
        if (IsAboutHost(p) && p[1] is not 0)
            RemoveSelf();
    }

    private void Hero_Dead_EventCallback(object[] p)
    {
        if (IsAboutHost(p))
            RemoveSelf();
    }

    private void SpawnCommonAttack_EventCallback(object[] p)
    {
        if (IsAboutHost(p))
            RemoveSelf();
    }
}
