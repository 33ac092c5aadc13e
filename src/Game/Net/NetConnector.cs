using System.Net;
using System.Threading;
using Protocol;

namespace ZyQ;

/// <summary>
/// One connection to one server. Packets and events go from the receiving side to the network thread, which decodes
/// them, and from there to the main thread.
/// </summary>
public sealed class NetConnector
{
    public NetEventHandler OnSocketError;
    public NetEventHandler OnConnect;

    private readonly INetOwner netFoker;
    private readonly BaseClient m_client;
    private readonly NetMsgQueue m_msgqueue = new();
    private readonly NetMsgQueue eventMsgs = new();
    private readonly FrameBuffer m_backBuffer = new();

    public NetConnector(INetOwner owner, int bufferSize, int bufferCount, bool kcp)
        : this(owner, kcp ? new SocketClientFec() : new SocketClient(bufferSize, bufferCount))
    {
    }

    public NetConnector(INetOwner owner, BaseClient client)
    {
        netFoker = owner;
        m_client = client;
        m_client.OnConnectEvent += OnClientConnectEvent;
        m_client.OnReceiveEvent += OnClientReceiveEvent;
        m_client.OnErrorEvent += OnClientErrorEvent;
        m_client.OnCloseEvent += OnClientCloseEvent;
    }

    /// <summary>Something has come for the network thread, by whatever connection.</summary>
    public static AutoResetEvent News { get; } = new(false);

    public bool Connected => m_client.Connected();

    /// <summary>Nothing comes by itself: the network thread has to ask all the time.</summary>
    public bool IsPumped => m_client.IsPumped;

    /// <summary>Where the last connect went.</summary>
    public IPEndPoint Server => m_client.Server;

    public void Connect(string host, int port) => m_client.Connect(host, port);

    public void ReConnect() => m_client.ReConnect();

    /// <summary>For good: what was received and not yet taken is dropped.</summary>
    public void Close()
    {
        m_client.Disconnect(true);
        m_backBuffer.Close();
        m_msgqueue.Clear();
        eventMsgs.Clear();
    }

    /// <summary>Nothing is sent, and nothing reported, while there is no connection.</summary>
    public void Send(IMessage message)
    {
        if (Connected)
            m_client.Send(NetworkPacket.Serialize(message.FullName, Messages.EncodeShared(message)));
    }

    public void SendGameCmdReq(game.GameCmdReq request)
    {
        if (Connected)
            m_client.Send(NetworkPacket.Serialize("game.GameCmdReq", Messages.EncodeShared(request)));
    }

    public bool IsMsgQueueEmpty() => m_msgqueue.Empty();

    /// <summary>Network thread. Moves one item on; false when there was none.</summary>
    public bool DispactchMessage()
    {
        m_client.Update();
        var item = m_msgqueue.Get();
        if (item == null)
            return false;
        if (item.type != NetMsgType.MsgType_Data)
        {
            eventMsgs.Put(item);
            return true;
        }
        var packet = item.np;
        NetMsgItem.Delete(item);
        ProtoCommandDispatcher.Instance?.FireMessage(packet, netFoker);
        return true;
    }

    /// <summary>
    /// Main thread. Calls back for every waiting event. No lock is held meanwhile: a callback may wait until the network
    /// thread has emptied this connection's queue.
    /// </summary>
    public void ProcessEvent()
    {
        while (eventMsgs.Get() is { } item)
        {
            var type = item.type;
            var error = item.error;
            NetMsgItem.Delete(item);
            if (type == NetMsgType.MsgType_Connected)
                FireConnectEvent(error);
            else
                FireErrorEvent(error);
        }
    }

    /// <summary>The server fell silent: ends the link and reports it.</summary>
    public void FireSocketError()
    {
        m_client.Disconnect(true);
        AddMsg(NetMsgType.MsgType_Error, null, new SocketError(SocketError.Silence));
    }

    public void FireConnectEvent(SocketError error) => OnConnect?.Invoke(this, error);

    public void FireErrorEvent(SocketError error)
    {
        if (error != null)
            OnSocketError?.Invoke(this, error);
    }

    public void AddMsg(NetMsgType type, NetworkPacket packet) => AddMsg(type, packet, null);

    public void AddMsg(NetMsgType type, NetworkPacket packet, SocketError error)
    {
        var item = NetMsgItem.New();
        item.type = type;
        item.np = packet;
        item.error = error;
        m_msgqueue.Put(item);
        News.Set();
    }

    private void OnClientConnectEvent(object sender, SocketEventArgs args)
    {
        // Half a frame of the lost link may still wait here.
        m_backBuffer.Clear();
        AddMsg(NetMsgType.MsgType_Connected, null, args.Error);
    }

    private void OnClientErrorEvent(object sender, SocketEventArgs args) => AddMsg(NetMsgType.MsgType_Error, null, args.Error);

    private void OnClientCloseEvent(object sender, SocketEventArgs args)
    {
    }

    public void OnClientReceiveEvent(byte[] data, int length)
    {
        if (data == null || length < 1)
            return;
        try
        {
            m_backBuffer.Append(data.AsSpan(0, length));
            while (m_backBuffer.TryTake(out var frame))
                OnFrame(frame);
        }
        catch (Exception e)
        {
            Log.Error(e.ToString());
            return;
        }
        if (m_backBuffer.IsBroken)
        {
            Log.Error("a frame has an impossible length");
            m_client.ProcessError(SocketError.MessageSize);
        }
    }

    private void OnFrame(ArraySegment<byte> frame)
    {
        var packet = NetworkPacket.UnSerialize(frame);
        if (packet == null)
            Log.Error("packet is null!");
        else if (packet.protoId == NetworkPacket.gamePingAckId)
            netFoker.OnGamePingAck(null);
        else if (packet.protoId == NetworkPacket.battlePingAckId)
            netFoker.OnBattlePingAck(null);
        else
            AddMsg(NetMsgType.MsgType_Data, packet);
    }
}
