using Protocol;
using ZyQBase;

namespace ZyQ;

/// <summary>The frames of the walkable town, which the game server sends without an order.</summary>
public class LobbyNetFoker : NetFoker
{
    public override game.GameFrameNtf GetGameFrame() => default /*shape*/;

    public override void AddFrame(game.GameFrameNtf fm) { /*shape*/ }

    public override void AddGameCmdImp(game.GameCmd cmd) { /*shape*/ }

    public override void SendMsg(IMessage msg) { /*shape*/ }
}
