using ZyQBase;

namespace ZyQ;

/// <summary>Loading of the lobby town: heroes without skins and weapons, and nobody is entered in the match state.</summary>
public class LobbyLoading : GameLoading
{
    public override void StartLoading(game.StartRoomNtf ntf) { /*shape*/ }
    public override void UpdateLoading() { /*shape*/ }
}
