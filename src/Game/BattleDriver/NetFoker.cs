using Protocol;
using ZyQBase;

namespace ZyQ;

/// <summary>Where logic frames come from and commands go to.</summary>
public class NetFoker : INetOwner
{
    protected double curPingTime;

    /// <summary>The record that this source writes, or plays.</summary>
    public Replay replayInfo;

    protected int serverFrame;
    protected int clientFrame;
    protected Queue<game.GameFrameNtf> frames = new();
    public ServerTime serverTime;
    protected NetEventHandler OnconnectedHandler;
    protected bool isGameServerPing;

    /// <summary>Frames taken out of the source.</summary>
    public int FrameCount => clientFrame;

    /// <summary>Number of the last frame accepted into the source.</summary>
    public int ServerFrameCount => serverFrame;

    public double Ping
    {
        get => curPingTime;
        set => curPingTime = value;
    }

    public int ServerSeconds => default /*shape*/;

    public virtual void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp) { /*shape*/ }

    public virtual void Stop() { }

    public virtual void Tick() { }

    /// <summary>The source's work step; true when it did something.</summary>
    public virtual bool Run() => true;

    public virtual void Reconnect(NetEventHandler handler) => OnconnectedHandler = handler;

    public virtual bool IsConnected() => true;

    public virtual void PauseFrame() { }

    public virtual void ResumeFrame() { }

    public virtual game.GameFrameNtf GetGameFrame() => default /*shape*/;

    public virtual void AddFrame(game.GameFrameNtf fm) { /*shape*/ }

    public virtual void AddGameCmdImp(game.GameCmd cmd) { }

    public virtual void SendMsg(IMessage msg) { }

    public virtual void FireSocketError() { }

    public int GetGameFrameCount() => frames.Count;

    public void AddGameCmd(game.GameCmd cmd)
    {
        if (cmd is not null)
            AddGameCmdImp(cmd);
    }

    public void AddGameFrame(game.GameFrameNtf fm)
    {
        if (fm is not null)
            AddFrame(fm);
    }

    public void RegistServerPingAckHandle(bool isGameServerPing) => this.isGameServerPing = isGameServerPing;

    public void PingServer() { /*shape*/ }

    public void OnGamePingAck(IMessage msg) { /*shape*/ }

    public void OnBattlePingAck(IMessage msg) { /*shape*/ }

    /// <summary>Sends the message; the handler takes the answer that comes under the given full name.</summary>
    public void SendMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler) { /*shape*/ }
}
