namespace ZyQ;

/// <summary>Who comes and goes while the player is in the lobby town.</summary>
public static partial class Lobby
{
    /// <summary>The last notice of where the town's avatars stand; null until one arrives.</summary>
    public static game.LobbyPlayerPosNtf lobbyPlayerPosNtf;

    /// <summary>Who has come, but whose hero still loads.</summary>
    private static readonly Dictionary<int, game.UserGameInfo> arrivals = new();

    /// <summary>Adds the avatar of someone who comes while the town runs, as soon as his hero has loaded.</summary>
    public static void OnUserEnter(game.UserGameInfo user)
    {
        var root = GameManager.Ins.Alive();
        if (user is null || root?.gameMode is not LobbyGameMode town)
            return;
        OnUserLeave(user.userId);
        arrivals[user.userId] = user;
        root.PreloadHero(user, () =>
        {
            if (!ReferenceEquals(GameManager.Ins.Alive()?.gameMode, town) || ActorManager.mapActor.Alive() is not { } map)
                return;
            // Meanwhile he may have left, or left and come again.
            if (ReferenceEquals(arrivals.GetValueOrDefault(user.userId), user))
            {
                arrivals.Remove(user.userId);
                ActorManager.AddLobbyPlayer(user, map.LogicPos);
            }
            else if (!arrivals.ContainsKey(user.userId) && ActorManager.playerMap.Remove(user.userId, out var prepared))
            {
                prepared.Object.DestroyNow();
            }
        });
    }

    /// <summary>Only the town loses somebody by it: in a battle, each client has to keep the same heroes.</summary>
    public static void OnUserLeave(int userId)
    {
        if (GameManager.Ins.Alive()?.gameMode is not LobbyGameMode)
            return;
        arrivals.Remove(userId);
        ActorManager.DestroyPlayer(userId);
    }
}
