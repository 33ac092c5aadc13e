using System.Threading;
using Protocol;

namespace ZyQ;

/// <summary>A frame source that talks to a server over one connection. One thread receives for all of them.</summary>
public partial class OnlineNetFoker : NetFoker
{
    private const int BufferSize = 1024;
    private const int BufferCount = 100;

    /// <summary>In milliseconds. A network thread that is behind by more than this won't hold the game any longer.</summary>
    private const int LongestDrain = 2000;

    public NetConnector _NetConnetor;

    public System.Net.IPEndPoint Server => _NetConnetor?.Server;

    /// <summary>How the next way back to the server is gone: where datagrams don't get through, streams may.</summary>
    public bool UsesDatagrams { get; set; }

    private (string Ip, int Port) address;

    protected game.GameCmdReq sendGameCmdReq = new();
    protected volatile bool brun;

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp)
    {
        base.Start(handler, ip, port, errhandler, kcp);
        ProtoCommandDispatcher.Create();
        RegistCommandHandler();
        address = (ip, port);
        UsesDatagrams = kcp;
        Connect(Onconnected, errhandler);
        brun = true;
        Serve(this);
    }

    public override void Stop()
    {
        Log.Info("OnlineNetFoker stoped!~~");
        Release(this);
        serverTime?.Unint();
        brun = false;
        _NetConnetor?.Close();
        _NetConnetor = null;
    }

    public override void Tick()
    {
        if (!brun)
            return;
        serverTime.PingReq();
        _NetConnetor?.ProcessEvent();
    }

    /// <summary>Network thread. One receive step; true when it did something.</summary>
    public override bool Run()
    {
        // Stop may take the connection away meanwhile: a closed one has nothing to give.
        var connector = _NetConnetor;
        if (!brun || connector is null)
            return false;
        isReceiving = true;
        try
        {
            return connector.DispactchMessage();
        }
        finally
        {
            isReceiving = false;
        }
    }

    public override void Reconnect(NetEventHandler handler)
    {
        if (!brun || IsConnected())
            return;
        base.Reconnect(handler);
        ProcessCachedMessage();
        // A message may have ended the battle.
        if (!brun || _NetConnetor is null)
            return;
        if (_NetConnetor.IsPumped && !UsesDatagrams)
        {
            Connect(Onreconnected, _NetConnetor.OnSocketError);
            return;
        }
        _NetConnetor.OnConnect = Onreconnected;
        _NetConnetor.ReConnect();
    }

    public override bool IsConnected() => _NetConnetor is { Connected: true };

    public override void AddGameCmdImp(game.GameCmd cmd)
    {
        if (_NetConnetor is null)
            return;
        sendGameCmdReq.data = GameCmdSerializer.Serialize(cmd);
        _NetConnetor.SendGameCmdReq(sendGameCmdReq);
    }

    public override void SendMsg(IMessage msg) => _NetConnetor?.Send(msg);

    public override void FireSocketError() => _NetConnetor?.FireSocketError();

    /// <summary>
    /// Hands every message received so far to its handler. One that fails is logged: those behind it may end the battle
    /// or let the reconnect begin.
    /// </summary>
    public void ProcessCachedMessage()
    {
        for (int i = 0; i < LongestDrain && brun && HasUndecoded(); i++)
            Thread.Sleep(1);
        var dispatcher = ProtoCommandDispatcher.Instance;
        while (brun && dispatcher?.IsMsgQueueEmpty() == false)
            Guard.Call(dispatcher.ProcessMessage, "message");
    }

    public void RegistCommandHandler() => ProtoCommandDispatcher.Instance.SetCommandHandle<GameProtocHandler>();

    public void Onconnected(object sender, SocketError ex)
    {
        Log.Info("OnlineNetFoker started!~~");
        serverTime.Init(0);
        OnconnectedHandler?.Invoke(sender, ex);
    }

    public void Onreconnected(object sender, SocketError ex)
    {
        Log.Info("OnlineNetFoker reconnected!~~");
        serverTime.OnReconnect();
        OnconnectedHandler?.Invoke(sender, ex);
    }

    private void Connect(NetEventHandler connected, NetEventHandler failed)
    {
        // An account that tries again starts the same source anew.
        _NetConnetor?.Close();
        _NetConnetor = new NetConnector(this, BufferSize, BufferCount, UsesDatagrams) { OnSocketError = failed, OnConnect = connected };
        _NetConnetor.Connect(address.Ip, address.Port);
    }

    // A packet that left the connection's queue may still be on its way to the dispatcher's.
    private bool HasUndecoded() => _NetConnetor is { } connector && (!connector.IsMsgQueueEmpty() || isReceiving);
}

public partial class GameProtocHandler : CommandHandlerBase;
