/*
 * Drives an IKcpClient channel and turns its polled status into connect and error events. Update
 * pumps the channel, compares its status with the last one seen and then hands on received bytes.
 * Status is that memory: an event is fired on a change only, and Disconnect sets it back so that a
 * later connection is told anew. The gate covers the channel's use by both threads.
 */
using Protocol;

namespace ZyQ;

/// <summary>
/// A connection over the KCP channel with error correction. The network thread pumps it and tells from there; the main
/// thread connects, sends and disconnects.
/// </summary>
public sealed class SocketClientFec : BaseClient
{
    /// <summary>
    /// The channel's integer status is cast straight to this type, so the numbers have to agree
    /// with the channel's.
    /// </summary>
    public enum ClientStatus
    {
        Init = -1,
        InConnect = 0,
        Connected = 1,
        ConnectFail = 2,
        Close = 3,
    }

    /// <summary>
    /// Ten data shards go with three parity shards, so up to three lost out of thirteen can be
    /// rebuilt. In stream mode KCP may join or split frames, so the receiver of the bytes has to
    /// find the borders itself.
    /// </summary>
    private static readonly KcpSettings settings = new()
    {
        Mtu = 1280,
        SendWindow = 32,
        DataShards = 10,
        ParityShards = 3,
        StreamMode = true,
        NoDelay = true,
        Interval = 10,
        Resend = 1,
    };

    private readonly System.Threading.Lock gate = new();
    /// <summary>
    /// Reused by each Update: only the first count bytes belong to the current event.
    /// </summary>
    private readonly byte[] m_buf = new byte[2048];
    private readonly IKcpClient channel;
    /// <summary>
    /// The last target given to Connect, kept so that DoConnect and ReConnect can use it again
    /// without arguments.
    /// </summary>
    private string hostName = "";
    private int port;

    public SocketClientFec() : this(new KcpClient())
    {
    }

    public SocketClientFec(IKcpClient channel) => this.channel = channel;

    public ClientStatus Status { get; private set; } = ClientStatus.Init;

    public override bool IsPumped => true;

    public override bool Connected()
    {
        lock (gate)
            return channel.Connected();
    }

    public override void Connect(string host, int port)
    {
        lock (gate)
        {
            hostName = host;
            this.port = port;
            channel.DoConnecting(host, port, settings);
            Log.Info($"正在执行连接操作  {host}  {port}");
        }
    }

    public override void DoConnect()
    {
        lock (gate)
        {
            channel.DoConnecting(hostName, port, settings);
            Log.Info("正在执行连接操作");
        }
    }

    public override void ReConnect()
    {
        // Puts Status back to Init, so that the new connection shows up as a change and fires its
        // event.
        Disconnect(true);
        DoConnect();
    }

    public override bool Disconnect(bool user)
    {
        lock (gate)
        {
            stopbyUser = user;
            Status = ClientStatus.Init;
            channel.Close();
            channel.Destroy();
        }
        return true;
    }

    public override void Send(byte[] frame)
    {
        lock (gate)
        {
            // A lost channel is reported once, by the pump.
            if (!channel.Connected())
                return;
            // A refused frame ends in an error and fires no send event.
            if (channel.SendData(frame))
            {
                FireSendEvent();
                return;
            }
            Log.Error("m_Kcp.Send n = -1");
            ProcessError(SocketError.MessageSize);
        }
    }

    public override void Update()
    {
        lock (gate)
        {
            try
            {
                // The order matters: pumping brings status and data up to date, and following the
                // status first lets the connect event come before the first bytes. There is one
                // read per Update, of 2048 bytes at most.
                channel.Update();
                FollowStatus();
                int count = channel.ReceiveData(m_buf);
                if (count > 0)
                    FireReceiveEvent(m_buf, count);
            }
            catch (Exception e)
            {
                // Whatever is thrown above, by the channel or out of an event handler, becomes a
                // connection error instead of reaching the pumping thread.
                Log.Error($"LibKCP Error e:{e}");
                ProcessError(SocketError.BadAddress);
            }
        }
    }

    private void FollowStatus()
    {
        var now = (ClientStatus)channel.Status();
        // Going from 0 to 1 fires the connect event once; the next Update finds 1 on both sides
        // and returns. Changes to other statuses than Connected and ConnectFail are only
        // remembered.
        if (now == Status)
            return;
        if (now == ClientStatus.Connected)
        {
            Log.Info($"LibKCP 已经连接成功了 {(int)now}");
            FireConnectEvent(new SocketEventArgs(new SocketError(SocketError.None)));
        }
        else if (now == ClientStatus.ConnectFail)
        {
            Log.Error($"LibKCP 已经断开连接 或连接失败 {Status} {(int)now}");
            ProcessError(SocketError.TimedOut);
        }
        // The error has closed the channel, which is a status of its own.
        Status = (ClientStatus)channel.Status();
    }
}
