namespace ZyQ;

/// <summary>Fills the empty rosters of a practice room with the local player and bots.</summary>
internal sealed class PracticeRoster
{
    private readonly GameManager root = GameManager.Ins;
    private readonly RandomPlayerName names = new();
    private int botId = Common.PlayerUserIDBase - 1;

    // The names have drawn a seed of their own by now; from here on the room's holds.
    public PracticeRoster(game.StartRoomNtf room) => GameManager.SeedRosters(room.seed);

    /// <summary>Heroes per camp. Settlements leave the size of the server's teams behind, 0 for none.</summary>
    public int PlayersPerCamp => Math.Max(1, root.playerCount);

    /// <summary>The local player and, where bots play, his partners.</summary>
    public void AddOwnCamp(List<game.UserGameInfo> roster, int size)
    {
        roster.Add(root.BuildOfflineMainPlayerUserGameInfo(names));
        AddBots(roster, size - 1);
    }

    public void AddBots(List<game.UserGameInfo> roster, int count)
    {
        if (!root.spawnAIPlayer)
            return;
        for (int i = 0; i < count; i++)
            root.BuildOfflineUserGameInfo(roster, botId--, names.Name());
    }

    /// <summary>One camp against the other.</summary>
    public static void FillTwoCamps(game.StartRoomNtf room)
    {
        var roster = new PracticeRoster(room);
        bool isRed = roster.root.isRedCamp;
        int size = roster.PlayersPerCamp;
        roster.AddOwnCamp(isRed ? room.rcRed : room.rcBlue, size);
        roster.AddBots(isRed ? room.rcBlue : room.rcRed, size);
        Match.SetMatchInfoFromUserGameInfo(room.rcRed, room.rcBlue);
    }

    public static void SummonCompanion()
    {
        var root = GameManager.Ins;
        if (!string.IsNullOrEmpty(root.npcId) && root.mainPlayer.Alive() is { } me)
            ActorManager.SpawnNPC(root.npcId, me);
    }
}
