namespace ZyQ;

/// <summary>A stay in the lobby town. The game server sends its frames, and learns where the player stands.</summary>
public class LobbyGameMode : GameMode
{
    /// <summary>The place reported last.</summary>
    protected Vec2 mainPlayerPreLogicPos;

    public LobbyGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.Lobby;

    protected override void PreloadPools() => ObjectPool.PreloadLobbySpawnPools();

    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) => gLoading = new LobbyLoading();

    protected override void InitActorsImpl()
    {
        var centre = ActorManager.mapActor.LogicPos;
        foreach (var user in GameManager.Ins.blueUseGameInfoList)
        {
            if (ActorManager.AddLobbyPlayer(user, centre) is { } avatar && LastPlace(user.userId) is { } place)
                avatar.LogicPos = (FixVector2)GameLogicProcess.GVTOLV(place);
        }
        GameManager.Ins.mainPlayer.Alive()?.InitMiniMapIcon(true);
    }

    protected override void UpdateImpl()
    {
        if (!TickLoading())
            return;
        // Heroes of those who come later load while the town runs.
        ObjectPool.IsAllAsyncResourcesLoadFinished();
        GameLogicProcess.Tick();
        var root = GameManager.Ins;
        root.UpdateCamera();
        if (root.mainPlayer.Alive() is not { } me || (FixVector2)mainPlayerPreLogicPos == me.LogicPos)
            return;
        mainPlayerPreLogicPos = me.LogicPos.ToVector2;
        GameLogicProcess.SendMsg(new game.LobbyPosReq { pos = GameLogicProcess.LVTOGV(mainPlayerPreLogicPos) });
    }

    private static game.Vector2 LastPlace(int userId)
    {
        if (Lobby.lobbyPlayerPosNtf is not { } notice)
            return null;
        foreach (var known in notice.poses)
        {
            if (known.userId == userId)
                return known.pos;
        }
        return null;
    }
}
