using Protocol;
using ZyQBase;

namespace ZyQ;

/// <summary>A frame source that talks to a server over one connection. One thread receives for all of them.</summary>
public class OnlineNetFoker : NetFoker
{
    public NetConnector _NetConnetor;

    protected game.GameCmdReq sendGameCmdReq = new();
    protected volatile bool brun;

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp) { /*shape*/ }

    public override void Stop() { /*shape*/ }

    public override void Tick() { /*shape*/ }

    public override bool Run() => default /*shape*/;

    public override void Reconnect(NetEventHandler handler) { /*shape*/ }

    public override bool IsConnected() => default /*shape*/;

    public override void AddGameCmdImp(game.GameCmd cmd) { /*shape*/ }

    public override void SendMsg(IMessage msg) { /*shape*/ }

    public override void FireSocketError() { /*shape*/ }

    /// <summary>Hands every message received so far to its handler.</summary>
    public void ProcessCachedMessage() { /*shape*/ }

    public void RegistCommandHandler() { /*shape*/ }

    public void Onconnected(object sender, SocketError ex) { /*shape*/ }

    public void Onreconnected(object sender, SocketError ex) { /*shape*/ }
}
