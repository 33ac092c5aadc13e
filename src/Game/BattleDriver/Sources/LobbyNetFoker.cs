using Protocol;

namespace ZyQ;

/// <summary>The frames of the walkable town, which the game server sends without an order.</summary>
public class LobbyNetFoker : NetFoker
{
    public override game.GameFrameNtf GetGameFrame() => frames.TryDequeue(out var fm) ? fm : null;
    public override void AddFrame(game.GameFrameNtf fm) => frames.Enqueue(fm);
    public override bool Hears(INetOwner sender) => ReferenceEquals(sender, Login.gameServerNet);
    public override void AddGameCmdImp(game.GameCmd cmd) => Login.SendGameServerMsg(cmd);
    public override void SendMsg(IMessage msg) => Login.SendGameServerMsg(msg);
}
