using System.IO;
using Protocol;

namespace ZyQ;

/// <summary>Where logic frames come from and commands go to.</summary>
public class NetFoker : INetOwner
{
    private static readonly game.GamePingReq gamePing = new();
    private static readonly game.BattlePingReq battlePing = new();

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

    public int ServerSeconds => serverTime?.Now ?? 0;

    /// <summary>A source that plays a record must not write into it.</summary>
    protected virtual bool WritesRecord => replayInfo is not null;

    public virtual void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp)
    {
        serverTime = new ServerTime(this);
        OnconnectedHandler = handler;
    }

    public virtual void Stop() { }
    public virtual void Tick() { }

    /// <summary>The source's work step; true when it did something.</summary>
    public virtual bool Run() => true;
    public virtual void Reconnect(NetEventHandler handler) => OnconnectedHandler = handler;
    public virtual bool IsConnected() => true;
    public virtual void PauseFrame() { }
    public virtual void ResumeFrame() { }

    public virtual game.GameFrameNtf GetGameFrame()
    {
        if (!frames.TryDequeue(out var fm))
            return null;
        clientFrame++;
        // A wrong number here means that this client plays another battle than the others.
        if (fm.frameCount != clientFrame)
            throw new InvalidDataException($"GetGameFrameNtf clientFrame={clientFrame},fm.frameCount={fm.frameCount}");
        return fm;
    }

    public virtual void AddFrame(game.GameFrameNtf fm)
    {
        if (fm.frameCount != serverFrame + 1)
        {
            Log.Warn($"AddFrame serverFrame={serverFrame},fm.frameCount={fm.frameCount}");
            return;
        }
        if (GameManager.Ins.Alive() is { enableMainPlayerAI: true, fastRunOverBattle: true } root)
        {
            int speed = root.fastRunOverBattleSpeed;
            for (int i = 0; i < speed; i++)
                frames.Enqueue(new game.GameFrameNtf { frameCount = i + speed * serverFrame + 1 });
        }
        else
        {
            frames.Enqueue(fm);
        }
        serverFrame++;
        if (WritesRecord)
            replayInfo.replayData.Add(fm);
    }

    public virtual void AddGameCmdImp(game.GameCmd cmd) { }
    public virtual void SendMsg(IMessage msg) { }
    public virtual void FireSocketError() { }

    /// <summary>Whether what this connection brings belongs to the source's battle.</summary>
    public virtual bool Hears(INetOwner sender) => ReferenceEquals(sender, this);

    public int GetGameFrameCount() => frames.Count;

    /// <summary>Counts a step that ran without a frame of its own.</summary>
    public void CountFrame() => clientFrame++;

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

    public void PingServer() => SendMsg(isGameServerPing ? gamePing : battlePing);

    public void OnGamePingAck(IMessage msg) => serverTime?.OnPingAck();
    public void OnBattlePingAck(IMessage msg) => serverTime?.OnPingAck();

    /// <summary>Sends the message; the handler takes the answer that comes under the given full name.</summary>
    public void SendMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler)
    {
        var handlers = ProtoCommandDispatcher.Instance?.CommandHandler;
        if (handlers is null)
            return;
        handlers.Register(serverProtoName, handler);
        SendMsg(msg);
        if (CommandHandlerBase.LogsMessages)
            Log.Info($"SendMsg {msg.FullName} {MessageJson.WriteForLog(msg)}");
    }
}
