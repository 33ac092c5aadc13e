using ZyQBase;

namespace ZyQ;

/// <summary>A stay in the lobby town.</summary>
public class LobbyGameMode : GameMode
{
    public LobbyGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.Lobby;
}
